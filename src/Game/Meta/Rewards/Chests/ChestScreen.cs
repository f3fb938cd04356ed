using Corvane.Engine.Text;
using System.Globalization;
using System.Numerics;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Rewards.Chests;

/// <summary>
/// A popup that opens a chest: each tap takes out the next reward. The rewards are already paid, so the player can skip the rest at any time.
/// </summary>
public sealed class ChestScreen : PopupScreen, IUpdate
{
    /// <summary>
    /// If a chest holds more than <see cref="Most"/> rewards, only the best <see cref="Best"/> are shown here. The list that follows has all of them.
    /// </summary>
    private const int Most = 12, Best = 6;

    /// <summary>How many seconds after the tap a legendary card appears.</summary>
    private const float RevealSeconds = 0.62f;

    /// <summary>After how many seconds without a first tap the chest trembles again.</summary>
    private const float PatienceSeconds = 2.2f;

    private readonly ChestGround _ground = new();
    private readonly Animator _animator = new();
    private readonly RewardShow _show;
    private readonly ItemCards _cards;
    private readonly GameEventsController _events;
    private readonly Picture _body = new(""), _lid = new(""), _openLid = new("");
    private readonly Label _left = new("", Lettering.Loud(62)), _hint = new("", HintStyle(64));
    private readonly SceneObject _badge, _light, _flash = Parts.Show(Rect.At(0, 0, 1080, 1920), new FlatLook(SKColors.White));
    private readonly SceneObject _chest = new("Chest", Rect.At(260, 1040, 560, 560)), _back = new("Back", Rect.At(260, 1058, 560, 560));
    private List<InventoryItem> _rewards = [];
    private int _shown;
    private float _patience = float.MaxValue;

    public ChestScreen(RewardShow show, ItemCards cards, GameEventsController events)
    {
        (_show, _cards, _events, OpenSound) = (show, cards, events, ESound.UX_ChestSpawn);
        OnShowed += () => _patience = PatienceSeconds;
        show.ProgressTop = 1470;
        _badge = new("Badge", Rect.At(453, 1477, 174, 82))
        {
            new Visual(new PanelLook(Palette.Red.Face) { Radius = 41, HasShadow = false }),
            Parts.Picture(Rect.At(10, 3, 76, 76), "ui/cards-pack"),
            new SceneObject("Left", Rect.At(82, 4, 84, 74)) { _left },
        };
        _light = new("Light", Rect.At(120, 360, 840, 970)) { new Visual(new BeamLook()) };
    }

    public void Update(float deltaTime)
    {
        if (_shown > 0 || (_patience -= deltaTime) > 0) return;
        _patience = PatienceSeconds;
        _chest.Play(Tremble(new(), (4, 1.04f), (6, 1.07f)).Then(_chest.ScaleTo(1, 0.1f)));
    }

    private static TextStyle HintStyle(float size) => Lettering.Loud(size, Palette.Rgb(0xF0E0FF));

    /// <param name="chest">The chest with its contents, which have to be paid already.</param>
    public void Initialize(ChestData chest)
    {
        // Sorted by rarity, so that the best reward comes last. Best of all is an avatar or a frame, because the player gets it only once.
        _rewards = [.. _cards.Sort(chest.ActualRewards)
            .AsEnumerable()
            .Reverse()
            .OrderBy(static reward => reward.IsUnique())
            .ThenBy(reward => _cards.RarityOf(reward) ?? (ERarityType)(-1))];
        if (_rewards.Count > Most) _rewards.RemoveRange(0, _rewards.Count - Best);
        (_body.Name, _lid.Name, _openLid.Name) = (chest.Sprites.DownHalfSprite, chest.Sprites.UpHalfCloseSprite, chest.Sprites.UpHalfOpenSprite);
        _hint.Text = Text("CHEST_TAP").ToUpper(Texts);
        (_badge.Active, _back.Alpha, _light.Alpha, _flash.Alpha) = (false, 0, 0, 0);
        _show.Expect(_rewards.FirstOrDefault());
        _animator.Add(new("Enter", Arrive()));
        _animator.Add(new("Exit", _animator.Object.FadeTo(0, 0.25f)));
    }

    protected override SceneObject ComposeBody()
    {
        TaskAnimator = new(_animator);
        OnTapClickedWithFinishedAnimation += TryOpenNextReward;
        _chest.Add(new SceneObject("Body", Rect.Fill()) { _body });
        _chest.Add(new SceneObject("Lid", Rect.Fill()) { _lid });
        _back.Add(_openLid);
        // Without a size of its own, the body leaves all taps beside its buttons to the panel behind it.
        return new("Chest opening", Rect.At(0, 0, 0, 0))
        {
            _animator,
            TaskAnimator,
            new SceneObject("Ground", Rect.At(0, 0, 1080, 1920)) { _ground },
            Parts.Show(Rect.At(180, 1504, 720, 112), new ChestShadowLook()),
            _light,
            _back,
            new SceneObject("Reward", Rect.At(0, 170, 1080, 1000)) { _show },
            _chest,
            _flash,
            _badge,
            new SceneObject("Hint", Rect.At(270, 1766, 540, 70)) { _hint },
            Parts.Button(Rect.At(846, 1796, 190, 84), new(Text("BUTTON_SKIP").ToUpper(Texts)) { Tones = Palette.Grey, Lip = 9 }, () => Close()),
        };
    }

