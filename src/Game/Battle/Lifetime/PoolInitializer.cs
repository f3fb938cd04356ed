using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Lifetime;

/// <summary>The parent of every scene object that the battle makes while it runs.</summary>
public sealed record GeneratedObjects(SceneObject Parent);

public sealed class PoolInitializer(GeneratedObjects generated) : EcsInitializer
{
    public override void Awake() => World.CreateEntity().Set(new ObjectPool(generated.Parent));
}
