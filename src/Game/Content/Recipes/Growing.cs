using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Damage that grows with time. The ability needs a <c>MoreDamageByTime</c> and an <c>EntityCollection</c>.</summary>
public static class Growing
{
    /// <summary>For a hit: it begins anew with another target, on another place …</summary>
    /// <param name="about">What has to stay the same, seen from the hit.</param>
    public static NodeConfig AnewWithAnother(IEntityProvider about) =>
        If(new HasNotInEntityCollection().Between(Attacker, about),
            On(Attacker, new ClearEntityCollectionANodeConfig(), new ResetMoreDamageByTimeANodeConfig()),
            new AddEntityInEntityCollectionANodeConfig { VolleyCacheEntityProvider = Attacker, TargetEntityProvider = about });
}
