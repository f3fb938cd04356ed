using Corvane.Battle.Components;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of hooks for events that can happen on both sides.</summary>
public abstract class TeamEffectConfig<TEffect>(params NodeConfig[] steps) : EffectConfig<TEffect>(steps) where TEffect : struct, ITeamEffect
{
    /// <summary>Whether the tree runs only for events on the side of the entity that carries the hook.</summary>
    public bool ListeningOnlySameTeamEvent { get; init; }

    protected override void Fill(ref TEffect effect) => effect.ListeningOnlySameTeamEvent = ListeningOnlySameTeamEvent;
}

public sealed class ChangedNeighboursEffectConfig(params NodeConfig[] steps) : EffectConfig<ChangedNeighboursEffect>(steps)
{
    /// <summary>Whether the tree runs only if the tower's own neighbours have changed, not those of any tower.</summary>
    public bool OnlySelfChangedNeighbours { get; init; }

    protected override void Fill(ref ChangedNeighboursEffect effect) => effect.OnlySelfChangedNeighbours = OnlySelfChangedNeighbours;
}

public sealed class ColliderEffectConfig(params NodeConfig[] steps) : EffectConfig<ColliderEffect>(steps)
{
    /// <summary>The radius of the area in world units.</summary>
    public required IFloatValueProvider Radius { get; init; }

    protected override void Fill(ref ColliderEffect effect) => effect.Radius = Radius;
}

public sealed class MoveParabolicEffectConfig(params NodeConfig[] steps) : EffectConfig<MoveParabolicEffect>(steps)
{
    /// <summary>The height of the arc over the share of the flight, from 0 to 1.</summary>
    public required Curve Curve { get; init; }

    protected override void Fill(ref MoveParabolicEffect effect) => effect.Curve = Curve;
}

public sealed class MoveRotationEffectConfig(params NodeConfig[] steps) : EffectConfig<MoveRotationEffect>(steps)
{
    public required NcMoveRotation Settings { get; init; }

    protected override void Fill(ref MoveRotationEffect effect) => effect.Settings = Settings;
}
