using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Actions;
using Corvane.Battle.Constructor.Actions.TowerKinds;
using Corvane.Battle.Constructor.Actions.Views;
using Corvane.Battle.Constructor.Delays;
using Corvane.Battle.Constructor.Flow;
using Corvane.Battle.Constructor.Providers;
using Corvane.Config;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content;

/// <summary>Trees that belong to no card, but to rules of the battle and to skills that are systems of their own.</summary>
public static class CommonTrees
{
    /// <summary>Makes the entity that stands for the battle. It is performed once, on nobody.</summary>
    public static NodeConfig BattleStartFlow => new CreateEntityANodeConfig().Then(new SetGameStateANodeConfig());

    /// <summary>For a stunned unit that is cured.</summary>
    public static NodeConfig DisposeUnitStun => new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new StunDelayEffectData()] }.Then(
        new TryClearVfxEntityByConfigIdANodeConfig { VfxId = VfxIds.UnitStun });

    /// <summary>For a unit that is cured. It answers the unit if there was any poison.</summary>
    public static NodeConfig DispelUnitPoison => new TryRemoveGreenSnakePoisonANodeConfig();

    /// <summary>For the Genius's mine: everybody around it.</summary>
    public static NodeConfig GeniusMineDamage =>
        Hits.HitAroundWith(new AOERadiusFloatProvider(), DamageTree.Heroic(new DamageValueProvider { IsPhysical = false }));
}
