/*
 * Counts down the time for a choice on a bar. RunExpireTime starts a run, Update shortens it by
 * each frame's time and raises OnExpiredTime when it reaches zero.
 */
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using System.Globalization;

namespace Corvane.Meta.TestSite.Views;

/// <summary>Shows the seconds that are left for a choice, and counts them down.</summary>
public sealed class ExpiringTimer(SoundController sounds, LocalizationManager texts) : Behaviour, IUpdate
{
    private const float Urgent = 5;

    private readonly Bar _bar = new(Palette.Yellow) { FillSeconds = 0 };
    private float _time = 1, _left;

    public event Action? OnExpiredTime;

    public void RunExpireTime(float seconds) => (_time, _left) = (seconds, seconds);

    /// <summary>
    /// Ends the run without raising OnExpiredTime. The bar keeps what it showed last.
    /// </summary>
    public void Stop() => _left = 0;

    public void Update(float deltaTime)
    {
        if (_left <= 0) return;
        var before = MathF.Ceiling(_left);
        _left = Math.Max(0, _left - deltaTime);
        // Plays when the shown second changes: from 5.01 to 4.99 the ceiling drops from 6 to 5.
        // Reaching 0 is silent.
        if (_left is > 0 and < Urgent && MathF.Ceiling(_left) < before) sounds.PlaySound(ESound.UX_LastSeconds);
        // Rounded, so that the bar isn't drawn anew for a change that nobody sees.
        _bar.Value = MathF.Round(_left / _time * 200) / 200;
        _bar.Text = string.Create(CultureInfo.InvariantCulture, $"{MathF.Ceiling(_left):00}") + texts.GetLocalization("S_KEY");
        // Raised once per run, because the check at the top returns from then on.
        if (_left <= 0) OnExpiredTime?.Invoke();
    }

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Bar", Rect.Fill(left: 40)) { _bar });
        Object.Add(Parts.Picture(Rect.At(-20, (Rect.Height - 116) / 2 - 8, 116, 116), "ui/time"));
    }
}
