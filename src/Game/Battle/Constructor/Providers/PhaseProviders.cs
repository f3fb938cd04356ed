using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>The phase of a Psyho: 1 to 3 by the size of its group, or 4 while it is overloaded.</summary>
public sealed class PsyhoPhaseProvider : IIntValueProvider
{
    private const int OverloadPhase = 4;

    public int GetValue(Entity entity) =>
        entity.HasBuff<PsyhoTalent_1_1_OverloadBuff>() ? OverloadPhase : entity?.Get<NcPsyho>().GetPhase() ?? 0;
}

/// <summary>The phase of a Lecanthrop, from 1 to 3.</summary>
public sealed class LecanthropTowerPhaseProvider : IIntValueProvider
{
    /// <summary>The sum of the tiers of all Lecanthrops on the side.</summary>
    public required IIntValueProvider ChargeCountProvider { get; init; }

    public int GetValue(Entity entity) => ChargeCountProvider.GetValue(entity) switch { < 20 => 1, < 40 => 2, _ => 3 };
}

/// <summary>The phase of an effect that lies on a place. It is 0 if there is none, or it has no phases.</summary>
public sealed class TowerPlaceEffectPhaseProvider<T> : IIntValueProvider where T : class, ITowerPlaceEffect
{
    /// <summary>The place. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>Whether the effect whose tree is running counts instead, even if it is of another class.</summary>
    public bool IsOnPerformingEffect { get; init; }

    public int GetValue(Entity entity)
    {
        var place = EntityProvider.GetEntityOr(entity);
        var effect = IsOnPerformingEffect ? place.GetPerformingEffect() : null;
        return ((effect ?? place.GetTowerPlaceEffect(typeof(T))) as IPhaseable)?.PhaseNumber ?? 0;
    }
}

/// <summary>How many of the four places beside the tower have a Punk.</summary>
public sealed class PunkNeighbourProvider : IIntValueProvider
{
    public int GetValue(Entity entity)
    {
        if (entity is null) return 0;
        var count = 0;
        foreach (var side in BoardCell.Sides)
            if (entity.GetTeam().Get<TeamTowerPlaces>().GetPlace(entity.GetCell() + side)?.TowerOnPlace()?.MainAbility<Punk>() is not null) count++;
        return count;
    }
}
