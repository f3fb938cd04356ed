namespace Corvane.Engine.Frame;

/// <summary>The moments of a frame at which <see cref="Schedule"/> can call services that are outside the scene tree.</summary>
public enum Phase
{
    /// <summary>After the updates of all behaviours. Here the battle's world is updated.</summary>
    World,

    /// <summary>After all tweens and animated behaviours.</summary>
    Animation,

    /// <summary>After all late updates. Here the battle's world cleans up.</summary>
    Late,
}
