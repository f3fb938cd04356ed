/*
 * Makes whole numbers from battle components, such as counters, levels, ids and rewards, available
 * to trees. The one-line classes pass a lambda to IntReader or OptionalIntReader, which names the
 * component and picks the number; some lambdas also replace a missing collection with 0 or cast an
 * enum. TowerTierProvider has a body of its own because it adds an offset and handles a null
 * entity itself.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Whole numbers that are read from a component of a tower, its ability, a unit or an event.

public sealed class AutoAttackCounterProvider() : OptionalIntReader<AutoAttackCounter>(counter => counter.Count);

/// <summary>
/// BeeIndexPositionProvider places the newest bee by this count minus 1, so the first bee must be
/// counted as 1 to appear at the top of the circle.
/// </summary>
public sealed class BeeCountProvider() : IntReader<NcBeeKeeper>(keeper => keeper.LastBeeCount);

public sealed class BikerTalent1PuddleStunnedCountProvider() : OptionalIntReader<StunnedByBikerPuddleTalent1Count>(stuns => stuns.Count);

public sealed class BlizzardStackCountProvider() : IntReader<NcBlizzard>(blizzard => blizzard.AddStack);

public sealed class ChainLimitVisitedProvider() : IntReader<ChainLimitVisited>(chain => chain.MaxVisited);

/// <summary>
/// Only reports the count. Comparing it with the limit from ChainLimitVisitedProvider is left to
/// the tree.
/// </summary>
public sealed class ChainVisitedProvider() : IntReader<ChainVisited>(chain => chain.Count);

public sealed class ChangedTowerTierEventDeltaProvider() : OptionalIntReader<ChangedTowerTierEvent>(change => change.Delta);

public sealed class CosplayerFormTypeIdProvider() : IntReader<CosplayerImitationEffect>(form => form.CurrentTowerId);

public sealed class CreatedBuffAiProvider() : IntReader<NcAi>(ai => ai.CreatedBuff);

/// <summary>
/// A collection whose Data is null counts as 0. That case is separate from the value 1 that is
/// passed as nobody.
/// </summary>
public sealed class EntityCollectionCountProvider() : IntReader<EntityCollection>(collection => collection.Data?.Count ?? 0, nobody: 1);

public sealed class GrenadeLauncherShotsCountProvider() : IntReader<Marine_1_1_GrenadeLauncher>(launcher => launcher.ShotsCount);

public sealed class HailTowerRocketDiminishingSpawnCountProvider() : IntReader<HailTowerRocketDiminishing>(rocket => rocket.SpawnCount);

public sealed class HeroLevelProvider() : IntReader<HeroLevel>(hero => hero.Level);

/// <summary>
/// Reads the TowerPhase component, not the animator's phase by which PhaseProjectileWeaponProvider
/// chooses a template.
/// </summary>
public sealed class IntTowerPhaseProvider() : IntReader<TowerPhase>(tower => tower.Phase);

public sealed class LabMiningPerTickProvider() : IntReader<NcLab>(lab => lab.MiningPerTick);

public sealed class LastHitTowerTypeProvider() : IntReader<LastHitTowerId>(hit => hit.TowerId);

public sealed class MaxBeeCountProvider() : IntReader<NcBeeKeeper>(keeper => keeper.MaxBeeCount);

public sealed class NinjaChargeValueProvider() : IntReader<NcNinjaChargeValue>(ninja => ninja.Value);

public sealed class Object51SkillCountProvider() : IntReader<Object51SkillTag>(skill => skill.Count);

public sealed class Object51SkillValueProvider() : IntReader<Object51SkillTag>(skill => skill.Count);

public sealed class PhotographStunnedCountProvider() : OptionalIntReader<NcStunnedByPhotograph>(stuns => stuns.Count);

public sealed class PortaledCountProvider() : OptionalIntReader<NcPortaled>(portals => portals.PortaledCount);

public sealed class PowerStoneBuffChargeProvider() : IntReader<PowerStoneBuff>(buff => buff.TalentChargeCount);

public sealed class PrisonerStunnedCountProvider() : OptionalIntReader<NcStunnedByPrisoner>(stuns => stuns.Count);

public sealed class ScientistMutagenRewardProvider() : IntReader<NcScientist>(scientist => scientist.MutagenReward);

/// <summary>
/// The cast exposes the numeric value of the enum, so renumbering its members changes what trees
/// get here.
/// </summary>
public sealed class ShamanSpiritTypeProvider() : IntReader<NcShaman>(shaman => (int)shaman.SelectedSpiritType);

public sealed class ShamanStrongInspirationCountProvider() : IntReader<ShamanTalent_1_1_StrongInspirationCount>(inspiration => inspiration.Count);

public sealed class SimilarToHimselfCounterProvider() : IntReader<SimilarToHimSelfCounter>(counter => counter.BuffCounter);

/// <summary>
/// Counts the slots of the array, including empty ones. Without an array the result is 0.
/// </summary>
public sealed class TargetsEntitiesCountProvider() : IntReader<NcTargetsEntity>(targets => targets.Targets?.Length ?? 0);

public sealed class TeamId() : IntReader<InTeam>(member => member.Team.Id);

public sealed class ThiefMutagenRewardProvider() : IntReader<NcThief>(thief => thief.MutagenReward);

public sealed class TowerTypeCounterProvider() : OptionalIntReader<TowerTypeCounter>(towers => towers.Counter);

public sealed class TowerTypeIdProvider() : IntReader<TowerTypeId>(tower => tower.Id, nobody: 1);

public sealed class TowerUpgradeLevelProvider() : IntReader<TowerUpgradeLevel>(tower => tower.Level, nobody: 1);

/// <summary>
/// Reads UpgradeLevel, the component from which TowerPriceProvider takes the level for its price.
/// TowerUpgradeLevelProvider reads a different one, TowerUpgradeLevel.
/// </summary>
public sealed class UpgradeLevelProvider() : IntReader<UpgradeLevel>(type => type.Level);

/// <summary>The tower's tier, plus <see cref="AddValue"/>.</summary>
public sealed class TowerTierProvider : IIntValueProvider
{
    public int AddValue { get; init; }

    /// <summary>
    /// The brackets matter, because ?? binds more loosely than +: without them, AddValue would
    /// count only for a null entity. With AddValue = 2, a tower of tier 3 gives 5 and a null entity
    /// gives 1 + 2 = 3. The sum isn't limited to existing tiers.
    /// </summary>
    public int GetValue(Entity entity) => (entity?.Get<TowerTier>().Tier ?? 1) + AddValue;
}
