using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Ecs;

namespace Corvane.Battle.Abilities;

/// <summary>Says what a kind of tower does. Each kind has a class of its own. A kind without one isn't released.</summary>
public abstract class TowerContent
{
    public abstract int TowerId { get; }

    /// <summary>
    /// The talents of the tower by id, each with the components that it adds to the entity that stands for the kind.
    /// Other talents aren't released.
    /// </summary>
    public virtual IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>>();

    /// <summary>Builds the trees of the tower.</summary>
    /// <param name="tower">The table row of the tower, whose values the trees use.</param>
    public abstract TowerTrees Build(TowerConfig tower);
}

/// <summary>What a kind of tower does in battle.</summary>
public sealed record TowerTrees : ContentTrees
{
    /// <summary>Components for each tower of the kind.</summary>
    public IReadOnlyList<IComponentConfig> TowerComponents { get; init; } = [];

    /// <summary>Hooks for each tower of the kind.</summary>
    public IReadOnlyList<BaseEffectConfig> TowerInstallPacks { get; init; } = [];

    /// <summary>A tree that runs on each tower of the kind when it is placed. Null for none.</summary>
    public NodeConfig? InitializeTowerNodeConfig { get; init; }

    /// <summary>The abilities of each tower, the main one first.</summary>
    public IReadOnlyList<AbilityTrees> Abilities { get; init; } = [];

    /// <summary>What happens when the tower is dropped on another.</summary>
    public Merging Drop { get; init; } = new();

    /// <summary>Components for the entity that stands for the kind.</summary>
    public IReadOnlyList<IComponentConfig> KindComponents { get; init; } = [];

    /// <summary>A tree that runs on the entity that stands for the kind, at the start of the battle. Null for none.</summary>
    public NodeConfig? InitializeSkillNodeConfig { get; init; }

    /// <summary>A tree that runs on each team with the kind in its deck, once both teams are complete. Null for none.</summary>
    public NodeConfig? PostInitializedTeamEffect { get; init; }

    public override IEnumerable<NodeConfig> AggregatedNodeConfigs =>
    [
        .. TowerInstallPacks.Select(effect => effect.NodeConfig),
        .. Abilities.SelectMany(ability => ability.AggregatedNodeConfigs),
        Drop,
        .. new[] { InitializeTowerNodeConfig, InitializeSkillNodeConfig, PostInitializedTeamEffect }.OfType<NodeConfig>(),
    ];
}

/// <summary>
/// What an ability does: components and hooks for its entity, and a tree that runs on it once. Heroes' skills and
/// units are written in the same way.
/// </summary>
public sealed record AbilityTrees : ContentTrees
{
    public IReadOnlyList<IComponentConfig> Components { get; init; } = [];

    /// <summary>The hooks of the ability.</summary>
    public IReadOnlyList<BaseEffectConfig> InstallPacks { get; init; } = [];

    /// <summary>A tree that runs on the ability when it is created. Null for none.</summary>
    public NodeConfig? InitializeNodeConfig { get; init; }

    /// <summary>Returns the same ability with more components. Attributes of its tower fill their values.</summary>
    public AbilityTrees With(params IEnumerable<IComponent> components) =>
        this with { Components = [.. Components, .. components.Select(component => new ComponentConfig(component))] };

    public override IEnumerable<NodeConfig> AggregatedNodeConfigs =>
        [.. InstallPacks.Select(effect => effect.NodeConfig), .. new[] { InitializeNodeConfig }.OfType<NodeConfig>()];
}
