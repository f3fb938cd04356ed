using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Marks a shot.</summary>
[Ops(Set | Filters)]
public struct Projectile : IComponent;

/// <summary>Marks a unit whose shots fly in an arc, and slower than usual.</summary>
[Ops(Set)]
public struct ParabolicProjectile : IComponent;

/// <summary>The weapon of a unit, or of an ability without a tree.</summary>
public struct ProjectileWeapon : IComponent
{
    public ProjectilesSetting Setting;
    public bool LookAtTarget, RotateAsWeaponOnCreate;
    /// <summary>The seconds since the last shot that was drawn.</summary>
    public float SinceInstantiateNormalTemplateTime;
}

/// <summary>The looks of a weapon's shots, one for each phase of its tower, and the visual effect at its muzzle.</summary>
public sealed record ProjectilesSetting(IReadOnlyList<ProjectilePhase> PhaseTemplate, VfxConfig? ShotVfx = null)
{
    /// <summary>Returns the template for the next shot.</summary>
    /// <param name="phase">Counted from 0. If the phase has no entry, the first one counts.</param>
    /// <param name="sinceNormal">The seconds since the last shot that was drawn. They start again at 0 if this one is drawn, too.</param>
    public Template GetTemplate(int phase, ref float sinceNormal)
    {
        var entry = PhaseTemplate[phase < PhaseTemplate.Count ? phase : 0];
        if (sinceNormal < entry.Cooldown) return entry.Empty!;
        sinceNormal = 0;
        return entry.Normal;
    }

    /// <summary>Whether shots with this template aren't drawn.</summary>
    public bool IsEmpty(Template template)
    {
        foreach (var phase in PhaseTemplate)
            if (phase.Empty == template) return true;
        return false;
    }
}

/// <summary>The looks of a weapon's shots in one phase of its tower.</summary>
/// <param name="Empty">The template of shots that aren't drawn. Null if all are.</param>
/// <param name="Cooldown">The seconds after a drawn shot during which the next ones aren't drawn.</param>
public sealed record ProjectilePhase(Template Normal, Template? Empty = null, float Cooldown = 0);

/// <summary>Request to a weapon to fire at its targets now.</summary>
[Ops(Set | Remove)]
public struct CreateProjectileRequest : IComponent { public FastList<Entity>? Targets; }

/// <summary>Marks a shot without a tree that has arrived.</summary>
[Ops(Set | Filters)]
public struct ProjectileReached : IComponent;

/// <summary>How many seconds a trap lies on the road.</summary>
[Ops(Copy)]
public struct TrapLifeTime : IComponent { public float Value; }
