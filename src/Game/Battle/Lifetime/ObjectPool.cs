using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;

namespace Corvane.Battle.Lifetime;

/// <summary>
/// Holds unused scene objects, by the template that they were created from, until the battle needs them again. The world has one pool.
/// </summary>
public struct ObjectPool(SceneObject generatedParentTransform) : IComponent, IDisposable
{
    /// <summary>The parent of all scene objects that are created during the battle.</summary>
    public readonly SceneObject GeneratedParentTransform = generatedParentTransform;
    /// <summary>The unused scene objects, by template.</summary>
    public readonly Dictionary<Template, List<SceneObject>> Pool = [];

    public readonly void Dispose() => Pool.Clear();
}

public static class ObjectPoolExtensions
{
    /// <summary>Takes an unused scene object of this template out of the pool, or creates a new one.</summary>
    /// <param name="parent">The object's new parent. The object doesn't move by that. Null leaves it where it is.</param>
    public static SceneObject GetObject(this in ObjectPool pool, Template template, SceneObject? parent = null, bool setActive = true)
    {
        var instance = TakeSpare(pool, template) ?? pool.Create(template);
        if (parent is not null) instance.MoveTo(parent, keepPlace: true);
        if (setActive) instance.Active = true;
        return instance;
    }

    /// <summary>
    /// Takes an unused scene object of this template out of the pool, or creates a new one, and moves it to a position before it becomes visible.
    /// </summary>
    public static SceneObject GetObject(this in ObjectPool pool, Template template, Vector3 position)
    {
        var instance = pool.GetObject(template, setActive: false);
        // A newly created object is active already.
        instance.Active = false;
        instance.Transform.Position = position;
        instance.Active = true;
        return instance;
    }

    /// <summary>Puts a scene object back into the pool, where it waits inactive.</summary>
    public static void PushObject(this in ObjectPool pool, SceneObject instance, Template template)
    {
        if (!pool.Pool.TryGetValue(template, out var spares)) pool.Pool[template] = spares = new(10);
        // Entities may share a scene object, and each gives it back.
        if (!instance.IsAlive || spares.Contains(instance)) return;
        instance.Active = false;
        instance.Get<Animator>()?.Restart();
        // Its present parent may be destroyed before the object is used again.
        instance.MoveTo(pool.GeneratedParentTransform, keepPlace: true);
        spares.Add(instance);
    }

    /// <summary>Returns the scene object that shows the entity to the pool.</summary>
    public static void ReturnToPool(this Entity entity)
    {
        ref var data = ref entity.Get<PoolData>();
        if (entity.Has<RenderLayer>() && data.SceneObject.Get<SortingGroup>() is { } group) group.Layer = entity.Get<RenderLayer>().Former;
        entity.World!.Single<ObjectPool>().PushObject(data.SceneObject, data.Template);
    }

    /// <summary>Creates a scene object of this template, below the common parent of all that the battle creates.</summary>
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
