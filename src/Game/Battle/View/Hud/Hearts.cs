using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View.Hud;

/// <summary>A side's hearts. A lost one bursts.</summary>
public sealed class Hearts(float size, float gap) : Behaviour, IDraw
{
    private const int Most = 3;
    private const float BurstSeconds = 0.5f;

    private readonly PictureArt _full = new("ui/heart", size), _empty = new("ui/heart-empty", size);
    private int _count = Most;
    private double _lostAt = double.NegativeInfinity;

    public int Count
    {
        get => _count;
        set
        {
            if (value < _count) _lostAt = Stage.Clock.RealTime;
            _count = value;
        }
    }

    public void Draw(Painter painter)
    {
        var since = (float)(Stage.Clock.RealTime - _lostAt) / BurstSeconds;
        for (var i = 0; i < Most; i++)
        {
            var scale = i == _count && since < 1 ? 1 + 0.6f * (1 - since) : 1;
            painter.Canvas.Save();
            painter.Canvas.Translate(size / 2 + i * gap, Rect.Height / 2);
            painter.Canvas.Scale(scale);
            painter.Draw(i < _count ? _full : _empty);
            painter.Canvas.Restore();
        }
    }
}
