using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;

namespace Corvane.Battle.Lifetime;

/// <summary>
/// The battle's spare scene objects by template, inactive until they are needed again. There is one, on an entity of its own.
/// </summary>
public struct ObjectPool(SceneObject generatedParentTransform) : IComponent, IDisposable
{
    /// <summary>Parent of everything that the battle makes while it runs.</summary>
    public readonly SceneObject GeneratedParentTransform = generatedParentTransform;
    public readonly Dictionary<Template, List<SceneObject>> Pool = [];

    public readonly void Dispose() => Pool.Clear();
}

public static class ObjectPoolExtensions
{
    /// <summary>The spare object that came back last, or a new one.</summary>
    /// <param name="parent">Takes the object without moving it. There is no need for one.</param>
    public static SceneObject GetObject(this in ObjectPool pool, Template template, SceneObject? parent = null, bool setActive = true)
    {
        var instance = TakeSpare(pool, template) ?? pool.Create(template);
        if (parent is not null) instance.MoveTo(parent, keepPlace: true);
        if (setActive) instance.Active = true;
        return instance;
    }

    /// <summary>The same, seen no sooner than it is in its place.</summary>
    public static SceneObject GetObject(this in ObjectPool pool, Template template, Vector3 position)
    {
        var instance = pool.GetObject(template, setActive: false);
        // A new one is active.
        instance.Active = false;
        instance.Transform.Position = position;
        instance.Active = true;
        return instance;
    }

    public static void PushObject(this in ObjectPool pool, SceneObject instance, Template template)
    {
        if (!pool.Pool.TryGetValue(template, out var spares)) pool.Pool[template] = spares = new(10);
        // Entities may share a scene object, and each gives it back.
        if (!instance.IsAlive || spares.Contains(instance)) return;
        instance.Active = false;
        instance.Get<Animator>()?.Restart();
        // Its last parent may end before it is needed again.
        instance.MoveTo(pool.GeneratedParentTransform, keepPlace: true);
        spares.Add(instance);
    }

    /// <summary>Gives back what the entity shows.</summary>
    public static void ReturnToPool(this Entity entity)
    {
        ref var data = ref entity.Get<PoolData>();
        if (entity.Has<RenderLayer>() && data.SceneObject.Get<SortingGroup>() is { } group) group.Layer = entity.Get<RenderLayer>().Former;
        entity.World!.Single<ObjectPool>().PushObject(data.SceneObject, data.Template);
    }

    /// <summary>A new object among all others that the battle has made.</summary>
    public static SceneObject Create(this in ObjectPool pool, Template template)
    {
        var instance = template.Create();
        pool.GeneratedParentTransform.Add(instance);
        return instance;
    }

    private static SceneObject? TakeSpare(in ObjectPool pool, Template template)
    {
        if (!pool.Pool.TryGetValue(template, out var spares)) return null;
        while (spares.Count > 0)
        {
            var spare = spares[^1];
            spares.RemoveAt(spares.Count - 1);
            if (spare.IsAlive) return spare;
        }
        return null;
    }
}
