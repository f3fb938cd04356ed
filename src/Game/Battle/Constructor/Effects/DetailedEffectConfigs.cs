/*
 * Defines hook configurations that carry settings besides their tree, in the nested Effects
 * namespace, where their names take precedence over equal names in Corvane.Battle.Constructor.
 * EffectConfig builds the component with its tree first and then calls Fill, which copies the
 * settings into it by reference. The constructors take no steps, so the root starts as a
 * ManyNodeConfig without children.
 */
using Corvane.Battle.Components;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Constructor.Effects;

/// <summary>A hook on an event that both teams raise.</summary>
public abstract class TeamEffectConfig<TEffect> : EffectConfig<TEffect> where TEffect : struct, ITeamEffect
{
    public bool ListeningOnlySameTeamEvent { get; init; }

    protected override void Fill(ref TEffect effect) => effect.ListeningOnlySameTeamEvent = ListeningOnlySameTeamEvent;
}

public sealed class ChangedNeighboursEffectConfig : EffectConfig<ChangedNeighboursEffect>
{
    public bool OnlySelfChangedNeighbours { get; init; }

    protected override void Fill(ref ChangedNeighboursEffect effect) => effect.OnlySelfChangedNeighbours = OnlySelfChangedNeighbours;
}

public sealed class ColliderEffectConfig : EffectConfig<ColliderEffect>
{
    /// <summary>
    /// Fill hands over the provider itself, not a number, so no radius is worked out while the
    /// component is built.
    /// </summary>
    public required IFloatValueProvider Radius { get; init; }

    protected override void Fill(ref ColliderEffect effect) => effect.Radius = Radius;
}

public sealed class MoveParabolicEffectConfig : EffectConfig<MoveParabolicEffect>
{
    public required Curve Curve { get; init; }

    protected override void Fill(ref MoveParabolicEffect effect) => effect.Curve = Curve;
}

public sealed class MoveRotationEffectConfig : EffectConfig<MoveRotationEffect>
{
    public required NcMoveRotation Settings { get; init; }

    protected override void Fill(ref MoveRotationEffect effect) => effect.Settings = Settings;
}

/// <summary>A tree by itself, for other trees to insert or perform.</summary>
public sealed class PartEffectConfig : EffectConfig<PartEffect>;
