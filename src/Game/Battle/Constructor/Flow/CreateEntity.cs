using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Makes a new entity, on which the children go on. It needs no entity to start from.</summary>
public sealed class CreateEntityANodeConfig : ActionNodeConfig
{
    private World _world = null!;

    public List<ICreateEntityModificator> Modificator { get; init; } = [];

    protected override void OnBuild(IBuildContext context) => _world = context.World;

    protected override Entity? SelfPerform(Entity? entity)
    {
        var created = _world.CreateEntity();
        foreach (var modificator in Modificator) modificator.Apply(entity!, created);
        return created;
    }
}

/// <summary>Sets up an entity that was just made. The caller is the one on which the tree was performed, if there was any.</summary>
public interface ICreateEntityModificator
{
    void Apply(Entity callEntity, Entity newEntity);
}

/// <summary>It ends with the caller.</summary>
public sealed class AddAsEntityChild : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set(new EntityChild { Parent = callEntity });
}

/// <summary>It ends with this frame.</summary>
public sealed class AddClearEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set<ClearEntity>();
}

/// <summary>What would end with this frame lives one longer, so that everybody sees it.</summary>
public sealed class AddWaitFrame : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set<WaitFrame>();
}

/// <summary>It belongs to whoever has made the caller.</summary>
public sealed class CopySourceEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity)
    {
        if (callEntity.Has<SourceEntity>()) newEntity.Set(callEntity.Get<SourceEntity>());
    }
}

/// <summary>It aims at whom the caller has a link to.</summary>
public sealed class SetHitTargetTemp : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity)
    {
        if (callEntity.Has<HitTargetTemp>()) newEntity.Set(new TargetEntity { Target = callEntity.Get<HitTargetTemp>().Entity });
    }
}

/// <summary>The caller looks at it.</summary>
public sealed class SetLookAtTargetEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => callEntity.Set(new NcLookAtTargetEntity { Target = newEntity });
}

/// <summary>It knows the caller as its source.</summary>
public sealed class SetSourceEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set(new SourceEntity { Source = callEntity });
}

/// <summary>The caller aims at it.</summary>
public sealed class SetTargetEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => callEntity.Set(new TargetEntity { Target = newEntity });
}

/// <summary>The caller gets a link to it.</summary>
public sealed class WithLinkTemp : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => callEntity.Set(new HitTargetTemp { Entity = newEntity });
}
