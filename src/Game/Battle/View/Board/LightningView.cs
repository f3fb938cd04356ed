using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Battle.View.Board;

/// <summary>
/// Draws lightning from where it began to where it is, with a corner wherever it has turned. It is very fast, so it glows on for a moment
/// after it has struck.
/// </summary>
public sealed class LightningView(BattleLooks looks) : Behaviour, IWorldDraw, ILateUpdate
{
    private const float Straight = 0.95f;

    private Vector3 _corner, _last;

    public void LateUpdate(float deltaTime)
    {
        var place = Transform.Position;
        if (HasTurned(place))
        {
            looks.Lightning.Add(_corner, _last);
            _corner = _last;
        }
        _last = place;
    }

    public void Draw(WorldPainter painter) => LightningGlow.Draw(painter, _corner, Transform.Position, Stage.Clock.Time, 1);

    protected override void OnEnabled() => _corner = _last = Transform.Position;

    protected override void OnDisabled() => looks.Lightning.Add(_corner, Transform.Position);

    private bool HasTurned(Vector3 place) =>
        place != _last && _last != _corner && Vector3.Dot(Vector3.Normalize(_last - _corner), Vector3.Normalize(place - _last)) < Straight;
}

/// <summary>Keeps all lightning on the boards visible for a moment after it has struck.</summary>
public sealed class LightningGlow
{
    private const float Seconds = 0.22f, Near = 0.1f;

    private readonly List<(Vector3 From, Vector3 To, float Left)> _strikes = [];

    public LightningGlow(Atlas atlas) => Lightning.Prepare(atlas);

    public void Add(Vector3 from, Vector3 to)
    {
        if (from == to) return;
        // Lightning that strikes the same way again and again stays visible.
        var last = _strikes.FindIndex(strike => Vector3.Distance(strike.From, from) < Near && Vector3.Distance(strike.To, to) < Near);
        if (last < 0) _strikes.Add((from, to, Seconds));
        else _strikes[last] = (from, to, Seconds);
    }

    public void Advance(float deltaTime)
    {
        for (var i = _strikes.Count - 1; i >= 0; i--)
            if (_strikes[i] is var strike && strike.Left > deltaTime) _strikes[i] = strike with { Left = strike.Left - deltaTime };
            else _strikes.RemoveAt(i);
    }

    public void Draw(WorldPainter painter, double time)
    {
        foreach (var (from, to, left) in _strikes) Draw(painter, from, to, time, 0.4f + 0.6f * left / Seconds);
    }

    public static void Draw(WorldPainter painter, Vector3 from, Vector3 to, double time, float strength)
    {
        var (start, end) = (painter.ToCanvas(from), painter.ToCanvas(to));
        Lightning.Draw(painter.Sprites, start.X, start.Y, end.X, end.Y, time, strength);
    }
}
