using Corvane.Battle.Constructor;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Content.Language;

/// <summary>Conditions as they read in a sentence. Join them with &amp;, | and !, and compare values with &lt; and &gt;.</summary>
public static class Conditions
{
    /// <summary>The other side is a partner. What would harm a rival has to be of use to him.</summary>
    public static IPredictorEntity IsCoop => new IsBattleTypeEquals { BattleMode = EBattleMode.Coop };

    /// <summary>For a unit.</summary>
    public static IPredictorEntity IsBoss => new UnitTypePredictor { Types = [EUnitType.BOSS] };

    public static IPredictorEntity Has<T>() where T : struct, IComponent => new HasComponent<T>();

    /// <summary>For an ability that counts its attacks, while it makes one. What flies may arrive after the next has begun.</summary>
    public static IPredictorEntity IsEveryNthAttack(int n) => (new AutoAttackCounterProvider() % n).Is(n - 1);

    /// <param name="share">0 is never, 1 is always.</param>
    public static IPredictorEntity Chance(IFloatValueProvider share) => new RandomPredictor { FloatValueProvider = share };

    /// <summary>The condition, asked about another entity.</summary>
    public static IPredictorEntity Of(this IPredictorEntity condition, IEntityProvider entity) =>
        new CompositePredictorEntity { PredictorEntity = condition, SelfEntityProvider = entity };

    /// <summary>The condition, asked about the entity under test.</summary>
    public static IPredictorEntity OfOther(this IPredictorEntity condition) => new SwapPredictorEntity { PredictorEntity = condition };

    /// <summary>The condition, asked about two entities that are found from this one.</summary>
    public static IPredictorEntity Between(this IPredictorEntity condition, IEntityProvider entity, IEntityProvider other) =>
        new SetOtherContextPredictorEntity { PullOtherEntityProvider = other, PredictorEntity = condition.Of(entity) };

    /// <summary>Both entities have the same one: the same target, the same source.</summary>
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
