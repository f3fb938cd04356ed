using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of effects that lie on a place of the board, whichever tower stands there.</summary>
public abstract class TowerPlaceEffect : ITowerPlaceEffect
{
    public Node Node { get; set; } = null!;
    public Entity? LastPerformedTower { get; set; }

    public ITowerPlaceEffect Instantiate() => (ITowerPlaceEffect)MemberwiseClone();
}

/// <summary>An effect on a place that goes through several phases.</summary>
public interface IPhaseable
{
    int PhaseNumber { get; set; }
}

// Steps and values find an effect on its place by these classes.

public sealed class FranklinstoneTowerPlaceEffect : TowerPlaceEffect;

public sealed class BubbleGumTowerPlaceEffect : TowerPlaceEffect;

public sealed class NunLightningStrikeTowerPlaceEffect : TowerPlaceEffect;

public sealed class PilotSupportBoxTowerPlaceEffect : TowerPlaceEffect, IPhaseable
{
    public int PhaseNumber { get; set; }
}
