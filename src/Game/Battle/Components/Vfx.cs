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

public struct Vfx : IComponent { public string Id; public IVfxBehaviour? vfxParticlesBehaviour; }

/// <summary>The animator of a visual effect, for trees.</summary>
public struct AnimatorLink : IComponent { public Animator Animator; }

/// <summary>The same, for <see cref="SetAnimationTrigger"/>.</summary>
public struct VfxAnimatorLink : IComponent { public Animator VfxAnimator; }

/// <summary>Sets a trigger of whatever animator the entity has, once.</summary>
public struct SetAnimationTrigger : IComponent { public string Trigger; }

public struct VfxsLink : IComponent { public FastList<Entity> Vfxs; }

public struct VfxTimeout : IComponent { public Dictionary<string, float> Values; }

[Ops(Set)]
public struct AnimationEquipmentVfxRequest : IComponent;
