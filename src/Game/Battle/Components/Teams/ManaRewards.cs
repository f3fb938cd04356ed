using Corvane.Config.Waves;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>An amount of mana. On a unit: what it pays when it is killed. Together with <see cref="ManaAddRequest"/>: what a team gains.</summary>
[Ops(Set)]
public struct ManaReward : IComponent
{
    public float Value;
    /// <summary>Whether the other side gets the mana, and whether a Racketeer has stolen it.</summary>
    public bool IsReverseTeamRewards, IsRacketeer;
}

/// <summary>On a unit: mana that is added to what it pays.</summary>
[Ops(Copy)]
public struct ManaRewardAdd : IComponent { public float Value; }

/// <summary>On a unit: a factor on the mana that it pays.</summary>
[Ops(Copy)]
public struct ManaRewardMultiplier : IComponent { public float Value; }

/// <summary>Request to give the <see cref="ManaReward"/> of the same entity to its team.</summary>
[Ops(Set)]
public struct ManaAddRequest : IComponent;

/// <summary>Marks a unit that shows the mana that it pays when it is killed.</summary>
[Ops(Set)]
public struct ShowManaRewardOnUnit : IComponent;

/// <summary>Marks a large gain of mana, which is shown flying to the counter.</summary>
public struct BountyFlag : IComponent { public UnitConfig Carrier; }

/// <summary>Marks a gain of mana for which the player hears a sound.</summary>
[Ops(Set)]
public struct SoundGetMutagenRequest : IComponent;
