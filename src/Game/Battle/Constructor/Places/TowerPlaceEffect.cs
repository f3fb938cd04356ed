using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public abstract class TowerPlaceEffect : ITowerPlaceEffect
{
    public Node Node { get; set; } = null!;
    public Entity? LastPerformedTower { get; set; }

    public ITowerPlaceEffect Instantiate() => (ITowerPlaceEffect)MemberwiseClone();
}

/// <summary>An effect that grows or changes while it lies on its place.</summary>
public interface IPhaseable
{
    int PhaseNumber { get; set; }
}

// Nodes and values find the effect of a place by its class.

public sealed class FranklinstoneTowerPlaceEffect : TowerPlaceEffect;

public sealed class BubbleGumTowerPlaceEffect : TowerPlaceEffect;

public sealed class NunLightningStrikeTowerPlaceEffect : TowerPlaceEffect;

public sealed class PilotSupportBoxTowerPlaceEffect : TowerPlaceEffect, IPhaseable
{
    public int PhaseNumber { get; set; }
}
