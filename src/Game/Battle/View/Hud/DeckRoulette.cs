using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>Draws the towers that both sides will play: five reels, which stop one after the other.</summary>
public sealed class DeckRoulette(BattleSetup setup, GameConfig config, SoundController sounds, LocalizationManager texts) : Behaviour, IUpdate
{
    public const float Height = 400;

    private const float FirstStop = 0.75f, NextStop = 0.25f, SwapSeconds = 0.07f;
    private const int Decoys = 7;

    private readonly List<Card> _reels = [];
    private CardLook[] _deck = [], _decoys = [];
    private float _time;
    private int _stopped;

    public void Update(float deltaTime)
    {
        _time += deltaTime;
        for (; _stopped < _reels.Count && _time >= FirstStop + _stopped * NextStop; _stopped++)
        {
            _reels[_stopped].Look = _deck[_stopped];
            _reels[_stopped].Object.Pop(1.25f);
            sounds.PlaySound(ESound.UX_CommonBtn);
        }
        for (var i = _stopped; i < _reels.Count; i++) _reels[i].Look = _decoys[((int)(_time / SwapSeconds) + i * 3) % _decoys.Length];
    }

    protected override void OnAwake()
    {
        _deck = [.. setup.User.ShownDeck.Select(card => LookOf(config.TowersConfig.GetConfigByTowerId(card.Tower), card.Level))];
        var others = config.TowersConfig.Towers.Where(tower => !tower.InDevelop && !setup.User.Deck.Contains(tower.Id)).ToArray();
        _decoys = [.. Enumerable.Range(0, Decoys).Select(i => LookOf(others[(int)(((uint)setup.Seed + i * 5L) % others.Length)], setup.User.DeckLevels[0]))];
        Object.Add(Parts.Show(Rect.Fill(), new PanelLook(Palette.Purple.Face) { Radius = 60 }));
        Object.Add(Parts.Text(
            Rect.At(60, 20, Rect.Width - 120, 84), texts.GetLocalization("TEST_SITE_EVENT_NAME_2", "Events").ToUpper(texts), Lettering.Loud(66)));
        for (var i = 0; i < _deck.Length; i++)
        {
            var reel = new Card(_decoys[i % _decoys.Length]);
            _reels.Add(reel);
            Object.Add(new SceneObject("Reel", Rect.At(40 + i * 188, 124, 172, 225)) { reel });
        }
    }

    private CardLook LookOf(TowerConfig tower, int level) => new(tower.TowerUpgradeSprite, tower.RarityType, texts.Level(level));
}
