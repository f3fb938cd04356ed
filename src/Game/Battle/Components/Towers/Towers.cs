using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Marks a tower. <c>TowerRootView</c> is the transform of its scene object.</summary>
[Ops(Filters)]
public struct Tower : IComponent { public Transform TowerRootView; }

/// <summary>The id of a kind of tower, as in <c>TowerIds</c>. Shots and hits of heroes have 0.</summary>
[Ops(Set | Copy | Has | Filters)]
public struct TowerTypeId : IComponent { public int Id; }

/// <summary>The tower's tier, from 1 to 7. The outcome of a merge is one tier higher than the merged towers.</summary>
[Ops(Set | Copy | Filters)]
public struct TowerTier : IComponent
{
    public int Tier;

    /// <summary>Raises or lowers the tier, as far as its limits allow.</summary>
    /// <returns>Whether the tier has changed.</returns>
    public bool TryAddTier(int tiers)
    {
        var before = Tier;
        Tier = Math.Clamp(Tier + tiers, GameConstants.MinTierTower, GameConstants.MaxTierTower);
        return Tier != before;
    }
}

/// <summary>A numbered state of the tower, such as calm or raging. What the numbers mean depends on its kind.</summary>
[Ops(Copy | Has | Filters)]
public struct TowerPhase : IComponent { public int Phase; }

/// <summary>On the entity that stands for a kind of tower: the table row of the kind.</summary>
[Ops(With)]
public struct TowerCommonData : IComponent { public TowerConfig Config; }

/// <summary>The level of the tower's card, from 1 to 15.</summary>
public struct TowerLevel : IComponent { public int Level; }

/// <summary>The upgrade level of the tower, from 1 to 5. Upgrades are bought with mana during the battle, for all towers of a kind.</summary>
public struct TowerUpgradeLevel : IComponent { public int Level; }

/// <summary>On the entity that stands for a kind of tower: its upgrade level, from 1 to 5. Kinds with a skill have none.</summary>
[Ops(Has | Filters)]
public struct UpgradeLevel : IComponent { public int Level; }

/// <summary>On the entity that stands for a kind of tower: a number to show on its button, such as the size of a pack.</summary>
[Ops(Filters)]
public struct TowerTypeCounter : IComponent { public int Counter; }

[Ops(Filters)]
public struct TowerAnimatorLink : IComponent { public TowerAnimator Animator; }

/// <summary>Request to darken the tower until the player drops the dragged tower.</summary>
[Ops(Set)]
public struct SetTowerDarkTrigger : IComponent;

/// <summary>Request to show a darkened tower as usual again.</summary>
public struct ResetDarkTowersTrigger : IComponent;

/// <summary>Marks a darkened tower.</summary>
public struct DarkTower : IComponent;

/// <summary>Marks something that stands on a place beside the tower, such as a safe. When a boss pushes the towers, it moves with them.</summary>
[Ops(Set)]
public struct ShiftAvailableTag : IComponent;

/// <summary>The towers on the four neighbouring places. Only towers that have to know their neighbours have this component.</summary>
[Ops(Set | Has)]
public struct NcNeighbours : IComponent { public EntitySet? PlusNeighbours; }

/// <summary>Lends a buff to the abilities on the four neighbouring places. The buff is another component of the same entity.</summary>
public struct NeighborsPlusAbility : IComponent { public List<Entity>? NeighborsPlace; }

/// <summary>Raised when towers have gained or lost neighbours. These towers are in its <see cref="EntityCollection"/>.</summary>
public struct NcChangedNeighboursEvent : IComponent;

/// <summary>Raised when a tower has gained a neighbour. The tower is the event's source, the neighbour its target.</summary>
public struct NcAddedAuraTargetEntityEvent : IComponent;

/// <summary>Raised when a tower has lost a neighbour. The tower is the event's source, the neighbour its target.</summary>
public struct NcRemovedAuraTargetEntityEvent : IComponent;

/// <summary>The wires that join a Psyho to its neighbours of the same kind.</summary>
public struct NcWiresComponent : IComponent, IDisposable
{
    public Wires Wires;

    public readonly void Dispose() => Wires?.Object.Destroy();
}

/// <summary>On a tower and its abilities: the table row of its kind. A Cosplayer has the row of the kind that she imitates.</summary>
public struct TowerConfigLink : IComponent { public TowerConfig Link; }
