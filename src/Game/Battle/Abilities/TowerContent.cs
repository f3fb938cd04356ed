using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Ecs;

namespace Corvane.Battle.Abilities;

/// <summary>What one tower does. One class a tower; a tower without a class is not released.</summary>
public abstract class TowerContent
{
    public abstract int TowerId { get; }

    /// <summary>What each finished talent adds to the tower in battle, by talent id.</summary>
    public virtual IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>>();

    /// <param name="tower">The tower's row, for the values that no attribute fills.</param>
    public abstract TowerTrees Build(TowerConfig tower);
}

public sealed record TowerTrees : ContentTrees
{
    public IReadOnlyList<IComponentConfig> TowerComponents { get; init; } = [];

    public IReadOnlyList<BaseEffectConfig> TowerInstallPacks { get; init; } = [];

    /// <summary>Performed on the tower when it is placed.</summary>
    public NodeConfig? InitializeTowerNodeConfig { get; init; }

    public IReadOnlyList<AbilityTrees> Abilities { get; init; } = [];

    /// <summary>What happens when the tower is dropped on another.</summary>
    public Merging Drop { get; init; } = new();

    /// <summary>For the entity that stands for all towers of the kind.</summary>
    public IReadOnlyList<IComponentConfig> KindComponents { get; init; } = [];

    /// <summary>Performed at the start of the battle on the entity that stands for all towers of the kind.</summary>
    public NodeConfig? InitializeSkillNodeConfig { get; init; }

    /// <summary>Performed on the side that has the tower in its deck, when both sides stand.</summary>
    public NodeConfig? PostInitializedTeamEffect { get; init; }

    public override IEnumerable<NodeConfig> AggregatedNodeConfigs =>
    [
        .. TowerInstallPacks.Select(effect => effect.NodeConfig),
        .. Abilities.SelectMany(ability => ability.AggregatedNodeConfigs),
        Drop,
        .. new[] { InitializeTowerNodeConfig, InitializeSkillNodeConfig, PostInitializedTeamEffect }.OfType<NodeConfig>(),
    ];
}

/// <summary>One ability: an entity of its own with its components, its effects and a tree that is performed once.</summary>
public sealed record AbilityTrees : ContentTrees
{
    public IReadOnlyList<IComponentConfig> Components { get; init; } = [];

    public IReadOnlyList<BaseEffectConfig> InstallPacks { get; init; } = [];

    public NodeConfig? InitializeNodeConfig { get; init; }

    /// <summary>The same ability with more components, for its attributes to fill.</summary>
    public AbilityTrees With(params IEnumerable<IComponent> components) =>
        this with { Components = [.. Components, .. components.Select(component => new ComponentConfig(component))] };

    public override IEnumerable<NodeConfig> AggregatedNodeConfigs =>
        [.. InstallPacks.Select(effect => effect.NodeConfig), .. new[] { InitializeNodeConfig }.OfType<NodeConfig>()];
}
