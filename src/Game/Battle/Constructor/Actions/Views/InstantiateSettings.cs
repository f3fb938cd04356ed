using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Config.Waves;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Constructor;

/// <summary>What an entity will show.</summary>
public interface IInstantiateSettings : ISource
{
    bool UsePool { get; }

    Template GetTemplate(Entity entity);

    /// <summary>Gives the entity links to what it shows. The scene object is not yet in its place.</summary>
    void InstantiatedCallback(Entity entity, SceneObject instance)
    {
    }
}

public class InstantiateVfxSettings : IInstantiateSettings
{
    private VfxConfig _config = null!;
    private Template _template = null!;

    public required string VfxId { get; init; }

    /// <summary>Whom the effect follows, and with whom it ends.</summary>
    public IEntityProvider? ParentEntityProvider { get; init; }
    public bool UsePool { get; init; } = true;
    public bool ResetVfx { get; init; }
    public bool SetVfxAnimatorLink { get; init; }

    public void OnBuild(IBuildContext context)
    {
        _config = context.GetVfx(VfxId);
        _template = context.Storage.Templates.Get(_config);
    }

    public Template GetTemplate(Entity entity) => _template;

    public virtual void InstantiatedCallback(Entity entity, SceneObject instance)
    {
        var behaviour = instance.Get<IVfxBehaviour>();
        if (ResetVfx) behaviour?.Reset();
        if (SetVfxAnimatorLink && instance.Get<Animator>() is { } animator) entity.Set(new AnimatorLink { Animator = animator });
        entity.Set(new Vfx { Id = _config.Id, Behaviour = behaviour });
        if (ParentEntityProvider is null) return;
        entity.Set(new EntityChild { Parent = ParentEntityProvider.GetEntity(entity)! });
        entity.Set<UpdateChildPositionWithParent>();
    }
}

/// <summary>An effect whose animator listens to <see cref="SetAnimationTrigger"/>.</summary>
public sealed class InstantiateAnimationVfxSettings : InstantiateVfxSettings
{
    public override void InstantiatedCallback(Entity entity, SceneObject instance)
    {
        base.InstantiatedCallback(entity, instance);
        if (instance.Get<Animator>() is { } animator) entity.Set(new VfxAnimatorLink { VfxAnimator = animator });
    }
}

/// <summary>What the entity's own component names.</summary>
public sealed class TemplateComponentSettings : IInstantiateSettings
{
    public bool UsePool { get; init; } = true;

    public Template GetTemplate(Entity entity) => entity.Get<TemplateComponent>().Template;
}

public sealed class TemplateProviderSettings : IInstantiateSettings
{
    public required ITemplateProvider TemplateProvider { get; init; }
    public bool UsePool { get; init; } = true;

    public Template GetTemplate(Entity entity) => TemplateProvider.GetTemplate(entity);

    public void InstantiatedCallback(Entity entity, SceneObject instance)
    {
        if (instance.Get<UnitAnimator>() is { } animator) entity.Set(new UnitAnimatorLink { Animator = animator });
    }
}

public sealed class UnitProviderSettings : IInstantiateSettings
{
    private Template _template = null!;

    public required UnitConfig UnitConfig { get; init; }

    public bool UsePool => true;

    public void OnBuild(IBuildContext context) => _template = context.Storage.Templates.Get(UnitConfig);

    public Template GetTemplate(Entity entity) => _template;

    public void InstantiatedCallback(Entity entity, SceneObject instance)
    {
        entity.Set(new UnitAnimatorLink { Animator = instance.Get<UnitAnimator>()! });
        entity.Set(new UnitConfigLink { Config = UnitConfig });
    }
}
