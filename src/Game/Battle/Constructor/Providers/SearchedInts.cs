using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Delays;
using Corvane.Battle.Constructor.Places;
using Corvane.Battle.Effects;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Providers;

/// <summary>The tower's tier, or one near it.</summary>
public sealed class TowerTierProvider : IIntValueProvider
{
    public int AddValue { get; init; }

    public int GetValue(Entity entity) => (entity?.Get<TowerTier>().Tier ?? 1) + AddValue;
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
        var performing = IsOnPerformingEffect && place.Has<TowerPlaceEffectsCache>() ? place.Get<TowerPlaceEffectsCache>().PerformingEffect : null;
        return ((performing ?? place.GetTowerPlaceEffect(typeof(T))) as IPhaseable)?.PhaseNumber ?? 0;
    }
}

/// <summary>How many of the four neighbours are Punks.</summary>
public sealed class PunkNeighbourProvider : IIntValueProvider
{
    public int GetValue(Entity entity)
    {
        if (entity is null) return 0;
        var places = entity.GetTeam().Get<TeamTowerPlaces>().TowerPlaces;
        var (x, y) = entity.GetCell();
        return ValidatePunk(places, x, y - 1) + ValidatePunk(places, x + 1, y) + ValidatePunk(places, x, y + 1) + ValidatePunk(places, x - 1, y);
    }

    private static int ValidatePunk(Entity[,] places, int x, int y)
    {
        if (!TeamTowerPlacesExtensions.IsValidIndex(x, y) || places[x, y].TowerOnPlace() is not { } tower) return 0;
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
            if (ability.Has<Punk>()) return 1;
        return 0;
    }
}

/// <summary>How thick the frost on a unit is.</summary>
public sealed class FrostStackCountProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity.GetBuff<NcFrostBuff>()?.StackCount ?? 0;
}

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

public sealed class InfectedDowngradeCountProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity?.GetDelayEffectData<InfectedDownGradeData>()?.Count ?? 0;
}

/// <summary>Which kind of tower has cursed the unit; -1 without a curse.</summary>
public sealed class MutactusDelayEffectDataTowerTypeIdProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity is null ? 0 : entity.GetDelayEffectData<MutactusDelayEffectData>()?.TowerTypeId ?? -1;
}
