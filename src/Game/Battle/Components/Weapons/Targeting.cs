using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Components;

// How abilities choose whom to attack. Most abilities with trees use selectors instead.

/// <summary>The targets of an ability, in the order in which it attacks them. The same one can be there more than once.</summary>
public struct MultiTargetEntity : IComponent
{
    public FastList<Entity> Targets;

    /// <summary>Whether all targets are gone.</summary>
    public readonly bool IsEmpty
    {
        get
        {
            foreach (var target in Targets)
                if (target.IsValid()) return false;
            return true;
        }
    }

    /// <summary>Whether any target is gone.</summary>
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

/// <summary>Lets an ability aim at the unit that is farthest along its road.</summary>
public struct FirstTarget : IComponent;

/// <summary>Lets an ability aim at a point that moves with the first unit for some seconds.</summary>
public struct FirstTargetAttachPoint : IComponent { public float LifeTime; }

/// <summary>Lets an ability aim at the first unit, or at the start of the road if there is none.</summary>
public struct FirstTargetOrSpawnMob : IComponent;

/// <summary>Lets an ability aim at several units, from the first one on. If there are too few, the first one can be hit more often.</summary>
public struct FirstMultiTarget : IComponent
{
    public int TargetsCount;
    public bool AllowRepeatsTarget;
}

/// <summary>Lets an ability aim at a random unit until that unit is gone.</summary>
public struct RandomTarget : IComponent;

/// <summary>Lets an ability aim at a random unit, and at another one after each hit.</summary>
public struct RandomTargetEachShot : IComponent;

/// <summary>Lets an ability aim at a random point of the road.</summary>
public struct RandomPointOnPath : IComponent { public Template TargetTemplate; }

/// <summary>Lets an ability aim at several random points of the road.</summary>
public struct RandomPointsOnPath : IComponent
{
    public Template TargetTemplate;
    public int CountPoints;
}
