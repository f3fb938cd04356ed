using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View.Hud;

/// <summary>Draws the hearts of a side in a row. Lost ones burst, even several at once.</summary>
public sealed class Hearts(float size, float gap) : Behaviour, IDraw
{
    private const float BurstSeconds = 0.5f;

    /// <summary>The size of lost hearts, as a share of full ones. It helps players who can't see their colour.</summary>
    private const float LostShare = 0.7f;

    private readonly PictureArt _full = new("ui/heart", size), _empty = new("ui/heart-empty", size * LostShare);
    private int _count, _before, _most;
    private double _lostAt = double.NegativeInfinity;

    public event Action? Lost;

    public int Count
    {
        get => _count;
        set
        {
            if (value == _count) return;
            var isLost = value < _count;
            (_before, _count) = (_count, value);
            _most = Math.Max(_most, value);
            if (!isLost) return;
            _lostAt = Stage.Clock.RealTime;
            Lost?.Invoke();
        }
    }

    public void Draw(Painter painter)
    {
        var since = (float)(Stage.Clock.RealTime - _lostAt) / BurstSeconds;
        for (var i = 0; i < _most; i++)
        {
            painter.Canvas.Save();
            painter.Canvas.Translate(Rect.Width / 2 + (i - (_most - 1) / 2f) * gap, Rect.Height / 2);
            painter.Draw(i < _count ? _full : _empty);
            if (i >= _count && i < _before && since < 1)
            {
                var alpha = painter.Alpha;
                painter.Alpha *= 1 - since;
                painter.Canvas.Scale(1 + 1.2f * since);
                painter.Draw(_full);
                painter.Alpha = alpha;
            }
            painter.Canvas.Restore();
        }
    }
}
