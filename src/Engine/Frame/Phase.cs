namespace Corvane.Engine.Frame;

/// <summary>Where in a frame a service outside the scene tree has its turn.</summary>
public enum Phase
{
    /// <summary>After all behaviours' updates: the battle world.</summary>
    World,

    /// <summary>Tweens, animators and particles; their events are seen by the late phase.</summary>
    Animation,

    /// <summary>After everything moved: the battle world's cleanup.</summary>
    Late,
}
