using System.Numerics;
using Corvane.Battle.View;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Request to show a visual effect. It is an entity of its own.</summary>
[Ops(Set)]
public struct VfxRequest : IComponent
{
    public string Id;
    public Vector3 Position;
    public Quaternion? Rotate;
    /// <summary>How many seconds the effect lasts. If null, its row in <c>effects.json</c> decides.</summary>
    public float? LifeTime;
    /// <summary>How many seconds the effect needs to fade at its end.</summary>
    public float EmissionDisableLifeTime;
}

/// <summary>Request of a tree to show a visual effect. Other components of the same entity say where, and what the effect follows.</summary>
[Ops(Set | Filters)]
public struct NcVfxRequest : IComponent { public string Id; }

/// <summary>Marks the entity of a visual effect that is being shown.</summary>
public struct Vfx : IComponent { public string Id; public IVfxBehaviour? Behaviour; }

/// <summary>Lightning that flies from unit to unit. <c>DestinationPointsIndex</c> tells to which of them it is flying.</summary>
public struct ChainLightning : IComponent
{
    public FastList<Entity> Points;
    public int DestinationPointsIndex;
}

/// <summary>Lets a visual effect fade: at its end it makes no new particles, and after some more seconds it is removed.</summary>
[Ops(Set)]
public struct VfxParticleSmoothClear : IComponent { public float EmissionDisableLifeTime; }

/// <summary>Marks a visual effect that shows which towers are neighbours.</summary>
public struct NeighborsVfxTag : IComponent;

/// <summary>Marks an ability that shows its neighbours. Whenever towers change, its effects with <see cref="NeighborsVfxTag"/> are removed.</summary>
public struct AsNeighborVfx : IComponent;

/// <summary>Request to show a visual effect on a tower. If the tower is new, the effect waits until it has landed on its place.</summary>
public struct VfxAfterTowerInstallRequest : IComponent
{
    public string VfxId;
    public bool CanFollowParent;
}

/// <summary>The animator of a visual effect, for trees.</summary>
public struct AnimatorLink : IComponent { public Animator Animator; }

/// <summary>The animator of a visual effect or a summon, for <see cref="SetAnimationTrigger"/>.</summary>
public struct VfxAnimatorLink : IComponent { public Animator VfxAnimator; }

/// <summary>Request to start an animation: the animator of this entity gets the trigger once.</summary>
public struct SetAnimationTrigger : IComponent { public string Trigger; }

/// <summary>Request to draw the entity on another layer of the board from now on.</summary>
public struct RenderLayerRequest : IComponent { public int Layer; }

/// <summary>The layer of the board on which the entity is drawn.</summary>
public struct RenderLayer : IComponent
{
    public int Layer;

    /// <summary>The layer that the scene object had before, and will have again when it is back in the pool.</summary>
    public int Former;
}

/// <summary>The visual effects that belong to the entity, so that trees can find and end them.</summary>
public struct VfxsLink : IComponent { public FastList<Entity> Vfxs; }

/// <summary>How many seconds have to pass until an effect can be shown on this entity again, by the id of the effect.</summary>
public struct VfxTimeout : IComponent { public Dictionary<string, float> Values; }
