using Corvane.Battle.Constructor;

namespace Corvane.Content.Language;

/// <summary>Ways to other entities from the current one, which is the entity that a step works on.</summary>
public static class Entities
{
    public static IEntityProvider Target { get; } = new TargetEntityProvider();

    /// <summary>The entity that created the current one.</summary>
    public static IEntityProvider Source { get; } = new SourceEntityProvider();

    /// <summary>The ability that a hit, shot or trap comes from. Its values determine the damage.</summary>
    public static IEntityProvider Attacker { get; } = new NsSourceDamageEntityProvider();

    /// <summary>The entity with which the current one was linked last, for example by <see cref="Steps.ForEach"/>.</summary>
    public static IEntityProvider Other { get; } = new TempEntityProvider();

    /// <summary>The tower that an ability belongs to, or that stands on a place.</summary>
    public static IEntityProvider Tower { get; } = new TowerLinkEntityProvider();

    public static IEntityProvider Place { get; } = new TowerPlaceLinkEntityProvider();

    public static IEntityProvider Team { get; } = new TeamEntityProvider();

    public static IEntityProvider OppositeTeam { get; } = new TeamEntityProvider { OppositeTeamEntity = true };

    /// <summary>Follows one link after the other: <c>Target.Then(Tower)</c> is the target's tower.</summary>
    public static IEntityProvider Then(this IEntityProvider first, IEntityProvider next) =>
        new ChainEntityProvider { Provider = first, Child = new() { Provider = next } };
}
