using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The scene object that shows the entity, and its template. When the entity ends, the object goes back to the pool.</summary>
[Ops(Remove | Copy | Filters)]
public struct PoolData : IComponent { public SceneObject SceneObject; public Template Template; }

/// <summary>Gives the scene object back to the pool after some seconds. If <c>ClearEntity</c> is true, the entity ends then, too.</summary>
[Ops(Set | Has)]
public struct ReturnToPoolAfterTime : IComponent { public float TimeLeft; public bool ClearEntity; }

/// <summary>The template from which a tree will make the entity's scene object.</summary>
[Ops(Copy)]
public struct TemplateComponent : IComponent { public Template Template; }
