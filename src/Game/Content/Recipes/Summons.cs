using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>Towers that send somebody onto the road of the other side.</summary>
public static class Summons
{
    private const float StormerSize = 112, StormerSpeed = 2.4f, StormerReach = 0.5f;

    /// <summary>Whom, and how many, the tower's row says.</summary>
    /// <param name="health">A factor on what usual units have now.</param>
    /// <param name="reward">A factor on what their death pays.</param>
    /// <param name="look">Who storms against the enemies instead, when the other side is a partner.</param>
    public static NodeConfig Send(TowerConfig tower, IFloatValueProvider health, IFloatValueProvider reward, string look) => If(IsCoop,
        HeroSkills.Run(new SummonTemplate { Picture = look, Size = StormerSize }, Value(StormerSpeed), Value(StormerReach), isReversed: true,
            DamageTree.Heroic(Value(tower.Fixed.Float("coopDamage")))))
        .Else(Repeat(Count(tower.Fixed.Int("SpawnCount")), Raise(
            Copy<InTeam>(),
            new SetMechanicSpawnRequestANodeConfig { Unit = tower.Fixed.As<string>("UnitConfig") },
            new SetMoreHealthANodeConfig { MoreHealthProvider = health.Of(Entities.Source) },
            new SetMutagenRewardMultiplierANodeConfig { MutagenRewardMultiplier = reward.Of(Entities.Source) })));
}
