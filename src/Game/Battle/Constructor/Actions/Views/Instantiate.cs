using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Creates a scene object for the entity, at the entity's position.</summary>
public sealed class InstantiateGoWithBindingEntityANodeConfig : ActionNodeConfig
{
    public required IInstantiateSettings InstantiateSettings { get; init; }

    protected override void Act(Entity entity) => entity.Instantiate(InstantiateSettings);
}

public static class InstantiateExtensions
{
    /// <summary>Creates a scene object for the entity, or takes one from the pool, and puts it at the entity's position.</summary>
    public static void Instantiate(this Entity entity, IInstantiateSettings settings)
    {
        ref var pool = ref entity.World!.Single<ObjectPool>();
        var template = settings.GetTemplate(entity);
        var instance = settings.UsePool ? pool.GetObject(template, setActive: false) : pool.Create(template);

        settings.InstantiatedCallback(entity, instance);
        if (settings.UsePool) entity.Set(new PoolData { SceneObject = instance, Template = template });

        // A new scene object is active, but must not be seen before it is in its place.
        instance.Active = false;
        var transform = instance.Transform;
        if (entity.Has<PositionComponent>()) transform.Position = entity.Get<PositionComponent>().Position;
        if (entity.Has<RotationComponent>()) transform.Rotation = entity.Get<RotationComponent>().Rotation;
        if (entity.Has<LocalScaleComponent>()) transform.LocalScale = entity.Get<LocalScaleComponent>().Scale;
        entity.Set(new TransformComponent { Transform = transform });
        instance.Active = true;
    }
}

/// <summary>Sets the template of the scene object that the entity will get.</summary>
public sealed class SetTemplateComponentANodeConfig : ActionNodeConfig
{
    public required ITemplateProvider TemplateProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new TemplateComponent { Template = TemplateProvider.GetTemplate(entity) });
}

/// <summary>Adds copies of another entity's components to the <see cref="InstallPack"/> of the current one.</summary>
public sealed class AttachInstallComponentANodeConfig : ActionNodeConfig
{
    private static readonly Dictionary<Type, Func<Entity, IComponent>> Copiers = new()
    {
        [typeof(ReachedPositionEffect)] = static source => source.Get<ReachedPositionEffect>(),
        [typeof(ChainLimitVisited)] = static source => source.Get<ChainLimitVisited>(),
        [typeof(ChainVisited)] = static source => source.Get<ChainVisited>(),
    };

    private Func<Entity, IComponent>[] _copiers = [];

    public required IEntityProvider EntityProvider { get; init; }

    /// <summary>The types of the components. Only those that a chain hands on from shot to shot can be copied.</summary>
    public required Type[] Components { get; init; }

    protected override void OnBuild(IBuildContext context) => _copiers = Array.ConvertAll(Components, component => Copiers[component]);

    protected override void Act(Entity entity)
    {
        var source = EntityProvider.GetEntity(entity)!;
        ref var pack = ref entity.Get<InstallPack>();
        pack.Components = [.. pack.Components, .. _copiers.Select(copy => copy(source))];
    }
}
