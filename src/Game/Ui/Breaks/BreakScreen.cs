using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Breaks;

/// <summary>
/// The popup of a short break. It counts down and then closes with <see cref="ClosingResult.RewardSuccess"/>. If the player closes it earlier, he
/// gets no reward.
/// </summary>
public sealed class BreakScreen : FramedPopup, IUpdate
{
    private const float ShortSeconds = 3;

    private readonly Label _count = new("", Lettering.Loud(190, Palette.Gold));
    private readonly Bar _bar = new(Palette.Green);
    private readonly Label _text = new("", Lettering.Plain(42)) { Wraps = true };
    private float _seconds = 5, _left = 5;

    public BreakScreen() : base(820, 640) => OnTapClickedWithFinishedAnimation += static () => { };

    public void Update(float deltaTime)
    {
        if (MathF.Ceiling(_left) > MathF.Ceiling(_left -= deltaTime) && _left > 0) Sounds.PlaySound(ESound.UX_RouletteTick);
        _count.Text = $"{Math.Max(1, MathF.Ceiling(_left)):0}";
        _bar.Value = 1 - _left / _seconds;
        if (_left <= 0) Close(ClosingResult.RewardSuccess);
    }

    /// <summary>Makes this the shorter break between two battles. It has no reward, so the player loses nothing by closing it.</summary>
    public void BeShort()
    {
        _seconds = _left = ShortSeconds;
        _text.Text = Texts.GetLocalization("BETWEEN_BATTLES", "Ads");
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Texts.GetLocalization("SHORT_BREAK", "Ads");
        _text.Text = Texts.GetLocalization("SHORT_BREAK_TEXT", "Ads");
        return
        [
            new("Count", Rect.At(60, 90, 700, 210)) { _count },
            new("Bar", Rect.At(110, 340, 600, 44)) { _bar },
            new("Text", Rect.At(70, 420, 680, 150)) { _text },
        ];
    }
}
