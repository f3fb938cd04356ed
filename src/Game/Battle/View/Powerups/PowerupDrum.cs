using Corvane.Config.Coop;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Battle.View.Powerups;

/// <summary>One drum of the roulette: signs race by, slow down, and the chosen one stops in the middle.</summary>
public sealed class PowerupDrum : Behaviour, IDraw
{
    private const float Distance = 130, Radius = 52;

    private SurpriseLook[] _signs = [];
    private double _start;
    private float _seconds = 1;

    /// <summary>Starts the drum.</summary>
    /// <param name="signs">All signs that pass, the drawn one last.</param>
    /// <param name="seconds">How long the drum turns.</param>
    public void Spin(IEnumerable<CoopBuffUIConfig> signs, bool isGood, float seconds)
    {
        _signs = [.. signs.Select(sign => new SurpriseLook(sign.Icon, isGood, Radius))];
        (_start, _seconds) = (Stage.Clock.Time, seconds);
    }

    public void Draw(Painter painter)
    {
        if (_signs.Length == 0) return;
        var (width, height) = (Rect.Width, Rect.Height);
        painter.Canvas.ClipRect(new(0, 0, width, height));
        var passed = Ease.Out(Math.Clamp((float)(Stage.Clock.Time - _start) / _seconds, 0, 1)) * (_signs.Length - 1);
        // After the chosen sign, the drum goes on with the first.
        for (var i = Math.Max(0, (int)passed - 1); i < passed + 3; i++)
            painter.Draw(_signs[i % _signs.Length], width / 2 + (i - passed) * Distance, height / 2);
    }
}
