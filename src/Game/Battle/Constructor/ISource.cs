namespace Corvane.Battle.Constructor;

/// <summary>
/// A setting of a tree that works something out when it is asked: a value, an entity, a condition.
/// One object serves every tree built from the same configuration.
/// </summary>
public interface ISource
{
    /// <summary>Called at every build, after the sources that stand in this one's own properties.</summary>
    void OnBuild(IBuildContext context)
    {
    }
}
