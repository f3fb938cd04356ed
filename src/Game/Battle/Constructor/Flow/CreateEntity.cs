using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Creates an entity and runs the children on it. It also works in trees that run without an entity.</summary>
public sealed class CreateEntityANodeConfig : ActionNodeConfig
{
    private World _world = null!;

    /// <summary>What is done to the new entity before the children run.</summary>
    public List<ICreateEntityModificator> Modificator { get; init; } = [];

    protected override void OnBuild(IBuildContext context) => _world = context.World;

    protected override Entity? SelfPerform(Entity? entity)
    {
        var created = _world.CreateEntity();
        foreach (var modificator in Modificator) modificator.Apply(entity!, created);
        return created;
    }
}

/// <summary>Something that <see cref="CreateEntityANodeConfig"/> does to the new entity, often to link it with the current one.</summary>
public interface ICreateEntityModificator
{
    /// <param name="callEntity">The current entity, on which the step runs. Null if the tree runs without one.</param>
    void Apply(Entity callEntity, Entity newEntity);
}

/// <summary>Lets the new entity end as soon as the current one has ended.</summary>
public sealed class AddAsEntityChild : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set(new EntityChild { Parent = callEntity });
}

/// <summary>Lets the new entity end with this frame or, together with <see cref="AddWaitFrame"/>, with the next.</summary>
public sealed class AddClearEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set<ClearEntity>();
}

/// <summary>
/// Marks the new entity with <see cref="WaitFrame"/>, so that every system sees it as an event in the next frame. It doesn't end before that.
/// </summary>
public sealed class AddWaitFrame : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set<WaitFrame>();
}

/// <summary>Gives the new entity the same <see cref="SourceEntity"/> as the current one, if that has any.</summary>
public sealed class CopySourceEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity)
    {
        if (callEntity.Has<SourceEntity>()) newEntity.Set(callEntity.Get<SourceEntity>());
    }
}

/// <summary>Lets the new entity target the <see cref="HitTargetTemp"/> of the current one, if that has any.</summary>
public sealed class SetHitTargetTemp : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity)
    {
        if (callEntity.Has<HitTargetTemp>()) newEntity.Set(new TargetEntity { Target = callEntity.Get<HitTargetTemp>().Entity });
    }
}

/// <summary>Lets the current entity look at the new one.</summary>
public sealed class SetLookAtTargetEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => callEntity.Set(new NcLookAtTargetEntity { Target = newEntity });
}

/// <summary>Makes the current entity the <see cref="SourceEntity"/> of the new one.</summary>
public sealed class SetSourceEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => newEntity.Set(new SourceEntity { Source = callEntity });
}

/// <summary>Lets the current entity target the new one.</summary>
public sealed class SetTargetEntity : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => callEntity.Set(new TargetEntity { Target = newEntity });
}

/// <summary>Makes the new entity the <see cref="HitTargetTemp"/> of the current one.</summary>
public sealed class WithLinkTemp : ICreateEntityModificator
{
    public void Apply(Entity callEntity, Entity newEntity) => callEntity.Set(new HitTargetTemp { Entity = newEntity });
}
