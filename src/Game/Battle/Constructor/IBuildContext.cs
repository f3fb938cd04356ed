using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>The one door through which a configuration reaches the battle that it is built for.</summary>
public interface IBuildContext
{
    ConstructorStorage Storage { get; }

    World World => Storage.World;

    FilterBuilder Filter => World.Filter;

    /// <summary>What a log calls the tree that is being built.</summary>
    string Tree { get; set; }

    /// <param name="id">Of the table of effects.</param>
    VfxConfig GetVfx(string id) => Storage.GameConfig.ResourcesConfig.VfxConfigs.GetVfxConfig(id)
        ?? throw new ArgumentException($"There is no visual effect {id}.");
}

public sealed class ReleaseBuildContext(ConstructorStorage storage) : IBuildContext
{
    public ConstructorStorage Storage { get; } = storage;

    public string Tree { get; set; } = "unnamed tree";
}
