using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Filters)]
public struct Tower : IComponent { public Transform TowerRootView; }

[Ops(Set | Copy | Has | Filters)]
public struct TowerTypeId : IComponent { public int Id; }

/// <summary>Grows by merging, 1 to 7.</summary>
[Ops(Set | Copy | Filters)]
public struct TowerTier : IComponent
{
    public int Tier;

    /// <returns>Whether there was room for a change.</returns>
    public bool TryAddTier(int tiers)
    {
        var before = Tier;
        Tier = Math.Clamp(Tier + tiers, GameConstants.MinTierTower, GameConstants.MaxTierTower);
        return Tier != before;
    }
}

[Ops(Copy | Has | Filters)]
public struct TowerPhase : IComponent { public int Phase; }

[Ops(With)]
public struct TowerCommonData : IComponent { public TowerConfig Config; }

/// <summary>Of the card, 1 to 15.</summary>
public struct TowerLevel : IComponent { public int Level; }

/// <summary>The upgrades bought with mana in this battle, 1 to 5.</summary>
public struct TowerUpgradeLevel : IComponent { public int Level; }

/// <summary>The same, on the team's entity for the type.</summary>
[Ops(Has | Filters)]
public struct UpgradeLevel : IComponent { public int Level; }

[Ops(Filters)]
public struct TowerTypeCounter : IComponent { public int Counter; }

[Ops(Filters)]
public struct TowerAnimatorLink : IComponent { public TowerAnimator Animator; }

/// <summary>Darkens the tower until the next one is dropped.</summary>
[Ops(Set)]
public struct SetTowerDarkTrigger : IComponent;

public struct ResetDarkTowersTrigger : IComponent;

public struct DarkTower : IComponent;

/// <summary>Stands on a place and goes along when towers are pushed.</summary>
[Ops(Set)]
public struct ShiftAvailableTag : IComponent;

/// <summary>The towers next to it, without the corners.</summary>
[Ops(Set | Has)]
public struct NcNeighbours : IComponent { public EntitySet? PlusNeighbours; }

/// <summary>The tower lends a buff of its own to whoever stands on the places next to it.</summary>
public struct NeighborsPlusAbility : IComponent { public List<Entity>? NeighborsPlace; }

public struct NcChangedNeighboursEvent : IComponent;

public struct NcAddedAuraTargetEntityEvent : IComponent;

public struct NcRemovedAuraTargetEntityEvent : IComponent;

public struct NcWiresComponent : IComponent, IDisposable
{
    public IWires Wires;
    public SceneObject View;

    public readonly void Dispose() => View?.Destroy();
}

/// <summary>On a tower and its abilities.</summary>
public struct TowerConfigLink : IComponent { public TowerConfig Link; }
