using System.Numerics;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Battle.View.Board;

/// <summary>Lightning from where it began to where it is. It is faster than the eye, so it glows on once it has struck.</summary>
public sealed class LightningView(BattleLooks looks) : Behaviour, IWorldDraw
{
    private Vector3 _start;

    public void Draw(WorldPainter painter) => LightningGlow.Draw(painter, _start, Transform.Position, (float)Stage.Clock.Time, 1);

    protected override void OnEnabled() => _start = Transform.Position;

    protected override void OnDisabled()
    {
        if (Transform.Position != _start) looks.Lightning.Add(_start, Transform.Position);
    }
}

/// <summary>The last moment of every lightning on the boards.</summary>
public sealed class LightningGlow
{
    private const float Seconds = 0.22f;

    private readonly List<(Vector3 From, Vector3 To, float Left)> _strikes = [];

    public void Add(Vector3 from, Vector3 to) => _strikes.Add((from, to, Seconds));

    public void Advance(float deltaTime)
    {
        for (var i = _strikes.Count - 1; i >= 0; i--)
            if (_strikes[i] is var strike && strike.Left > deltaTime) _strikes[i] = strike with { Left = strike.Left - deltaTime };
            else _strikes.RemoveAt(i);
    }

    public void Draw(WorldPainter painter, float time)
    {
        foreach (var (from, to, left) in _strikes) Draw(painter, from, to, time, 0.4f + 0.6f * left / Seconds);
    }

    public static void Draw(WorldPainter painter, Vector3 from, Vector3 to, float time, float strength)
    {
        var (start, end) = (painter.ToCanvas(from), painter.ToCanvas(to));
        Lightning.Draw(painter.Sprites, start.X, start.Y, end.X, end.Y, time, strength);
    }
}
