namespace Corvane.Battle.Constructor;

/// <summary>Rolls the battle's dice. A chance of 1 always comes true.</summary>
public abstract class ChanceNodeConfig : ActionNodeConfig
{
    private Random _random = null!;

    protected override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    protected bool ComesTrue(float chance) => _random.NextSingle() < chance;
}
