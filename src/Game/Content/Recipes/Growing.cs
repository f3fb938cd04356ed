using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Steps for attacks whose damage grows with time. The ability needs a <c>MoreDamageByTime</c> and an <c>EntityCollection</c>.</summary>
public static class Growing
{
    /// <summary>Steps for a hit that set the growth back to 0 if <paramref name="about"/> is another entity than at the last hit.</summary>
    /// <param name="about">What has to stay the same, such as the target or the tower's place. It is found from the hit.</param>
    public static NodeConfig ResetIfChanged(IEntityProvider about) =>
        If(new HasNotInEntityCollection().Between(Attacker, about),
            On(Attacker, new ClearEntityCollectionANodeConfig(), new ResetMoreDamageByTimeANodeConfig()),
            new AddEntityInEntityCollectionANodeConfig { VolleyCacheEntityProvider = Attacker, TargetEntityProvider = about });
}
