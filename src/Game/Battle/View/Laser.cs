using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>A laser beam between two positions on the board. It is drawn by a <see cref="Board.LaserView"/>.</summary>
public sealed class Laser : Behaviour
{
    public Vector3 From { get; private set; }
    public Vector3 To { get; private set; }

    public void SetPoints(Vector3 from, Vector3 to) => (From, To) = (from, to);
}
