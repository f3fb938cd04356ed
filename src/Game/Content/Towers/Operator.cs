using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Dispatcher: a tower that calls a rocket when another tower is dropped on it and merges with it. The rocket falls on the first enemy, or waits some
/// seconds for one.
/// </summary>
public sealed class Operator : TowerContent
{
    /// <summary>
    /// The seconds until the rocket comes, how long it then waits for an enemy, how often it looks for one,
    /// and the radius of its explosion in board units.
    /// </summary>
    private const float Delay = 0.8f, Patience = 10, SearchInterval = 0.1f, Radius = 0.8f;

    public override int TowerId => TowerIds.Operator;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities = [Attacks.Shooting(Targets.First, Shot.Of(tower)).With(new OperatorAbility())],
        TowerInstallPacks = [new MergedReceiveTowerEffectConfig(On(new FirstAbilityListEntityProvider(), CallRocket(tower)))],
    };

    /// <summary>
    /// Steps for an ability that call a rocket with the damage of the next tier. The call is an entity of
    /// its own, since the tower ends with the merge.
    /// </summary>
    private static NodeConfig CallRocket(TowerConfig tower) => new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
        Copy<InTeam>(),
        Copy<AbilityLink>(),
        Copy<NsSourceDamageLink>(),
        Copy<TowerTypeId>(),
        Copy<OperatorAbility>(),
        new SetDamageValueANodeConfig { PhysicalProvider = new NextTierDamage { Tower = tower }.Of(Source.Then(Entities.Tower)), ElementalProvider = Value(0) },
        new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(Delay + Patience) },
        After(Value(Delay), new SafeTag(), Every(Value(SearchInterval), new DefaultDelayEffectData(), IfThereIs(Targets.First,
            new SetNewDelayEffectsANodeConfig(),
            // When the rocket lands, it reads its critical chance from the call, which has to exist until then.
            new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(Patience) },
            HeroSkills.Drop("rocket", new ByEntityPosition { EntityProvider = Source.Then(Targets.First) },
                Looks.ShowHere(VfxIds.BigExplosion),
                Hits.HitWithin(Value(Radius), Damage))))));

    /// <summary>The steps of each hit by the rocket. Unlike those of shots, they leave out the buffs of the tower.</summary>
    private static NodeConfig[] Damage =>
    [
        new PrepareUsualDamageANodeConfig { TryUpdateDamageValue = false },
        new PrepareMetalmanDamageBuffANodeConfig(),
        new AdditiveCritChanceModificatorANodeConfig { FloatValueProvider = new OperatorRocketCritProvider().Of(Source.Then(Source)) },
        new ProcOperatorRocketCriticalDamageANodeConfig(),
        new RememberHitANodeConfig(),
        new ApplyDamageANodeConfig(),
    ];

    /// <summary>The damage of the rocket, at the tier above that of the tower.</summary>
    private sealed class NextTierDamage : IFloatValueProvider
    {
        public required TowerConfig Tower { get; init; }

        public float GetValue(Entity entity) => Tower.CalculateAttributesForKey(
            "OperatorDamage", entity.Get<TowerLevel>().Level, entity.Get<TowerTier>().Tier + 1, entity.Get<TowerUpgradeLevel>().Level);
    }
}
