using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A value from the tower's row in the table, such as its damage, at some level, tier and upgrade.</summary>
public sealed class AttributeValueProvider : IFloatValueProvider
{
    private TreeLog _log = null!;

    public required TowerConfig TowerConfig { get; init; }
    /// <summary>The key of the value in the tower's <c>Stats</c>.</summary>
    public required string Attribute { get; init; }
    public required IIntValueProvider TowerLevelProvider { get; init; }
    public required IIntValueProvider TowerTierProvider { get; init; }
    public required IIntValueProvider TowerUpgradeProvider { get; init; }

    public void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    public float GetValue(Entity entity)
    {
        var level = TowerLevelProvider.GetValue(entity);
        var tier = TowerTierProvider.GetValue(entity);
        var upgrade = TowerUpgradeProvider.GetValue(entity);
        if (level is >= 1 and <= GameConstants.MaxCharacterLevel
            && tier is >= 1 and <= GameConstants.MaxTierTower
            && upgrade is >= 1 and <= GameConstants.MaxTowerUpgradeLevel)
            return TowerConfig.CalculateAttributesForKey(Attribute, level, tier, upgrade);

        _log.Error($"Invalid value for calculate attribute: {Attribute}. level: {level}, tier: {tier}, upgrade: {upgrade}");
        return 0;
    }
}

/// <summary>A value from the hero's row in the table, at the level that the hero has in this battle. It is 0 if the side has another hero.</summary>
public sealed class HeroAttributeValueProvider : IFloatValueProvider
{
    private Filter _heroes = null!;

    public required HeroConfig HeroConfig { get; init; }
    /// <summary>The key of the value in the hero's <c>Stats</c>.</summary>
    public required string Attribute { get; init; }
    /// <summary>Whether the hero plays on the other side than the current entity.</summary>
    public bool IsHeroInOppositeTeam { get; init; }

    public void OnBuild(IBuildContext context) =>
        _heroes = context.Filter.With<Hero>().With<HeroSkill>().With<HeroLevel>().With<InTeam>().Build();

    public float GetValue(Entity entity)
    {
        foreach (var hero in _heroes)
            if (hero.Get<HeroSkill>().Config.Id == HeroConfig.Id && hero.InSameTeam(entity) != IsHeroInOppositeTeam)
                return HeroConfig.CalculateAttributesForKey(Attribute, hero.Get<HeroLevel>().Level);
        return 0;
    }
}

/// <summary>A whole number that changes at some levels of the side's hero.</summary>
public sealed class HeroStepsProvider : IIntValueProvider
{
    /// <summary>Pairs of a level and the number from that level on, in ascending order.</summary>
    public required int[][] Steps { get; init; }

    public int GetValue(Entity entity)
    {
        var (level, number) = (entity.GetTeam().Get<HeroLevel>().Level, 0);
        foreach (var step in Steps)
            if (level >= step[0]) number = step[1];
        return number;
    }
}

/// <summary>
/// A value from the hero's row in the table, at the level of the entity that is asked. It is 0 if that has no <see cref="HeroLevel"/>.
/// </summary>
public sealed class HeroAttributeValueByEntityProvider : IFloatValueProvider
{
    public required HeroConfig HeroConfig { get; init; }
    /// <summary>The key of the value in the hero's <c>Stats</c>.</summary>
    public required string Attribute { get; init; }
    /// <summary>The entity with the level. If null, it is the current one.</summary>
    public IEntityProvider? HeroEntityProvider { get; init; }

    public float GetValue(Entity entity)
    {
        var hero = HeroEntityProvider.GetEntityOr(entity);
        return hero.IsValid() && hero.Has<HeroLevel>() ? HeroConfig.CalculateAttributesForKey(Attribute, hero.Get<HeroLevel>().Level) : 0;
    }
}
