using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>The scene object goes back to the list of its template when the entity ends.</summary>
[Ops(Remove | Copy | Filters)]
public struct PoolData : IComponent { public SceneObject SceneObject; public Template Template; }

[Ops(Set | Has)]
public struct ReturnToPoolAfterTime : IComponent { public float TimeLeft; public bool ClearEntity; }

[Ops(Copy)]
public struct TemplateComponent : IComponent { public Template Template; }
