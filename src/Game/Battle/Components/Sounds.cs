using Corvane.Ecs;
using Corvane.Services.Sound;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Request to play a sound once. It is an entity of its own.</summary>
public struct PlaySoundRequest : IComponent
{
    public ESound Sound;

    /// <summary>Chooses the note of a sound that rises, for example with the tier of the tower that a merge has made.</summary>
    public int Tier;
}

/// <summary>The sound of the hits that a shot, trap or ability makes. Without this component they make the usual sound.</summary>
[Ops(Set | Copy)]
public struct HitVoice : IComponent { public ESound Sound; }

/// <summary>A sound that is played some seconds after each use of the ability.</summary>
public struct SoundOnAbility : IComponent
{
    public ESound Sound;
    public float Delay;
}

/// <summary>A sound of <see cref="SoundOnAbility"/> that is about to be played.</summary>
public struct SoundOnAbilityProcess : IComponent
{
    public ESound Sound;
    public float TimeLeft;
}

/// <summary>
/// Request to play a piece of music instead of the present one. If it is playing already, it goes on. The request is an entity of its own.
/// </summary>
public struct PlayMusicRequest : IComponent
{
    public ESound Music;
    public ESoundGroup Group;
}
