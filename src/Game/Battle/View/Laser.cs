using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>A beam between two places of the board.</summary>
public sealed class Laser : Behaviour
{
    public Vector3 From { get; private set; }
    public Vector3 To { get; private set; }

    public void SetPoints(Vector3 from, Vector3 to) => (From, To) = (from, to);
}
