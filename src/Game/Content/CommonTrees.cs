/*
 * Builds the step trees for the start of a battle, for ending a stun or poison on a unit, and for
 * the damage of a mine. Each read of a property creates a new tree.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content;

/// <summary>The trees that belong to no card or unit.</summary>
public sealed class CommonTrees : CommonContent
{
    public override NodeConfig BattleStartFlow => new CreateEntityANodeConfig().Then(new SetGameStateANodeConfig());

    public override NodeConfig DisposeUnitStun => new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new StunDelayEffectData()] }.Then(
        new TryClearVfxEntityByConfigIdANodeConfig { VfxId = VfxIds.UnitStun });

    public override NodeConfig DispelUnitPoison => new TryRemoveGreenSnakePoisonANodeConfig();

    /// <summary>
    /// Radius and damage come from providers instead of numbers written here, and the damage is
    /// marked as not physical.
    /// </summary>
    public override NodeConfig GeniusMineDamage =>
        Hits.HitWithin(new AOERadiusFloatProvider(), DamageTree.Heroic(new DamageValueProvider { IsPhysical = false }));
}
