using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

public static class VfxHelper
{
    public static void CreateVfx(this World world, string id, Vector3 position) => world.CreateEntity().Set(new VfxRequest { Id = id, Position = position });

    /// <summary>Shows an effect where the other entity is seen, and nothing when it is not seen.</summary>
    public static void CreateVfx(this World world, string id, Entity parent, bool canFollowParent)
    {
        if (!parent.Has<TransformComponent>()) return;
        var request = world.CreateEntity();
        request.Set(new VfxRequest { Id = id, Position = parent.Get<TransformComponent>().Position });
        if (canFollowParent) request.Follow(parent);
    }

    /// <summary>Makes an entity that shows the effect.</summary>
    public static Entity ShowVfx(this World world, VfxConfig vfx, Template template, Vector3 position)
    {
        var instance = world.Single<ObjectPool>().GetObject(template, position);
        var effect = world.CreateEntity();
        effect.Set(new PoolData { SceneObject = instance, Template = template });
        effect.Set(new Vfx { Id = vfx.Id, Behaviour = instance.Get<IVfxBehaviour>() });
        effect.Set(new TransformComponent { Transform = instance.Transform });
        return effect;
    }

    /// <summary>Makes an entity that stands on the board and obeys <see cref="SetAnimationTrigger"/>.</summary>
    /// <param name="template">Of a summon.</param>
    public static Entity Summon(this World world, Template template, Vector3 position, in InTeam inTeam)
    {
        var instance = world.Single<ObjectPool>().GetObject(template, position);
        var summon = world.CreateEntity();
        summon.Set(new PoolData { SceneObject = instance, Template = template });
        summon.Set(new TransformComponent { Transform = instance.Transform });
        summon.Set(new VfxAnimatorLink { VfxAnimator = instance.Get<Animator>()! });
        summon.Set(new PositionComponent { Position = position });
        summon.Set(inTeam);
        return summon;
    }

    /// <summary>Lets an effect, or its request, go where the other entity goes, and end with it.</summary>
    public static void Follow(this Entity effect, Entity parent)
    {
        effect.Set(new EntityChild { Parent = parent });
        effect.Set<UpdateChildPositionWithParent>();
    }

    /// <summary>Lets all towers of a side jump.</summary>
    public static void Cheer(this Entity team)
    {
        foreach (var tower in team.Get<Team>().Towers) Jump(tower);
    }

    public static void Jump(this Entity tower)
    {
        if (tower.IsValid()) tower.Set(new SetAnimationTrigger { Trigger = "Upgrade" });
    }

    public static void LinkVfx(this Entity owner, Entity effect)
    {
        // Nobody will ask for it.
        if (owner.Has<ClearEntity>()) return;
        if (!owner.Has<VfxsLink>()) owner.Set(new VfxsLink { Vfxs = new() });
        var effects = owner.Get<VfxsLink>().Vfxs;
        // A tower shows thousands in a battle.
        for (var i = effects.Length - 1; i >= 0; i--)
            if (!effects[i].IsValid()) effects.RemoveAt(i);
        effects.Add(effect);
    }

    /// <summary>The effect, or one that holds it back too, was shown on the entity a moment ago.</summary>
    public static bool HasVfxTimeout(this Entity? entity, VfxConfig config)
    {
        if (!entity.IsValid() || !entity.Has<VfxTimeout>()) return false;
        var running = entity.Get<VfxTimeout>().Values;
        if (running.Count == 0) return false;
        return running.ContainsKey(config.Id) || config.AffectTimeoutVfxId.Any(running.ContainsKey);
    }

    public static void SetVfxTimeout(this Entity entity, VfxConfig config)
    {
        if (config.Timeout > 0) entity.SetVfxTimeout(config.Id, config.Timeout);
    }

    public static void SetVfxTimeout(this Entity entity, string vfxId, float seconds)
    {
        if (!entity.Has<VfxTimeout>()) entity.Set(new VfxTimeout { Values = [] });
        entity.Get<VfxTimeout>().Values[vfxId] = seconds;
    }
}
