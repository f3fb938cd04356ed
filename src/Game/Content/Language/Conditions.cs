using Corvane.Battle.Constructor;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Content.Language;

/// <summary>Conditions for the steps of trees. Join them with &amp;, | and !, or compare values with &lt; and &gt;.</summary>
public static class Conditions
{
    /// <summary>Whether the battle is co-op. The other side is a partner then, so abilities must help it instead of harming it.</summary>
    public static IPredictorEntity IsCoop => new IsBattleTypeEquals { BattleMode = EBattleMode.Coop };

    /// <summary>Whether the unit is a boss. Only units can be asked.</summary>
    public static IPredictorEntity IsBoss => new UnitTypePredictor { Types = [EUnitType.BOSS] };

    public static IPredictorEntity Has<T>() where T : struct, IComponent => new HasComponent<T>();

    /// <summary>
    /// Whether the attack that the ability is making is its n-th, 2n-th and so on. The ability needs an <c>AutoAttackCounter</c>. Ask before
    /// the shot flies: when it arrives, the next attack may have begun.
    /// </summary>
    public static IPredictorEntity IsEveryNthAttack(int n) => (new AutoAttackCounterProvider() % n).Is(n - 1);

    /// <param name="share">0 is never, 1 is always.</param>
    public static IPredictorEntity Chance(IFloatValueProvider share) => new RandomPredictor { FloatValueProvider = share };

    /// <summary>The condition, asked about another entity. If there is none, the current one is asked.</summary>
    public static IPredictorEntity Of(this IPredictorEntity condition, IEntityProvider entity) =>
        new CompositePredictorEntity { PredictorEntity = condition, SelfEntityProvider = entity };

    /// <summary>The condition with its two entities swapped, so that a selector asks it about each candidate.</summary>
    public static IPredictorEntity OfOther(this IPredictorEntity condition) => new SwapPredictorEntity { PredictorEntity = condition };

    /// <summary>The condition, asked about two entities. Both are found from the current one.</summary>
    public static IPredictorEntity Between(this IPredictorEntity condition, IEntityProvider entity, IEntityProvider other) =>
        new SetOtherContextPredictorEntity { PullOtherEntityProvider = other, PredictorEntity = condition.Of(entity) };

    /// <summary>Whether two entities lead to the same third one: <c>Same(Target)</c> holds if they have the same target.</summary>
    public static IPredictorEntity Same(IEntityProvider entity) => new CompositePredictorEntity
    {
        PredictorEntity = new EqualsTwoEntities(),
        SelfEntityProvider = entity,
        OtherEntityProvider = entity,
    };

    extension(IPredictorEntity)
    {
        public static IPredictorEntity operator !(IPredictorEntity condition) => new InvertPredictorEntity { PredictorEntity = condition };

        public static IPredictorEntity operator &(IPredictorEntity left, IPredictorEntity right) =>
            new Comparator { LeftLeaf = left, LogicType = ELogicType.And, RightLeaf = right };

        public static IPredictorEntity operator |(IPredictorEntity left, IPredictorEntity right) =>
            new Comparator { LeftLeaf = left, LogicType = ELogicType.Or, RightLeaf = right };
    }
}
