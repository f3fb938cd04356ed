using Corvane.Battle.Components;
using Corvane.Battle.Constructor;

namespace Corvane.Content.Language;

/// <summary>Selectors for targets. Enemies are the units on the own road, and in co-op also those that both sides can attack.</summary>
public static class Targets
{
    public static IPredictorEntity Exist => !new CountManyEntityProvider { ManySelector = All(), PredictorEntity = new TruePredictor() }.Is(0);

    /// <summary>The enemy furthest along its path.</summary>
    public static ISelector First => new MaxPathDistance { ManySelector = All() };

    /// <summary>The enemy furthest along its path, of those that fulfil the condition.</summary>
    public static ISelector FirstIf(IPredictorEntity condition) => new MaxPathDistance { ManySelector = All(condition) };

    /// <summary>The enemy nearest to the current entity, of those that fulfil the condition.</summary>
    public static ISelector Nearest(IPredictorEntity condition) => new Nearest { ManySelector = All(condition) };

    public static IManySelector All(IPredictorEntity? condition = null) => new ByFilterEntity
    {
        FilterSettings = Units,
        PredictorEntity = condition is null ? new InSameTeamOrCommonUnit() : new InSameTeamOrCommonUnit() & condition,
    };

    /// <summary>All places for towers on the side's own board, empty or not.</summary>
    public static IManySelector OwnPlaces => new ByFilterEntity
    {
        FilterSettings = new() { With = [typeof(TowerPlace), typeof(InTeam)] },
        PredictorEntity = new InSameTeam(),
    };

    /// <summary>The places with towers, on both boards.</summary>
    public static IManySelector Towers(IPredictorEntity condition) => new ByFilterEntity
    {
        FilterSettings = new() { With = [typeof(TowerPlace), typeof(BusyPlace), typeof(InTeam), typeof(PositionComponent)] },
        PredictorEntity = new HasTowerLinkAndValid().OfOther() & condition,
    };

    /// <summary>A condition for <see cref="Towers"/>: whether the tower on the place does physical damage.</summary>
    public static IPredictorEntity ArePhysical =>
        (new IsHasDamageValue() & (new DamageValueProvider() > 0)).Of(Entities.Tower.Then(new FirstAbilityListEntityProvider())).OfOther();

    /// <summary>All own towers that are not frozen.</summary>
    public static IManySelector OwnTowers => new ByFilterEntity
    {
        FilterSettings = new() { With = [typeof(Tower), typeof(AbilityList), typeof(InTeam)], Without = [typeof(ClearEntity), typeof(FrozenTowerState)] },
        PredictorEntity = new InSameTeam(),
    };

    /// <summary>All own towers of a kind, including frozen ones and those that imitate the kind.</summary>
    public static IManySelector OwnTowersOf(int towerId) => new ByFilterEntity
    {
        FilterSettings = new() { With = [typeof(Tower), typeof(TowerTypeId), typeof(InTeam)], Without = [typeof(ClearEntity)] },
        PredictorEntity = new InSameTeam() & new ActsAsTower { Id = towerId },
    };

    /// <summary>The abilities of all own towers of a kind.</summary>
    public static IManySelector OwnAbilities(int towerId) => OwnAbilities(new ActsAsTower { Id = towerId });

    public static IManySelector OwnAbilities(IPredictorEntity condition) => new ByFilterEntity
    {
        FilterSettings = new() { With = [typeof(AbilityTag), typeof(TowerTypeId), typeof(InTeam)], Without = [typeof(ClearEntity)] },
        PredictorEntity = new InSameTeam() & condition,
    };

    /// <summary>The filter for units that can be hit, on both roads. Units inside a portal can't.</summary>
    public static FilterNodeSettings Units => new()
    {
        With = [typeof(Unit), typeof(HealthValue), typeof(InTeam), typeof(NormalizedPassedDistance), typeof(PositionComponent)],
        Without = [typeof(NcPortalProcess), typeof(ClearEntity)],
    };
}
