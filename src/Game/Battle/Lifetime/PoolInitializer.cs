using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Lifetime;

/// <summary>Holds the parent of all scene objects that are created during the battle.</summary>
public sealed record GeneratedObjects(SceneObject Parent);

public sealed class PoolInitializer(GeneratedObjects generated) : EcsInitializer
{
    public override void Awake() => World.CreateEntity().Set(new ObjectPool(generated.Parent));
}
