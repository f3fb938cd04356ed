using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>On a unit: what its death pays. On a request: what is added to the team.</summary>
[Ops(Set)]
public struct ManaReward : IComponent
{
    public float Value;
    public bool IsReverseTeamRewards, IsRacketeer;
}

[Ops(Copy)]
public struct ManaRewardAdd : IComponent { public float Value; }

[Ops(Copy)]
public struct ManaRewardMultiplier : IComponent { public float Value; }

[Ops(Set)]
public struct ManaAddRequest : IComponent;

[Ops(Set)]
public struct ShowManaRewardOnUnit : IComponent;

/// <summary>So much that it is seen flying to its counter.</summary>
public struct BountyFlag : IComponent;

[Ops(Set)]
public struct SoundGetMutagenRequest : IComponent;
