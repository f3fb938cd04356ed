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

/// <summary>Each merge calls a rocket down on the first enemy. Without one it waits for a while.</summary>
public sealed class Operator : TowerContent
{
    private const float Delay = 0.8f, Patience = 10, Glance = 0.1f, Radius = 0.8f;

    public override int TowerId => TowerIds.Operator;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities = [Attacks.Shooting(Targets.First, Shot.Of(tower)).With(new OperatorAbility())],
        TowerInstallPacks = [new MergedReceiveTowerEffectConfig(On(new FirstAbilityListEntityProvider(), CallRocket(tower)))],
    };

    /// <summary>For the ability. The call outlives the tower, and the rocket has the strength of the next tier.</summary>
    private static NodeConfig CallRocket(TowerConfig tower) => new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
        Copy<InTeam>(),
        Copy<AbilityLink>(),
        Copy<NsSourceDamageLink>(),
        Copy<TowerTypeId>(),
        Copy<OperatorAbility>(),
        new SetDamageValueANodeConfig { PhysicalProvider = new NextTierDamage { Tower = tower }.Of(Source.Then(Entities.Tower)), ElementalProvider = Value(0) },
        new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(Delay + Patience) },
        After(Value(Delay), new SafeTag(), Every(Value(Glance), new DefaultDelayEffectData(), IfThereIs(Targets.First,
            new SetNewDelayEffectsANodeConfig(),
            // The rocket asks the call for its strength when it lands.
            new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(Patience) },
            HeroSkills.Drop("rocket", new ByEntityPosition { EntityProvider = Source.Then(Targets.First) },
                Looks.ShowHere(VfxIds.BigExplosion),
                Hits.HitAroundWith(Value(Radius), Damage))))));

    private static NodeConfig[] Damage =>
    [
        new PrepareUsualDamageANodeConfig { TryUpdateDamageValue = false },
        new PrepareMetalmanDamageBuffANodeConfig(),
        new AdditiveCritChanceModificatorANodeConfig { FloatValueProvider = new OperatorRocketCritProvider().Of(Source.Then(Source)) },
        new ProcOperatorRocketCriticalDamageANodeConfig(),
        new RememberHitANodeConfig(),
        new ApplyDamageANodeConfig(),
    ];

    private sealed class NextTierDamage : IFloatValueProvider
    {
        public required TowerConfig Tower { get; init; }

        public float GetValue(Entity entity) => Tower.CalculateAttributesForKey(
            "OperatorDamage", entity.Get<TowerLevel>().Level, entity.Get<TowerTier>().Tier + 1, entity.Get<TowerUpgradeLevel>().Level);
    }
}
