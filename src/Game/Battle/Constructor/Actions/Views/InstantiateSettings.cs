using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Config.Waves;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Constructor;

/// <summary>Says which scene object an entity gets, and what else the entity needs to control it.</summary>
public interface IInstantiateSettings : ISource
{
    /// <summary>Whether the scene object is taken from the pool, and goes back there when the entity ends.</summary>
    bool UsePool { get; }

    Template GetTemplate(Entity entity);

    /// <summary>Called when the scene object exists, but isn't in its place yet. Gives the entity components that refer to it.</summary>
    void InstantiatedCallback(Entity entity, SceneObject instance)
    {
    }
}

public class InstantiateVfxSettings : IInstantiateSettings
{
    private VfxConfig _config = null!;
    private Template _template = null!;

    public required string VfxId { get; init; }

    /// <summary>The entity that the effect follows, and with which it ends. If null, it stays where it is.</summary>
    public IEntityProvider? ParentEntityProvider { get; init; }
    public bool UsePool { get; init; } = true;
    /// <summary>Whether the effect is set back to its beginning first.</summary>
    public bool ResetVfx { get; init; }
    /// <summary>Whether the entity gets an <see cref="AnimatorLink"/>, which <see cref="RunAnimationANodeConfig"/> needs.</summary>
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

/// <summary>Shows a visual effect whose animator can be controlled by a <see cref="SetAnimationTrigger"/>.</summary>
public sealed class InstantiateAnimationVfxSettings : InstantiateVfxSettings
{
    public override void InstantiatedCallback(Entity entity, SceneObject instance)
    {
        base.InstantiatedCallback(entity, instance);
        if (instance.Get<Animator>() is { } animator) entity.Set(new VfxAnimatorLink { VfxAnimator = animator });
    }
}

/// <summary>Shows the template in the entity's <see cref="TemplateComponent"/>.</summary>
public sealed class TemplateComponentSettings : IInstantiateSettings
{
    public bool UsePool { get; init; } = true;

    public Template GetTemplate(Entity entity) => entity.Get<TemplateComponent>().Template;
}

/// <summary>Shows the template that a provider chooses. It may be that of a unit.</summary>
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

/// <summary>Shows a unit and stores on the entity of which kind it is.</summary>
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
