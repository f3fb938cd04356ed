using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Actions;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>Towers that send somebody onto the road of the other side.</summary>
public static class Summons
{
    /// <summary>Whom, and how many, the tower's row says.</summary>
    /// <param name="health">A factor on what usual units have now.</param>
    /// <param name="reward">A factor on what their death pays.</param>
    public static NodeConfig Send(TowerConfig tower, IFloatValueProvider health, IFloatValueProvider reward) => Repeat(Count(tower.Fixed.Int("SpawnCount")), Raise(
        Copy<InTeam>(),
        new SetMechanicSpawnRequestANodeConfig { Unit = tower.Fixed.As<string>("UnitConfig") },
        new SetMoreHealthANodeConfig { MoreHealthProvider = health.Of(Entities.Source) },
        new SetMutagenRewardMultiplierANodeConfig { MutagenRewardMultiplier = reward.Of(Entities.Source) }));
}
