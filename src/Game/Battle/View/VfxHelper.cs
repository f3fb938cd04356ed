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

    /// <summary>Shows an effect where the entity is seen. Does nothing if the entity has no scene object.</summary>
    /// <param name="canFollowParent">Whether the effect moves with the entity, and ends with it.</param>
    public static void CreateVfx(this World world, string id, Entity parent, bool canFollowParent)
    {
        if (!parent.Has<TransformComponent>()) return;
        var request = world.CreateEntity();
        request.Set(new VfxRequest { Id = id, Position = parent.Get<TransformComponent>().Position });
        if (canFollowParent) request.Follow(parent);
    }

    /// <summary>Creates an entity that shows an effect on the board.</summary>
    public static Entity ShowVfx(this World world, VfxConfig vfx, Template template, Vector3 position)
    {
        var instance = world.Single<ObjectPool>().GetObject(template, position);
        var effect = world.CreateEntity();
        effect.Set(new PoolData { SceneObject = instance, Template = template });
        effect.Set(new Vfx { Id = vfx.Id, Behaviour = instance.Get<IVfxBehaviour>() });
        effect.Set(new TransformComponent { Transform = instance.Transform });
        return effect;
    }

    /// <summary>
    /// Creates an entity that stands on the board, such as a mine. Its animations are started with a <see cref="SetAnimationTrigger"/>.
    /// </summary>
    /// <param name="template">A template from <see cref="BattleTemplates.GetSummon"/>.</param>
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

    /// <summary>Makes an effect, or the request for one, move with another entity and end with it.</summary>
    public static void Follow(this Entity effect, Entity parent)
    {
        effect.Set(new EntityChild { Parent = parent });
        effect.Set<UpdateChildPositionWithParent>();
    }

    /// <summary>Makes all towers of a side jump for joy.</summary>
    public static void Cheer(this Entity team)
    {
        foreach (var tower in team.Get<Team>().Towers) Jump(tower);
    }

    public static void Jump(this Entity tower)
    {
        if (tower.IsValid()) tower.Set(new SetAnimationTrigger { Trigger = "Upgrade" });
    }

    /// <summary>Remembers an effect with the entity that it belongs to, so that it can be found there later.</summary>
    public static void LinkVfx(this Entity owner, Entity effect)
    {
        // The entity is about to end: nobody will look for its effects.
        if (owner.Has<ClearEntity>()) return;
        if (!owner.Has<VfxsLink>()) owner.Set(new VfxsLink { Vfxs = new() });
        var effects = owner.Get<VfxsLink>().Vfxs;
        // Drop those that are over: a tower shows thousands of effects in a battle.
        for (var i = effects.Length - 1; i >= 0; i--)
            if (!effects[i].IsValid()) effects.RemoveAt(i);
        effects.Add(effect);
    }

    /// <summary>Whether the effect can't be shown on the entity yet, because it or a related one was shown there a moment ago.</summary>
    public static bool HasVfxTimeout(this Entity? entity, VfxConfig config)
    {
        if (!entity.IsValid() || !entity.Has<VfxTimeout>()) return false;
        var running = entity.Get<VfxTimeout>().Values;
        if (running.Count == 0) return false;
        return running.ContainsKey(config.Id) || config.AffectTimeoutVfxId.Any(running.ContainsKey);
    }

    /// <summary>Keeps an effect from being shown on the entity again for a moment, if the effect is configured so.</summary>
    public static void SetVfxTimeout(this Entity entity, VfxConfig config)
    {
        if (config.Timeout > 0) entity.SetVfxTimeout(config.Id, config.Timeout);
    }

    /// <summary>Keeps an effect from being shown on the entity again for some seconds.</summary>
    public static void SetVfxTimeout(this Entity entity, string vfxId, float seconds)
    {
        if (!entity.Has<VfxTimeout>()) entity.Set(new VfxTimeout { Values = [] });
        entity.Get<VfxTimeout>().Values[vfxId] = seconds;
    }
}
