using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>Units that towers send onto the road of the other side.</summary>
public static class Summons
{
    private const float StormerSize = 112, StormerSpeed = 2.4f, StormerReach = 0.5f;

    /// <summary>
    /// Steps for an ability that send units to the other side. The tower's row says which and how many. In co-op, one summon runs along the own
    /// road instead and hits the enemies there.
    /// </summary>
    /// <param name="health">A factor on the health that usual units have now.</param>
    /// <param name="reward">A factor on the mana that is paid for killing them.</param>
    /// <param name="look">The picture of the summon in co-op.</param>
    /// <param name="power">A factor on the damage of the summon in co-op. If null, it is 1.</param>
    public static NodeConfig Send(
        TowerConfig tower, IFloatValueProvider health, IFloatValueProvider reward, string look, IFloatValueProvider? power = null) => If(IsCoop,
        HeroSkills.Run(new SummonTemplate { Picture = look, Size = StormerSize }, Value(StormerSpeed), Value(StormerReach), isReversed: true,
            DamageTree.Heroic(new DamageValueProvider { IsPhysical = false }),
            // The summon itself carries the share of health that its hits take, since it may outlive its tower.
            new SetDamageValueANodeConfig
            {
                PhysicalProvider = Value(0),
                ElementalProvider = ((power ?? Value(1)) * tower.Fixed.Float("coopDamage")).Of(Entities.Source),
            }))
        .Else(Repeat(Count(tower.Fixed.Int("SpawnCount")), Raise(
            Copy<InTeam>(),
            new SetMechanicSpawnRequestANodeConfig { Unit = tower.Fixed.As<string>("UnitConfig") },
            new SetMoreHealthANodeConfig { MoreHealthProvider = health.Of(Entities.Source) },
            new SetMutagenRewardMultiplierANodeConfig { MutagenRewardMultiplier = reward.Of(Entities.Source) })));
}
