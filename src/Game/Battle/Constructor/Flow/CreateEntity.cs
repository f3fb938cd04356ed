using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Flow;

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

/// <summary>Sets up an entity that was just made.</summary>
public interface ICreateEntityModificator
{
    void Apply(Entity callEntity, Entity newEntity);
}

public sealed class AddAsEntityChild : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set(new EntityChild { Parent = callEntity });
}

public sealed class AddClearEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set<ClearEntity>();
}

public sealed class AddWaitFrame : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set<WaitFrame>();
}

public sealed class CopySourceEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity)
    {
        if (callEntity.Has<SourceEntity>()) newEntity.Set(callEntity.Get<SourceEntity>());
    }
}

public sealed class SetHitTargetTemp : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity)
    {
        if (callEntity.Has<HitTargetTemp>()) newEntity.Set(new TargetEntity { Target = callEntity.Get<HitTargetTemp>().Entity });
    }
}

public sealed class SetLookAtTargetEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => callEntity.Set(new NcLookAtTargetEntity { Target = newEntity });
}

public sealed class SetSourceEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set(new SourceEntity { Source = callEntity });
}

public sealed class SetTargetEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => callEntity.Set(new TargetEntity { Target = newEntity });
}

public sealed class WithLinkTemp : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => callEntity.Set(new HitTargetTemp { Entity = newEntity });
}
