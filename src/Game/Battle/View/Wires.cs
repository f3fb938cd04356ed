using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>Stores on which sides a tower is joined to its neighbours. A <see cref="Board.WiresView"/> draws the wires.</summary>
public sealed class Wires : Behaviour, IWires
{
    public bool ActiveUp { get; private set; }
    public bool ActiveRight { get; private set; }
    public bool ActiveDown { get; private set; }
    public bool ActiveLeft { get; private set; }

    public int Phase { get; private set; }

    public void UpdatePhase(int phase) => Phase = phase;

    public void AsyncInitialize(int? phase) => Phase = phase ?? Phase;

    public void AsyncSetActiveUp(bool active, int? phase) => (ActiveUp, Phase) = (active, phase ?? Phase);

    public void AsyncSetActiveRight(bool active, int? phase) => (ActiveRight, Phase) = (active, phase ?? Phase);

    public void AsyncSetActiveDown(bool active, int? phase) => (ActiveDown, Phase) = (active, phase ?? Phase);

    public void AsyncSetActiveLeft(bool active, int? phase) => (ActiveLeft, Phase) = (active, phase ?? Phase);
}
