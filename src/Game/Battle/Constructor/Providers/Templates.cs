using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Constructor.Providers;

public sealed class ConstantTemplateProvider : ITemplateProvider
{
    public required Template Template { get; init; }

    public Template GetTemplate(Entity entity) => Template;
}

public sealed class TemplateComponentProvider : ITemplateProvider
{
    public Template GetTemplate(Entity entity) => entity.Get<TemplateComponent>().Template;
}

/// <summary>Asks another entity than the performed one.</summary>
public sealed class CompositeTemplateProvider : ITemplateProvider
{
    public required IEntityProvider EntityProvider { get; init; }
    public required ITemplateProvider TemplateProvider { get; init; }

    public Template GetTemplate(Entity entity) => TemplateProvider.GetTemplate(EntityProvider.GetEntity(entity)!);
}

/// <summary>What the ability shoots in its tower's phase.</summary>
public sealed class PhaseProjectileWeaponProvider : ITemplateProvider
{
    public Template GetTemplate(Entity entity)
    {
        var ability = entity.Get<AbilityLink>().AbilityEntity;
        ref var weapon = ref ability.Get<ProjectileWeapon>();
        // An animator that has not been told its phase yet shows the first.
        var phase = Math.Max(ability.Get<TowerAnimatorLink>().Animator.GetPhase() - 1, 0);
        return weapon.Setting.GetTemplate(phase, ref weapon.SinceInstantiateNormalTemplateTime);
    }
}

public sealed class VfxTemplate : ITemplateProvider
{
    private Template _template = null!;

    public required string VfxId { get; init; }

    public void OnBuild(IBuildContext context) => _template = context.Storage.Templates.Get(context.GetVfx(VfxId));

    public Template GetTemplate(Entity entity) => _template;
}

public sealed class ShotTemplate : ITemplateProvider
{
    private Template _template = null!;

    /// <summary>The picture of what flies.</summary>
    public required string Shot { get; init; }

    /// <summary>Whose colour its light has, if not its own.</summary>
    public ETowerClassType Colour { get; init; }

    public void OnBuild(IBuildContext context) => _template = context.Storage.Templates.GetShot(Shot, Colour);

    public Template GetTemplate(Entity entity) => _template;
}

/// <summary>Something that stands or walks on the board.</summary>
public sealed class SummonTemplate : ITemplateProvider
{
    private Template _template = null!;

    public required string Picture { get; init; }
    public required float Size { get; init; }

    public void OnBuild(IBuildContext context) => _template = context.Storage.Templates.GetSummon(Picture, Size);

    public Template GetTemplate(Entity entity) => _template;
}

public sealed class LaserTemplate : ITemplateProvider
{
    private Template _template = null!;

    public void OnBuild(IBuildContext context) => _template = context.Storage.Templates.Laser;

    public Template GetTemplate(Entity entity) => _template;
}

public sealed class PlaneTemplate : ITemplateProvider
{
    private Template _template = null!;

    public void OnBuild(IBuildContext context) => _template = context.Storage.Templates.Plane;

    public Template GetTemplate(Entity entity) => _template;
}

public sealed class WiresTemplate : ITemplateProvider
{
    private Template _template = null!;

    public void OnBuild(IBuildContext context) => _template = context.Storage.Templates.Wires;

    public Template GetTemplate(Entity entity) => _template;
}
