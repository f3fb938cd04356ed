/*
 * Gives content a class to write for each hook, binding a list of steps to one component type. The
 * constructors pass the steps to EffectConfig, which keeps a single step as the root and puts
 * several into a ManyNodeConfig. On Build it prepares the sources, builds the tree into a new
 * component and then calls Fill. The type argument alone decides which component comes out, so a
 * wrong one would still compile and hang the tree on another hook.
 */
using Corvane.Battle.Components;

namespace Corvane.Battle.Constructor;

// The hooks as they are written in content. When the tree of each runs, and on which entity, is described at its component: that of an
// ApplyDamageEffectConfig is ApplyDamageEffect.

public sealed class ApplyDamageEffectConfig(params NodeConfig[] steps) : EffectConfig<ApplyDamageEffect>(steps);
/// <summary>
/// The number of steps changes what a replacement by type finds. With one step, the root has that
/// step's own type and can be swapped directly. With two, the root is a ManyNodeConfig, and the
/// search has to go on into its children.
/// </summary>
public sealed class ReachedPositionEffectConfig(params NodeConfig[] steps) : EffectConfig<ReachedPositionEffect>(steps);
/// <summary>
/// The steps may be left out, as params then gives an empty array. The root is a ManyNodeConfig
/// without children in that case, not null, so building still has a root to work with.
/// </summary>
public sealed class ChainCreateProjectileRequestEffectConfig(params NodeConfig[] steps) : EffectConfig<ChainCreateProjectileRequestEffect>(steps);
public sealed class ProjectileLostTargetEntityEffectConfig(params NodeConfig[] steps) : EffectConfig<ProjectileLostTargetEntityEffect>(steps);
public sealed class MoveDirectionEffectConfig(params NodeConfig[] steps) : EffectConfig<MoveDirectionEffect>(steps);
public sealed class LaserEffectConfig(params NodeConfig[] steps) : EffectConfig<LaserEffect>(steps);
public sealed class DisposeColliderEntityEffectConfig(params NodeConfig[] steps) : EffectConfig<DisposeColliderEntityEffect>(steps);

/// <summary>
/// There is nothing to set but the steps. The inherited Fill is empty, so the build puts only the
/// Node into the component.
/// </summary>
public sealed class UnitPathMovementEffectConfig(params NodeConfig[] steps) : EffectConfig<UnitPathMovementEffect>(steps);
public sealed class UnitReachTargetEffectConfig(params NodeConfig[] steps) : EffectConfig<UnitReachTargetEffect>(steps);
/// <summary>
/// Builds another component type than UnitKilledEffectConfig. A tree written for one of the two is
/// not carried over to the other.
/// </summary>
public sealed class UnitZeroHealthEffectConfig(params NodeConfig[] steps) : EffectConfig<UnitZeroHealthEffect>(steps);
public sealed class UnitKilledEffectConfig(params NodeConfig[] steps) : EffectConfig<UnitKilledEffect>(steps);
public sealed class ChangedHealthEffectConfig(params NodeConfig[] steps) : EffectConfig<ChangedHealthEffect>(steps);
public sealed class MutactusExplosionCurseEffectConfig(params NodeConfig[] steps) : EffectConfig<MutactusExplosionCurseEffect>(steps);

/// <summary>
/// This and PostInstalledTowerEffectConfig fill separate components, so steps needed in both places
/// have to be written in both.
/// </summary>
public sealed class PreInstallTowerEffectConfig(params NodeConfig[] steps) : EffectConfig<PreInstallTowerEffect>(steps);
public sealed class PostInstalledTowerEffectConfig(params NodeConfig[] steps) : EffectConfig<PostInstalledTowerEffect>(steps);
public sealed class PerformAbilityEffectConfig(params NodeConfig[] steps) : EffectConfig<PerformAbilityEffect>(steps);
public sealed class ModificationAttackTimeEffectConfig(params NodeConfig[] steps) : EffectConfig<ModificationAttackTimeEffect>(steps);
public sealed class StartTowerSkillEffectConfig(params NodeConfig[] steps) : EffectConfig<StartTowerSkillEffect>(steps);
public sealed class StopTowerSkillEffectConfig(params NodeConfig[] steps) : EffectConfig<StopTowerSkillEffect>(steps);
public sealed class TowerClickEffectConfig(params NodeConfig[] steps) : EffectConfig<TowerClickEffect>(steps);
public sealed class TowerLookAtEffectConfig(params NodeConfig[] steps) : EffectConfig<TowerLookAtEffect>(steps);
public sealed class MarkTowersForMergeTowerEffectConfig(params NodeConfig[] steps) : EffectConfig<MarkTowersForMergeTowerEffect>(steps);
public sealed class ThrowDraggingTowerEffectConfig(params NodeConfig[] steps) : EffectConfig<ThrowDraggingTowerEffect>(steps);
public sealed class ReceiveNonDraggingTowerEffectConfig(params NodeConfig[] steps) : EffectConfig<ReceiveNonDraggingTowerEffect>(steps);
public sealed class MergedDragTowerEffectConfig(params NodeConfig[] steps) : EffectConfig<MergedDragTowerEffect>(steps);
public sealed class MergedReceiveTowerEffectConfig(params NodeConfig[] steps) : EffectConfig<MergedReceiveTowerEffect>(steps);
public sealed class RemoveTowerEventEffectConfig(params NodeConfig[] steps) : EffectConfig<RemoveTowerEventEffect>(steps);
/// <summary>
/// Derives from TeamEffectConfig, which is possible only because the component is an ITeamEffect.
/// ListeningOnlySameTeamEvent is false unless content sets it, so by default the tree is not
/// limited to events on the carrier's own side.
/// </summary>
public sealed class UpgradedTowerEffectConfig(params NodeConfig[] steps) : TeamEffectConfig<UpgradedTowerEffect>(steps);
public sealed class UpgradedTowerTypeEffectConfig(params NodeConfig[] steps) : TeamEffectConfig<UpgradedTowerTypeEffect>(steps);
public sealed class UpdateStatsEventEffectConfig(params NodeConfig[] steps) : TeamEffectConfig<UpdateStatsEventEffect>(steps);

