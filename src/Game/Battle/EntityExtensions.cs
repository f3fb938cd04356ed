using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle;

public static class EntityExtensions
{
    public static bool TryGetPosition(this Entity entity, out Vector3 position)
    {
        var isMoved = entity.Has<PositionComponent>();
        var isShown = !isMoved && entity.Has<TransformComponent>();
        position = isMoved ? entity.Get<PositionComponent>().Position : isShown ? entity.Get<TransformComponent>().Position : default;
        return isMoved || isShown;
    }

    /// <summary>Gives the entity everything in the other one's pack.</summary>
    public static bool InstallComponentsFromEntity(this Entity entity, Entity source)
    {
        if (!source.Has<InstallPack>()) return false;
        foreach (var component in source.Get<InstallPack>().Components) entity.Set(component);
        return true;
    }
}
