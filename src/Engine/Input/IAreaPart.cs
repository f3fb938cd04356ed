using System.Numerics;

namespace Corvane.Engine.Input;

/// <summary>
/// A part of a <see cref="PointerArea"/> that sticks out of its rectangle, such as a badge on a button's corner. A press on the part is a press on
/// the nearest area among its parents.
/// </summary>
public interface IAreaPart
{
    /// <summary>Whether the part is at this position, in canvas units.</summary>
    bool Covers(Vector2 position);
}
