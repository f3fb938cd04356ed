using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Set | Filters)]
public struct Projectile : IComponent;

[Ops(Set)]
public struct ParabolicProjectile : IComponent;

public struct ProjectileWeapon : IComponent
{
    public ProjectilesSetting Setting;
    public bool LookAtTarget, RotateAsWeaponOnCreate;
    public float SinceInstantiateNormalTemplateTime;
}

/// <summary>What a weapon shoots in each phase of its tower, and what is seen at its muzzle.</summary>
public sealed record ProjectilesSetting(IReadOnlyList<ProjectilePhase> PhaseTemplate, VfxConfig? ShotVfx = null)
{
    /// <param name="phase">Counted from 0; one that has no entry looks like the first.</param>
    /// <param name="sinceNormal">The seconds since the last shot that did not look like the empty one.</param>
    public Template GetTemplate(int phase, ref float sinceNormal)
    {
        var entry = PhaseTemplate[phase < PhaseTemplate.Count ? phase : 0];
        if (sinceNormal < entry.Cooldown) return entry.Empty!;
        sinceNormal = 0;
        return entry.Normal;
    }

    public bool IsEmpty(Template template)
    {
        foreach (var phase in PhaseTemplate)
            if (phase.Empty == template) return true;
        return false;
    }
}

/// <param name="Cooldown">Shots that follow each other faster look like the empty one.</param>
public sealed record ProjectilePhase(Template Normal, Template? Empty = null, float Cooldown = 0);

[Ops(Set | Remove)]
public struct CreateProjectileRequest : IComponent { public FastList<Entity>? Targets; }

[Ops(Set | Filters)]
public struct ProjectileReached : IComponent;

[Ops(Copy)]
public struct TrapLifeTime : IComponent { public float Value; }
