using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Gives the configurations of trees access to the battle that they are built for.</summary>
public interface IBuildContext
{
    ConstructorStorage Storage { get; }

    World World => Storage.World;

    FilterBuilder Filter => World.Filter;

    /// <summary>The name of the tree that is being built, for the log: that of its tower, hero or unit.</summary>
    string Tree { get; set; }

    /// <summary>Finds a visual effect by its id in <c>effects.json</c>. Throws an exception if there is none.</summary>
    VfxConfig GetVfx(string id) => Storage.GameConfig.ResourcesConfig.VfxConfigs.GetVfxConfig(id)
        ?? throw new ArgumentException($"There is no visual effect {id}.");
}

/// <summary>The build context that the whole game uses.</summary>
public sealed class ReleaseBuildContext(ConstructorStorage storage) : IBuildContext
{
    public ConstructorStorage Storage { get; } = storage;

    public string Tree { get; set; } = "unnamed tree";
}
