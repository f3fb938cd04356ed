/*
 * Builds one DeckReel for each tower of the user's shown deck and a last one for the hero, then
 * stops them in that order. The index of a reel is also the index of its glass and of its pair of
 * places, so Hide has to pass the places in the same order, before the first reel stops and once
 * the roulette has a parent. Update moves the time of the reels on and hands each one that is due
 * to Stop, which sends its card through Fly to both sides, where Reveal swaps cover for card.
 * Finish takes the short way from the same counter, _stopped, straight to Reveal.
 */
using System.Numerics;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// A roulette that shows with which towers and which hero both sides play. One reel stops after the other, and its card flies to both
/// sides. Until then, the cards on the screen are covered.
/// </summary>
public sealed class DeckRoulette(BattleSetup setup, GameConfig config, SoundController sounds, LocalizationManager texts) : Behaviour, IUpdate
{
    /// <summary>
    /// The reels have fixed positions that rely on this width: tower i starts at 276 + 148 * i, so
    /// a fifth reel ends at 1008, while a sixth would end at 1156, outside.
    /// </summary>
    public const float Width = 1040, Height = 470;

    /// <summary>
    /// Stops must rise with the index, because Update only looks at the first reel that still
    /// turns. Tower i stops at 1 + 0.36 * i seconds, so index 5 would stop at 2.8, but index 6 at
    /// 3.16, later than the hero behind it.
    /// </summary>
    private const float FirstStop = 1, NextStop = 0.36f, HeroStop = 3, FlightSeconds = 0.28f;
    private const int Decoys = 7;

    private readonly List<DeckReel> _reels = [];
    private readonly List<Visual> _glasses = [];
    private (SceneObject Place, SceneObject Cover)[][] _places = [];
    /// <summary>
    /// The first is both the number of stopped reels and the index of the next one to stop. The
    /// second is the whole number of cards that this next reel had passed at the last tick.
    /// </summary>
    private int _stopped, _ticks;

    /// <summary>Covers the cards of both sides.</summary>
    /// <param name="places">The cards of both sides, for each tower from the left, and then for the hero.</param>
    public void Hide(IEnumerable<(SceneObject Own, SceneObject Rival)> places) =>
        _places = [.. places.Select((place, i) => new[] { Cover(place.Own, HiddenCardLook.Own, i), Cover(place.Rival, HiddenCardLook.Rival, i) })];

    public void Update(float deltaTime)
    {
        foreach (var reel in _reels) reel.Time += deltaTime;
        // A loop, since one long frame can carry several reels past their stops.
        for (; _stopped < _reels.Count && _reels[_stopped].Time >= _reels[_stopped].Stop; _stopped++) Stop(_stopped);
        // The count is checked first, as no reel is left to index once all have stopped. A frame
        // in which several cards pass still makes a single tick.
        if (_stopped == _reels.Count || (int)_reels[_stopped].Passed is var ticks && ticks == _ticks) return;
        _ticks = ticks;
        sounds.PlaySound(ESound.UX_RouletteTick);
    }

    /// <summary>Uncovers all cards at once, for players who don't want to wait.</summary>
    public void Finish()
    {
        if (_stopped == _reels.Count) return;
        sounds.PlaySound(ESound.UX_CardLands);
        // Starts at the first reel that still turns. Cards already in flight uncover their own
        // places when they land, so no cover is destroyed twice.
        for (; _stopped < _reels.Count; _stopped++)
            foreach (var place in _places[_stopped]) Reveal(place);
    }

    protected override void OnAwake()
    {
        Object.Add(Parts.Show(Rect.Fill(), new PanelLook(new(Palette.Rgb(0x8A4CE8), Palette.Rgb(0x4C1F9C))) { Radius = 60 }));
        Object.Add(Parts.Show(
            Rect.At(270, -44, 500, 92), new RibbonLook(texts.GetLocalization("TEST_SITE_EVENT_NAME_2", "Events").ToUpper(texts), Palette.Purple)));
        // Decoys come from released towers outside the deck, picked by seed, so the same seed and
        // pool repeat them. With seed 100, reel 1, decoy 2 and 20 towers, (100 + 9 * 5) % 20 gives
        // index 5. The cast to uint keeps a negative seed from giving a negative index.
        var others = config.TowersConfig.Towers.Where(tower => !tower.InDevelop && !setup.User.Deck.Contains(tower.Id)).ToArray();
        foreach (var (i, card) in setup.User.ShownDeck.Index())
            AddReel(
                Rect.At(276 + i * 148, 74, 140, 360), LookOf(config.TowersConfig.GetConfigByTowerId(card.Tower), card.Level),
                Enumerable.Range(0, Decoys).Select(n => LookOf(others[(int)(((uint)setup.Seed + (i * Decoys + n) * 5L) % others.Length)], card.Level)),
                FirstStop + i * NextStop);
        var heroes = config.HeroesConfig.Heroes.Select(hero => new CardLook(hero.PreviewSprite, hero.RarityType, texts.Level(setup.User.HeroLvl)));
        var drawn = config.HeroesConfig.GetConfigByHeroId(setup.User.HeroId).PreviewSprite;
        // The hero is found by his picture, and First throws if none matches. This reel must be
        // added last, because Stop takes the last one for the hero's.
        AddReel(Rect.At(28, 74, 232, 360), heroes.First(hero => hero.Picture == drawn), heroes.Where(hero => hero.Picture != drawn), HeroStop);
        sounds.PlaySound(ESound.UX_SurpriseMachine);
    }

