using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Constructor;

public sealed class ConstantTemplateProvider : ITemplateProvider
{
    public required Template Template { get; init; }

    public Template GetTemplate(Entity entity) => Template;
}

public sealed class TemplateComponentProvider : ITemplateProvider
{
    public Template GetTemplate(Entity entity) => entity.Get<TemplateComponent>().Template;
}

/// <summary>Asks another entity for the template, instead of the current one.</summary>
public sealed class CompositeTemplateProvider : ITemplateProvider
{
    public required IEntityProvider EntityProvider { get; init; }
    public required ITemplateProvider TemplateProvider { get; init; }

    public Template GetTemplate(Entity entity) => TemplateProvider.GetTemplate(EntityProvider.GetEntity(entity)!);
}

/// <summary>The template of what an ability shoots in the current phase of its tower. The entity must be the shot.</summary>
public sealed class PhaseProjectileWeaponProvider : ITemplateProvider
{
    public Template GetTemplate(Entity entity)
    {
        var ability = entity.Get<AbilityLink>().AbilityEntity;
        ref var weapon = ref ability.Get<ProjectileWeapon>();
        // The animator's phase is 0 until it has been set. The first phase counts then.
        var phase = Math.Max(ability.Get<TowerAnimatorLink>().Animator.GetPhase() - 1, 0);
        return weapon.Setting.GetTemplate(phase, ref weapon.SinceInstantiateNormalTemplateTime);
    }
}

/// <summary>Base class of templates that are looked up in <see cref="BattleTemplates"/> when the tree is built.</summary>
public abstract class BattleTemplateProvider : ITemplateProvider
{
    private Template _template = null!;

    public void OnBuild(IBuildContext context) => _template = Find(context.Storage.Templates, context);

    public Template GetTemplate(Entity entity) => _template;

    protected abstract Template Find(BattleTemplates templates, IBuildContext context);
}

public sealed class VfxTemplate : BattleTemplateProvider
{
    public required string VfxId { get; init; }

    protected override Template Find(BattleTemplates templates, IBuildContext context) => templates.Get(context.GetVfx(VfxId));
}

public sealed class ShotTemplate : BattleTemplateProvider
{
    /// <summary>The name of the shot's picture.</summary>
    public required string Shot { get; init; }

    /// <summary>The class of tower whose colour the shot's light has. If none, the light has the shot's own colour.</summary>
    public ETowerClassType Colour { get; init; }

    protected override Template Find(BattleTemplates templates, IBuildContext context) => templates.GetShot(Shot, Colour);
}

/// <summary>The template of something that stands or walks on the board, such as a trap.</summary>
public sealed class SummonTemplate : BattleTemplateProvider
{
    public required string Picture { get; init; }
    public required float Size { get; init; }

    protected override Template Find(BattleTemplates templates, IBuildContext context) => templates.GetSummon(Picture, Size);
}

public sealed class LaserTemplate : BattleTemplateProvider
{
    protected override Template Find(BattleTemplates templates, IBuildContext context) => templates.Laser;
}

public sealed class PlaneTemplate : BattleTemplateProvider
{
    protected override Template Find(BattleTemplates templates, IBuildContext context) => templates.Plane;
}

public sealed class WiresTemplate : BattleTemplateProvider
{
    protected override Template Find(BattleTemplates templates, IBuildContext context) => templates.Wires;
}
