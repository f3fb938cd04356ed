using Corvane.Ecs;
using Corvane.Services.Sound;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>An entity of its own that lets a sound be heard once.</summary>
public struct PlaySoundRequest : IComponent
{
    public ESound Sound;

    /// <summary>Of the tower that a merge has made: it picks the note.</summary>
    public int Tier;
}

/// <summary>What is heard when a shot, or the hit that it has made, does damage. Without it the blow sounds like any other.</summary>
[Ops(Set | Copy)]
public struct HitVoice : IComponent { public ESound Sound; }

/// <summary>What is heard whenever the ability is used, so many seconds later.</summary>
public struct SoundOnAbility : IComponent
{
    public ESound Sound;
    public float Delay;
}

/// <summary>Such a sound that is still to come.</summary>
public struct SoundOnAbilityProcess : IComponent
{
    public ESound Sound;
    public float TimeLeft;
}

/// <summary>An entity of its own that lets a group's music be heard instead of the others'.</summary>
public struct PlayMusicRequest : IComponent
{
    public ESound Music;
    public ESoundGroup Group;
}
