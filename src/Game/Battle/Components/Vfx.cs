using System.Numerics;
using Corvane.Battle.View;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Set)]
public struct VfxRequest : IComponent
{
    public string Id;
    public Vector3 Position;
    public Quaternion? Rotate;
    public Entity? ToLink;
    public float? LifeTime;
    public float EmissionDisableLifeTime;
    public Transform? Parent;
    public bool IsAnchoredPosition;
}

[Ops(Set | Filters)]
public struct NcVfxRequest : IComponent { public string Id; }

public struct Vfx : IComponent { public string Id; public IVfxBehaviour? Behaviour; }

/// <summary>Lightning that flies from unit to unit, and to which of them it flies now.</summary>
public struct ChainLightning : IComponent
{
    public FastList<Entity> Points;
    public int DestinationPointsIndex;
}

/// <summary>At its end the effect lets no new particles come and lasts so much longer.</summary>
public struct VfxParticleSmoothClear : IComponent { public float EmissionDisableLifeTime; }

/// <summary>The effect shows which towers are neighbours.</summary>
public struct NeighborsVfxTag : IComponent;

/// <summary>The ability shows its neighbours, so what it shows goes whenever towers change.</summary>
public struct AsNeighborVfx : IComponent;

/// <summary>An effect on a tower that waits until the tower has come to rest.</summary>
public struct VfxAfterTowerInstallRequest : IComponent
{
    public string VfxId;
    public bool CanFollowParent;
}

/// <summary>The animator of a visual effect, for trees.</summary>
public struct AnimatorLink : IComponent { public Animator Animator; }

/// <summary>The same, for <see cref="SetAnimationTrigger"/>.</summary>
public struct VfxAnimatorLink : IComponent { public Animator VfxAnimator; }

/// <summary>Sets a trigger of whatever animator the entity has, once.</summary>
public struct SetAnimationTrigger : IComponent { public string Trigger; }

/// <summary>Show the entity on this layer of the board from now on.</summary>
public struct RenderLayerRequest : IComponent { public int Layer; }

public struct RenderLayer : IComponent
{
    public int Layer;

    /// <summary>Where its scene object belongs, for whoever shows it next.</summary>
    public int Former;
}

public struct VfxsLink : IComponent { public FastList<Entity> Vfxs; }

public struct VfxTimeout : IComponent { public Dictionary<string, float> Values; }
