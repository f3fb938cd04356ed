namespace Corvane.Battle.Constructor;

/// <summary>Base class of steps that depend on chance.</summary>
public abstract class ChanceNodeConfig : ActionNodeConfig
{
    private Random _random = null!;

    protected override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    /// <param name="chance">0 is never, 1 is always.</param>
    protected bool ComesTrue(float chance) => _random.NextSingle() < chance;
}
