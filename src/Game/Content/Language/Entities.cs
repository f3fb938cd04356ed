using Corvane.Battle.Constructor;

namespace Corvane.Content.Language;

/// <summary>Whom a step can turn to, seen from the entity that it works on.</summary>
public static class Entities
{
    public static IEntityProvider Target { get; } = new TargetEntityProvider();

    /// <summary>Who made this entity.</summary>
    public static IEntityProvider Source { get; } = new SourceEntityProvider();

    /// <summary>The ability whose values count for a hit.</summary>
    public static IEntityProvider Attacker { get; } = new NsSourceDamageEntityProvider();

    /// <summary>The entity at the other end of the last selection.</summary>
    public static IEntityProvider Other { get; } = new TempEntityProvider();

    /// <summary>From an ability or a place.</summary>
    public static IEntityProvider Tower { get; } = new TowerLinkEntityProvider();

    public static IEntityProvider Place { get; } = new TowerPlaceLinkEntityProvider();

    public static IEntityProvider Team { get; } = new TeamEntityProvider();

    public static IEntityProvider OppositeTeam { get; } = new TeamEntityProvider { OppositeTeamEntity = true };

    /// <summary>The next entity is seen from the first one.</summary>
    public static IEntityProvider Then(this IEntityProvider first, IEntityProvider next) =>
        new ChainEntityProvider { Provider = first, Child = new() { Provider = next } };
}
