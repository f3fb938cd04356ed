namespace Corvane.Battle.Constructor;

/// <summary>
/// A setting of a step that is worked out each time the step runs: a value, an entity or a condition. One object serves all entities, so it
/// must not remember anything about one of them.
/// </summary>
public interface ISource
{
    /// <summary>
    /// Called each time a tree with this source is built, after the sources in its own properties. Fetches what it needs from the battle,
    /// such as filters.
    /// </summary>
    void OnBuild(IBuildContext context)
    {
    }
}