    private CardLook LookOf(TowerConfig tower, int level) => new(tower.TowerUpgradeSprite, tower.RarityType, texts.Level(level));

    private void AddReel(Rect window, CardLook drawn, IEnumerable<CardLook> decoys, float stop)
    {
        var (reel, glass) = (new DeckReel([.. decoys], drawn, stop), new Visual(new GlassLook(IsStopped: false)));
        _reels.Add(reel);
        _glasses.Add(glass);
        Object.Add(new SceneObject("Window", window)
        {
            Parts.Show(Rect.Fill(), new WellLook()),
            new SceneObject("Reel", Rect.Fill()) { reel },
            new SceneObject("Glass", Rect.Fill()) { glass },
        });
    }

    private (SceneObject Place, SceneObject Cover) Cover(SceneObject place, HiddenCardLook look, int number)
    {
        var size = place.Rect!.Size;
        var cover = Parts.Show(Rect.At(0, 0, size.X, size.Y), look with { IsRound = number == GameConstants.CardsInDeckCount });
        // The cover lies on the roulette's parent, not in the place itself, so the centre is
        // converted to the parent's space first.
        cover.Rect!.Put(Object.Parent!.Rect!.CentreOf(place.Rect) - size / 2, size);
        Object.Parent.Add(cover);
        place.Active = false;
        return (place, cover);
    }

    private void Stop(int number)
    {
        var reel = _reels[number];
        var isHero = number == _reels.Count - 1;
        sounds.PlaySound(isHero ? ESound.UX_GoodLuck : ESound.UX_CardArrives);
        _glasses[number].Look = new GlassLook(IsStopped: true);
        reel.Object.Parent!.Pop(1.15f);
        foreach (var place in _places[number]) Fly(reel, place);
    }

    private void Fly(DeckReel reel, (SceneObject Place, SceneObject Cover) place)
    {
        var canvas = Object.Parent!;
        var (from, to) = (canvas.Rect!.CentreOf(reel.Rect), canvas.Rect.CentreOf(place.Cover.Rect!));
        var width = reel.Rect.Width;
        var size = new Vector2(width, width * CardLook.Height / CardLook.Width);
        var card = new SceneObject("Drawn card", Rect.At(0, 0, size.X, size.Y)) { new Card(reel.Drawn) };
        card.Rect!.Put(from - size / 2, size);
        canvas.Add(card);
        var way = to - from;
        // The y is negated because moves count upwards, while the centres count downwards. The
        // canvas plays the sequence, as the card is destroyed within it.
        canvas.Play(new Sequence()
            .Then(card.MoveBy(new(way.X, -way.Y), FlightSeconds, Ease.In), card.ScaleTo(place.Cover.Rect!.Width / width, FlightSeconds, Ease.In))
            .Then(() =>
            {
                card.Destroy();
                sounds.PlaySound(ESound.UX_CardLands);
                Reveal(place);
            }));
    }

    private static void Reveal((SceneObject Place, SceneObject Cover) hidden)
    {
        hidden.Cover.Destroy();
        hidden.Place.Active = true;
        hidden.Place.Pop(1.25f);
    }

    /// <summary>Darkens the cards above and below the middle of a reel. When the reel has stopped, only the card in the middle is bright.</summary>
    private sealed record GlassLook(bool IsStopped) : Look
    {
        public override void Paint(Painter painter)
        {
            // While the reel turns, the shade fades to nothing towards the middle card. Once
            // stopped, it keeps 0.6 there, so the neighbours stay dark right up to the card.
            var (canvas, box, edge) = (painter.Canvas, new Box(0, 0, Width, Height, 26), Palette.Ink.Fade(IsStopped ? 0.6f : 0));
            var dark = DeckReel.GetAbove(Width, Height);
            canvas.Save();
            canvas.Clip(box);
            canvas.Fill(new Box(0, 0, Width, dark), new(Palette.Ink.Fade(0.9f), edge));
            canvas.Fill(new Box(0, Height - dark, Width, dark), new(edge, Palette.Ink.Fade(0.9f)));
            // Lifts the clip before the frame is drawn, which would otherwise lose the half of its
            // lines outside the box.
            canvas.Restore();
            canvas.Line(box, 12, new(Palette.Ink, Palette.Ink));
            canvas.Line(box, 6, IsStopped ? Palette.Gold : Palette.Purple.Face);
        }
    }
}