/// <summary>
/// Easily mixed up with AddedAsNeighbourEffectConfig, which takes the same steps but builds a
/// different component. The same holds for the two configurations for removed neighbours.
/// </summary>
public sealed class AddedNeighbourEffectConfig(params NodeConfig[] steps) : EffectConfig<AddedNeighbourEffect>(steps);
public sealed class RemovedNeighbourEffectConfig(params NodeConfig[] steps) : EffectConfig<RemovedNeighbourEffect>(steps);
public sealed class AddedAsNeighbourEffectConfig(params NodeConfig[] steps) : EffectConfig<AddedAsNeighbourEffect>(steps);
public sealed class RemovedAsNeighbourEffectConfig(params NodeConfig[] steps) : EffectConfig<RemovedAsNeighbourEffect>(steps);
public sealed class PreClearNeighbourEffectConfig(params NodeConfig[] steps) : EffectConfig<PreClearNeighbourEffect>(steps);

public sealed class InitializeEffectConfig(params NodeConfig[] steps) : EffectConfig<InitializeEffect>(steps);
public sealed class StopHeroSkillEffectConfig(params NodeConfig[] steps) : EffectConfig<StopHeroSkillEffect>(steps);
public sealed class StartHeroSkillEffectConfig(params NodeConfig[] steps) : EffectConfig<StartHeroSkillEffect>(steps);
/// <summary>
/// First and second ability have a component each, so the choice between them lies in the class
/// that content uses, not in a setting.
/// </summary>
public sealed class FirstHeroSkillAbilityEffectConfig(params NodeConfig[] steps) : EffectConfig<FirstHeroSkillAbilityEffect>(steps);
public sealed class SecondHeroSkillAbilityEffectConfig(params NodeConfig[] steps) : EffectConfig<SecondHeroSkillAbilityEffect>(steps);

public sealed class ClearEntityEffectConfig(params NodeConfig[] steps) : EffectConfig<ClearEntityEffect>(steps);
public sealed class BeforeClearEntityTimerEffectConfig(params NodeConfig[] steps) : EffectConfig<BeforeClearEntityTimerEffect>(steps);
/// <summary>
/// One of the hooks with the team switch. Content that should react to its own side alone has to
/// set ListeningOnlySameTeamEvent to true.
/// </summary>
public sealed class FragEventEffectConfig(params NodeConfig[] steps) : TeamEffectConfig<FragEventEffect>(steps);
/// <summary>
/// Sets no condition of its own. Steps that should go on only in some cases belong below a
/// ConditionNode, which passes null instead of the entity when its test fails.
/// </summary>
public sealed class AlwaysEffectConfig(params NodeConfig[] steps) : EffectConfig<AlwaysEffect>(steps);
/// <summary>
/// Has no team switch although it is named after an event, since it derives from EffectConfig
/// directly. Setting ListeningOnlySameTeamEvent on it does not compile.
/// </summary>
public sealed class NextWaveEventEffectConfig(params NodeConfig[] steps) : EffectConfig<NextWaveEventEffect>(steps);
public sealed class EndBossPhaseEventEffectConfig(params NodeConfig[] steps) : EffectConfig<EndBossPhaseEventEffect>(steps);

public sealed class AnnihilatorChangePhaseEffectConfig(params NodeConfig[] steps) : EffectConfig<AnnihilatorChangePhaseEffect>(steps);
public sealed class HockeyChangePhaseEffectConfig(params NodeConfig[] steps) : EffectConfig<HockeyChangePhaseEffect>(steps);
public sealed class PriestChangePhaseEffectConfig(params NodeConfig[] steps) : EffectConfig<PriestChangePhaseEffect>(steps);
public sealed class BoyTalentChangedFlagEffectConfig(params NodeConfig[] steps) : EffectConfig<BoyTalentChangedFlagEffect>(steps);
public sealed class CopTalentRegisterEffectConfig(params NodeConfig[] steps) : EffectConfig<CopTalentRegisterEffect>(steps);
public sealed class CosplayerImitationEffectConfig(params NodeConfig[] steps) : EffectConfig<CosplayerImitationEffect>(steps);
public sealed class InspirationEffectConfig(params NodeConfig[] steps) : EffectConfig<InspirationEffect>(steps);
public sealed class PowerStoneTalentRegisterEffectConfig(params NodeConfig[] steps) : EffectConfig<PowerStoneTalentRegisterEffect>(steps);
public sealed class PsyhoTalentOverloadRequestEffectConfig(params NodeConfig[] steps) : EffectConfig<PsyhoTalentOverloadRequestEffect>(steps);
/// <summary>
/// Separate from UpdateStatsEventEffectConfig, with its own component and its own team switch.
/// Setting the switch on one leaves the other as it was.
/// </summary>
public sealed class PsyhoUpdateStatsEventEffectConfig(params NodeConfig[] steps) : TeamEffectConfig<PsyhoUpdateStatsEventEffect>(steps);
public sealed class ThiefSafeEventEffectConfig(params NodeConfig[] steps) : TeamEffectConfig<ThiefSafeEventEffect>(steps);
public sealed class ThiefTalentSafeEffectConfig(params NodeConfig[] steps) : TeamEffectConfig<ThiefTalentSafeEffect>(steps);
