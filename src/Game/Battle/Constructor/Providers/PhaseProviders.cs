using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>By the size of the group; an overload counts above all.</summary>
public sealed class PsyhoPhaseProvider : IIntValueProvider
{
    private const int OverloadPhase = 4;

    public int GetValue(Entity entity) =>
        entity.HasBuff<PsyhoTalent_1_1_OverloadBuff>() ? OverloadPhase : entity?.Get<NcPsyho>().GetPhase() ?? 0;
}

public sealed class LecanthropTowerPhaseProvider : IIntValueProvider
{
    /// <summary>The tiers of all of its kind together.</summary>
    public required IIntValueProvider ChargeCountProvider { get; init; }

    public int GetValue(Entity entity) => ChargeCountProvider.GetValue(entity) switch { < 20 => 1, < 40 => 2, _ => 3 };
}

/// <summary>How far an effect on a place has come.</summary>
public sealed class TowerPlaceEffectPhaseProvider<T> : IIntValueProvider where T : class, ITowerPlaceEffect
{
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>Prefers the effect that is being performed right now, of whatever kind it is.</summary>
    public bool IsOnPerformingEffect { get; init; }

    public int GetValue(Entity entity)
    {
        var place = EntityProvider.GetEntityOr(entity);
        var effect = IsOnPerformingEffect ? place.GetPerformingEffect() : null;
        return ((effect ?? place.GetTowerPlaceEffect(typeof(T))) as IPhaseable)?.PhaseNumber ?? 0;
    }
}

/// <summary>How many of the four neighbours are Punks.</summary>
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
