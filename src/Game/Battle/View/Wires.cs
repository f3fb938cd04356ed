using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>Tells on which sides a tower is joined to its neighbours of the same type. A <see cref="Board.WiresView"/> draws the wires.</summary>
public sealed class Wires : Behaviour
{
    public bool IsUp { get; set; }
    public bool IsRight { get; set; }
    public bool IsDown { get; set; }
    public bool IsLeft { get; set; }

    /// <summary>The phase of the tower. It decides about the colour of the wires.</summary>
    public int Phase { get; set; }
}
