using Corvane.Battle.Components;
using Corvane.Battle.Constructor;

namespace Corvane.Content.Language;

/// <summary>The enemies that an ability can reach: all that walk on its side.</summary>
public static class Targets
{
    /// <summary>Whether there is anyone to reach.</summary>
    public static IPredictorEntity Exist => !new CountManyEntityProvider { ManySelector = All(), PredictorEntity = new TruePredictor() }.Is(0);

    /// <summary>The one furthest along its path.</summary>
    public static ISelector First => new MaxPathDistance { ManySelector = All() };

    /// <summary>The same, but only under a condition.</summary>
    public static ISelector FirstIf(IPredictorEntity condition) => new MaxPathDistance { ManySelector = All(condition) };

    /// <summary>The one next to the entity.</summary>
    /// <param name="condition">Who else counts.</param>
    public static ISelector Nearest(IPredictorEntity condition) => new Nearest { ManySelector = All(condition) };

    public static IManySelector All(IPredictorEntity? condition = null) => new ByFilterEntity
    {
        FilterSettings = Units,
        PredictorEntity = condition is null ? new InSameTeamOrCommonUnit() : new InSameTeamOrCommonUnit() & condition,
    };

    /// <summary>All places of the own board.</summary>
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

    /// <summary>For <see cref="Towers"/>: those whom more physical damage would help.</summary>
    public static IPredictorEntity ArePhysical =>
        (new IsHasDamageValue() & (new DamageValueProvider() > 0)).Of(Entities.Tower.Then(new FirstAbilityListEntityProvider())).OfOther();

    /// <summary>All own towers that are not frozen.</summary>
    public static IManySelector OwnTowers => new ByFilterEntity
    {
        FilterSettings = new() { With = [typeof(Tower), typeof(AbilityList), typeof(InTeam)], Without = [typeof(ClearEntity), typeof(FrozenTowerState)] },
        PredictorEntity = new InSameTeam(),
    };

    /// <summary>All own towers of a kind, frozen ones and imitations as well.</summary>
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

    /// <summary>The units of both sides that can be hit at all.</summary>
    public static FilterNodeSettings Units => new()
    {
        With = [typeof(Unit), typeof(HealthValue), typeof(InTeam), typeof(NormalizedPassedDistance), typeof(PositionComponent)],
        Without = [typeof(NcPortalProcess), typeof(ClearEntity)],
    };
}
