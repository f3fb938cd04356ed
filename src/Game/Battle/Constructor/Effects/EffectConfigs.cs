using Corvane.Battle.Components;

namespace Corvane.Battle.Constructor.Effects;

// When each tree is performed, and on whom, stands with the component that carries it.

public sealed class ApplyDamageEffectConfig : EffectConfig<ApplyDamageEffect>;
public sealed class CreateProjectileEffectConfig : EffectConfig<CreateProjectileEffect>;
public sealed class ReachedPositionEffectConfig : EffectConfig<ReachedPositionEffect>;
public sealed class ChainCreateProjectileRequestEffectConfig : EffectConfig<ChainCreateProjectileRequestEffect>;
public sealed class ProjectileLostTargetEntityEffectConfig : EffectConfig<ProjectileLostTargetEntityEffect>;
public sealed class RetargetValidUnitProjectileEffectConfig : EffectConfig<RetargetValidUnitProjectileEffect>;
public sealed class MoveDirectionEffectConfig : EffectConfig<MoveDirectionEffect>;
public sealed class DisposeColliderEntityEffectConfig : EffectConfig<DisposeColliderEntityEffect>;

public sealed class UnitPathMovementEffectConfig : EffectConfig<UnitPathMovementEffect>;
public sealed class UnitReachTargetEffectConfig : EffectConfig<UnitReachTargetEffect>;
public sealed class UnitZeroHealthEffectConfig : EffectConfig<UnitZeroHealthEffect>;
public sealed class UnitKilledEffectConfig : EffectConfig<UnitKilledEffect>;
public sealed class ChangedHealthEffectConfig : EffectConfig<ChangedHealthEffect>;
public sealed class ApplyMutactusCurseEffectConfig : EffectConfig<ApplyMutactusCurseEffect>;
public sealed class MutactusExplosionCurseEffectConfig : EffectConfig<MutactusExplosionCurseEffect>;

public sealed class PreInstallTowerEffectConfig : EffectConfig<PreInstallTowerEffect>;
public sealed class PostInstalledTowerEffectConfig : EffectConfig<PostInstalledTowerEffect>;
public sealed class PerformAbilityEffectConfig : EffectConfig<PerformAbilityEffect>;
public sealed class ModificationAttackTimeEffectConfig : EffectConfig<ModificationAttackTimeEffect>;
public sealed class StartTowerSkillEffectConfig : EffectConfig<StartTowerSkillEffect>;
public sealed class StopTowerSkillEffectConfig : EffectConfig<StopTowerSkillEffect>;
public sealed class TowerClickEffectConfig : EffectConfig<TowerClickEffect>;
public sealed class TowerLookAtEffectConfig : EffectConfig<TowerLookAtEffect>;
public sealed class MarkTowersForMergeTowerEffectConfig : EffectConfig<MarkTowersForMergeTowerEffect>;
public sealed class ThrowDraggingTowerEffectConfig : EffectConfig<ThrowDraggingTowerEffect>;
public sealed class ReceiveNonDraggingTowerEffectConfig : EffectConfig<ReceiveNonDraggingTowerEffect>;
public sealed class MergedDragTowerEffectConfig : EffectConfig<MergedDragTowerEffect>;
public sealed class MergedReceiveTowerEffectConfig : EffectConfig<MergedReceiveTowerEffect>;
public sealed class RemoveTowerEventEffectConfig : EffectConfig<RemoveTowerEventEffect>;
public sealed class UpgradedTowerEffectConfig : TeamEffectConfig<UpgradedTowerEffect>;
public sealed class UpgradedTowerTypeEffectConfig : TeamEffectConfig<UpgradedTowerTypeEffect>;
public sealed class UpdateStatsEventEffectConfig : TeamEffectConfig<UpdateStatsEventEffect>;

public sealed class AddedNeighbourEffectConfig : EffectConfig<AddedNeighbourEffect>;
public sealed class RemovedNeighbourEffectConfig : EffectConfig<RemovedNeighbourEffect>;
public sealed class AddedAsNeighbourEffectConfig : EffectConfig<AddedAsNeighbourEffect>;
public sealed class RemovedAsNeighbourEffectConfig : EffectConfig<RemovedAsNeighbourEffect>;
public sealed class PreClearNeighbourEffectConfig : EffectConfig<PreClearNeighbourEffect>;

public sealed class InitializeEffectConfig : EffectConfig<InitializeEffect>;
public sealed class StartHeroSkillEffectConfig : EffectConfig<StartHeroSkillEffect>;
public sealed class StopHeroSkillEffectConfig : EffectConfig<StopHeroSkillEffect>;
public sealed class FirstHeroSkillAbilityEffectConfig : EffectConfig<FirstHeroSkillAbilityEffect>;
public sealed class SecondHeroSkillAbilityEffectConfig : EffectConfig<SecondHeroSkillAbilityEffect>;

public sealed class ClearEntityEffectConfig : EffectConfig<ClearEntityEffect>;
public sealed class BeforeClearEntityTimerEffectConfig : EffectConfig<BeforeClearEntityTimerEffect>;
public sealed class FragEventEffectConfig : TeamEffectConfig<FragEventEffect>;
public sealed class NextWaveEventEffectConfig : EffectConfig<NextWaveEventEffect>;
public sealed class EndBossPhaseEventEffectConfig : EffectConfig<EndBossPhaseEventEffect>;
public sealed class TowerButtonClickEventEffectConfig : EffectConfig<TowerButtonClickEventEffect>;
public sealed class UpdateUpgradeButtonTowerEffectConfig : EffectConfig<UpdateUpgradeButtonTowerEffect>;

public sealed class AnnihilatorChangePhaseEffectConfig : EffectConfig<AnnihilatorChangePhaseEffect>;
public sealed class HockeyChangePhaseEffectConfig : EffectConfig<HockeyChangePhaseEffect>;
public sealed class PriestChangePhaseEffectConfig : EffectConfig<PriestChangePhaseEffect>;
public sealed class BoyTalentChangedFlagEffectConfig : EffectConfig<BoyTalentChangedFlagEffect>;
public sealed class CopTalentRegisterEffectConfig : EffectConfig<CopTalentRegisterEffect>;
public sealed class CosplayerImitationEffectConfig : EffectConfig<CosplayerImitationEffect>;
public sealed class CosplayerInitializeImitationTowerEffectConfig : EffectConfig<CosplayerInitializeImitationTowerEffect>;
public sealed class InspirationEffectConfig : EffectConfig<InspirationEffect>;
public sealed class PowerStoneTalentRegisterEffectConfig : EffectConfig<PowerStoneTalentRegisterEffect>;
public sealed class PsyhoTalentOverloadRequestEffectConfig : EffectConfig<PsyhoTalentOverloadRequestEffect>;
public sealed class PsyhoUpdateStatsEventEffectConfig : TeamEffectConfig<PsyhoUpdateStatsEventEffect>;
public sealed class ThiefSafeEventEffectConfig : TeamEffectConfig<ThiefSafeEventEffect>;
public sealed class ThiefTalentSafeEffectConfig : TeamEffectConfig<ThiefTalentSafeEffect>;