    /// <summary>Counts the chest at once, because the player can skip it before it has come in.</summary>
    protected override void OnAppearing() => _events.OnOpenedChestScreen.Raise(1);

    /// <summary>Returns the chest's entrance animation: it drops in and trembles more and more.</summary>
    private Sequence Arrive()
    {
        var rest = _chest.Rect!.Position;
        (_chest.Rect.Position, _chest.Transform.LocalScale) = (rest + new Vector2(0, 1500), new(0.9f, 1.1f, 1));
        var arrival = new Sequence()
            .Then(_chest.MoveTo(rest, 0.35f, Ease.In))
            .Then(_chest.ScaleTo(new Vector2(1.14f, 0.86f), 0.08f))
            .Then(_chest.ScaleTo(1, 0.25f, Ease.Back));
        return Tremble(arrival, (3, 1.03f), (5, 1.06f), (7, 1.1f)).Then(_chest.ScaleTo(1, 0.1f));
    }

    private Sequence Tremble(Sequence sequence, params ReadOnlySpan<(float Angle, float Size)> beats)
    {
        foreach (var (angle, size) in beats)
            sequence.Wait(0.08f).Then(_chest.ScaleTo(size, 0.05f), _chest.TurnTo(angle, 0.05f)).Then(_chest.TurnTo(-angle, 0.08f))
                .Then(_chest.TurnTo(0, 0.05f));
        return sequence;
    }

    private void TryOpenNextReward()
    {
        if (_show.IsRising)
        {
            _show.Finish();
            return;
        }
        if (_shown == _rewards.Count)
        {
            Close();
            return;
        }
        if (_shown == 0) OpenLid();
        var reward = _rewards[_shown++];
        var left = _rewards.Count - _shown;
        _badge.Active = left > 0;
        _left.Text = left.ToString(CultureInfo.InvariantCulture);
        _ground.Colour = _cards.TonesOf(reward).Light;
        if (_cards.RarityOf(reward) == ERarityType.Legendary && _cards.CardOf(reward) is not null) Reveal();
        else
        {
            Sounds.PlaySound(ESound.UX_ChestSoloReward, tier: (int)(_cards.RarityOf(reward) ?? 0));
            _chest.Play(new Sequence().Then(_chest.ScaleTo(new Vector2(1.08f, 0.92f), 0.06f)).Then(_chest.ScaleTo(1, 0.25f, Ease.Back)));
        }
        _show.Show(reward);
        _show.Expect(left > 0 ? _rewards[_shown] : null);
    }

    /// <summary>Plays the effects before a legendary card: the chest trembles, then a white flash.</summary>
    private void Reveal()
    {
        Sounds.PlaySound(ESound.UX_LegendaryReveal);
        var tremble = new Sequence();
        for (var i = 0; i < 5; i++) tremble.Then(_chest.TurnTo(i % 2 == 0 ? 3 + i : -3 - i, 0.06f), _chest.ScaleTo(1 + 0.02f * i, 0.06f));
        _chest.Play(tremble.Then(_chest.TurnTo(0, 0.04f), _chest.ScaleTo(new Vector2(1.14f, 0.86f), 0.06f)).Then(_chest.ScaleTo(1, 0.3f, Ease.Back)));
        _flash.Play(new Sequence().Wait(RevealSeconds - 0.06f).Then(_flash.FadeTo(0.85f, 0.06f)).Then(_flash.FadeTo(0, 0.35f)));
    }

    private void OpenLid()
    {
        (_hint.Text, _hint.Style) = (Texts.GetLocalization("PRESS_TO_CONTINUE_KEY").ToUpper(Texts), HintStyle(50));
        _back.Alpha = 1;
        _light.Play(_light.FadeTo(1, 0.3f));
        var lid = _lid.Object;
        lid.Play(new Sequence().Then(lid.MoveBy(new(-420, 260), 0.25f, Ease.Out), lid.TurnTo(70, 0.25f), lid.FadeTo(0, 0.25f)));
    }

    /// <summary>Draws the shadow on the floor below the chest.</summary>
    private sealed record ChestShadowLook : Look
    {
        public override void Paint(Painter painter) => painter.Canvas.Oval(Width / 2, Height / 2, Width / 2, Height / 2, Palette.Rgb(0x0E0A34).Fade(0.6f));
    }

    /// <summary>Draws the beam of light out of the open chest.</summary>
    private sealed record BeamLook : Look
    {
        protected override (float Sides, float Below) Overhang => (80, 80);

        public override void Paint(Painter painter)
        {
            using var blur = SKImageFilter.CreateBlur(34, 34);
            using var layer = new SKPaint { ImageFilter = blur };
            painter.Canvas.SaveLayer(layer);
            painter.Canvas.Fill(
                [new(Width * 0.25f, Height), new(0, 0), new(Width, 0), new(Width * 0.75f, Height)],
                new(Palette.Rgb(0xFFF3B0).Fade(0), Palette.Rgb(0xFFF6C8).Fade(0.7f)));
            painter.Canvas.Restore();
        }
    }
}
