using Corvane.Battle.Components;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Constructor;

/// <summary>A hook on an event that both teams raise.</summary>
public abstract class TeamEffectConfig<TEffect>(params NodeConfig[] steps) : EffectConfig<TEffect>(steps) where TEffect : struct, ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; init; }

    protected override void Fill(ref TEffect effect) => effect.ListeningOnlySameTeamEvent = ListeningOnlySameTeamEvent;
}

public sealed class ChangedNeighboursEffectConfig(params NodeConfig[] steps) : EffectConfig<ChangedNeighboursEffect>(steps)
{
    public bool OnlySelfChangedNeighbours { get; init; }

    protected override void Fill(ref ChangedNeighboursEffect effect) => effect.OnlySelfChangedNeighbours = OnlySelfChangedNeighbours;
}

public sealed class ColliderEffectConfig(params NodeConfig[] steps) : EffectConfig<ColliderEffect>(steps)
{
    public required IFloatValueProvider Radius { get; init; }

    protected override void Fill(ref ColliderEffect effect) => effect.Radius = Radius;
}

public sealed class MoveParabolicEffectConfig(params NodeConfig[] steps) : EffectConfig<MoveParabolicEffect>(steps)
{
    public required Curve Curve { get; init; }

    protected override void Fill(ref MoveParabolicEffect effect) => effect.Curve = Curve;
}

public sealed class MoveRotationEffectConfig(params NodeConfig[] steps) : EffectConfig<MoveRotationEffect>(steps)
{
    public required NcMoveRotation Settings { get; init; }

    protected override void Fill(ref MoveRotationEffect effect) => effect.Settings = Settings;
}
