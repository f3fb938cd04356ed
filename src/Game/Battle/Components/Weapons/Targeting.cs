using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Components;

// Whom an ability attacks. Abilities with trees mostly choose for themselves; these are for all others.

/// <summary>The targets in the order of the attack; the same one may stand there more than once.</summary>
public struct MultiTargetEntity : IComponent
{
    public FastList<Entity> Targets;

    public readonly bool IsEmpty
    {
        get
        {
            foreach (var target in Targets)
                if (target.IsValid()) return false;
            return true;
        }
    }

    public readonly bool HasNullOrDisposed
    {
        get
        {
            foreach (var target in Targets)
                if (!target.IsValid()) return true;
            return false;
        }
    }
}

/// <summary>The unit that is farthest along its road.</summary>
public struct FirstTarget : IComponent;

/// <summary>The place of the first unit, which moves on with it for a time.</summary>
public struct FirstTargetAttachPoint : IComponent { public float LifeTime; }

/// <summary>The first unit, or the beginning of the road when there is none.</summary>
public struct FirstTargetOrSpawnMob : IComponent;

/// <summary>Several from the first one on. With too few of them the first one may be hit more often.</summary>
public struct FirstMultiTarget : IComponent
{
    public int TargetsCount;
    public bool AllowRepeatsTarget;
}

/// <summary>Any unit, as long as it lives.</summary>
public struct RandomTarget : IComponent;

/// <summary>Any unit, and another one after each hit.</summary>
public struct RandomTargetEachShot : IComponent;

/// <summary>Anywhere on the road.</summary>
public struct RandomPointOnPath : IComponent { public Template TargetTemplate; }

public struct RandomPointsOnPath : IComponent
{
    public Template TargetTemplate;
    public int CountPoints;
}
