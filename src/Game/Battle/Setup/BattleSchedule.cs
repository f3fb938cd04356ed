/*
 * Turns a battle mode into the sequence of system types that make up its frame, from one shared
 * table for both kinds of battle. Three small helpers build the rows, each storing a type with two
 * flags, and the row itself picks the flag that fits the mode. Filtering drops rows but never
 * moves them, so two systems keep their relative order in both modes. Only types are held here: no
 * system is created and no battle state is kept, so the table can serve one battle after another.
 * The filter is lazy and runs again each time its result is enumerated.
 */
using Corvane.Battle.Bosses;
using Corvane.Battle.Bots;
using Corvane.Battle.Buffing;
using Corvane.Battle.Effects;
using Corvane.Battle.End;
using Corvane.Battle.Equipment;
using Corvane.Battle.Factions;
using Corvane.Battle.Heroes;
using Corvane.Battle.Lessons;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Movement;
using Corvane.Battle.Online;
using Corvane.Battle.Powerups;
using Corvane.Battle.Projectiles;
using Corvane.Battle.Rewards;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.Units;
using Corvane.Battle.View;
using Corvane.Battle.View.Numbers;
using Corvane.Battle.VisualEffects;
using Corvane.Battle.Waves;
using Corvane.Battle.Weapons;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Setup;

/// <summary>
/// Lists all systems of a battle in the order in which they run. The order decides which system sees a request, an event or a changed value
/// first, so a new system gets its place here and nowhere else.
/// </summary>
public static class BattleSchedule
{
    /// <summary>A system in the schedule, and whether it runs in battles against a rival and in co-op.</summary>
    public readonly record struct Entry(Type System, bool InVersus, bool InCoop)
    {
        /// <summary>
        /// Only Coop is compared, so every other value of EBattleMode reads InVersus, and a mode
        /// added to the enum would get the versus list without any change here. For example, the
        /// row of RandomizeBossSystem is (InVersus: true, InCoop: false): Coop picks InCoop and the
        /// row is dropped, while any other mode picks InVersus and keeps it.
        /// </summary>
        public bool RunsIn(EBattleMode mode) => mode == EBattleMode.Coop ? InCoop : InVersus;
    }

    /// <summary>
    /// The mana systems show what a place decides. FragManaRewardInitializerSystem puts ManaReward,
    /// InTeam and ManaAddRequest on the kill's entity, and ManaRewardSystem, which needs these
    /// three, adds the value to Mana. It therefore stands behind the systems here that work out
    /// mana, so that their requests are there when its turn comes. Likewise, a ManaRewardAdd or
    /// ManaRewardMultiplier must be on the unit before FragManaRewardInitializerSystem runs: it
    /// matches only entities without ManaReward and sets one itself, so a kill is worked out once
    /// and a later bonus does not count. The list is built once, and a type entered twice would be
    /// returned twice.
    /// </summary>
    public static IReadOnlyList<Entry> Entries { get; } =
    [
        // First, since a system before it would never see an event.
        Always<ClearWaitFrameEventSystem>(),

        // Start-up
        Always<NsBattleFlowInitializer>(),
        Always<BattleFactionInitializer>(),
        Always<PoolInitializer>(),
        Always<TeamInitializeSystem>(),
        Always<NsPostInitializedTeamEffectSystem>(),
        Always<GameStateInitializer>(),
        Always<PlayerInitializerSystem>(),
        Always<BotInitializerSystem>(),
        Always<EquipmentInitializeSystem>(),
        Always<FakeDisconnectInitializer>(),
        Always<LeaveInitializer>(),
        Always<TiltInitializer>(),
        Always<AfkInitializer>(),
        Always<HeroSkillInitializer>(),

        // Input, clocks
        Always<NsNeighbourEffectSystem>(),
        Always<InputSystem>(),
        Always<NsDeltaTimeCacheUpdateSystem>(),
        Always<NsUpdateAttackTimeSystem>(),
        Always<NsUpdateShotAnimationCacheSystem>(),

        // Battle time, end, pause
        Always<BattleTimeSystem>(),
        Always<ProjectileCurseSystem>(),
        Always<CheckBattleEndStateSystem>(),
        Always<EndBattlePauseSystem>(),
        Always<PauseSystem>(),
        Always<TowerAnimatorPauseSystem>(),
        Always<UnitAnimatorPauseSystem>(),
        Always<PauseClearSystem>(),
        Always<PauseDisableRequestSystem>(),
        Always<HandleBattleEndStateSystem>(),

        // Timers
        Always<AbilityCooldownSystem>(),
        Always<TimeFromStartAbilitySystem>(),
        Always<MoveSpeedCurveAbilityTimerSystem>(),
        Always<SummonAbilityInitializerSystem>(),
        Always<SummonAbilitySystem>(),
        Always<VfxTimeoutTimerSystem>(),
        Always<AbilitySwitcherSystem>(),
        Always<WaitSpawnSystem>(),
        Always<ProjectileInstantiateTimeSystem>(),
        Always<HeroSkillTimeSystem>(),
        Always<EquipmentTeamVfxSystem>(),
        Always<EquipmentActivationSystem>(),
        Always<NsDelayEffectsTimeSystem>(),
        Always<NsMoveTimeSystem>(),
        Always<NcBeforeClearEntityTimeSystem>(),
        Always<NsShamanInspirationSystem>(),
        Always<NsDraggingDurationSystem>(),
        Always<NsUpdateLaserTimerSystem>(),
        Always<NsUpdateThiefTimeSystem>(),
        Always<NsPsyhoTalentOverloadRequestEffectSystem>(),

        // Teammate leave, hero skills, equipment
        Coop<CoopTeammateLeaveSystem>(),
        Always<PerformHeroSkillRequestSystem>(),
        Always<PerformGeniusRobotAbilitySystem>(),
        Always<ActivateGeniusMineSystem>(),
        Always<GeniusDroneAppearSystem>(),
        Always<GeniusDroneReachedByUnitSystem>(),
        Always<GeniusDroneRadiusEnterSystem>(),
        Always<RacketeerReturnManaSystem>(),
        Always<RacketeerCreateProjectileOnManaSpendSystem>(),
        Always<EquipmentModificationsUpdateSystem>(),

        // Attack triggers and target search
        Always<NsPerformAbilitySystem>(),
        Always<AttackTriggerSystem>(),
        Always<CopyAttackTriggerOnAnotherAbilitySystem>(),
        Always<InitializerAttackStartAnimTriggerSystem>(),
        Always<IncrementAutoAttackCountSystem>(),
        Always<FindRandomTargetSystem>(),
        Always<FindRandomTargetEachShotSystem>(),
        Always<FindRandomPointOnPathTargetSystem>(),
        Always<FindRandomPointsOnPathTargetSystem>(),
        Always<FindFirstTargetSystem>(),
        Always<FindFirstTargetAttachPointSystem>(),
        Always<FindFirstTargetOrSpawnUnitSystem>(),
        Always<FindFirstMultiTargetSystem>(),

        // Stun and heal, unit spawning, new projectiles, path start
        Always<StunEffectSystem>(),
        Always<RemoveDebuffsAbilitySystem>(),
        Always<UnstoppableZombiesPowerupSystem>(),
        Always<DispelEntitySystem>(),
        Always<HealAbilitySystem>(),
        Versus<RandomizeBossSystem>(),
        Versus<PVPUnitSpawnScheduleSystem>(),
        Versus<PVPUnitSpawningSystem>(),
        Versus<PreFightBossPhaseSystem>(),
        Always<MutagenTransporterUnitInitializeSystem>(),
        Always<UnitSpawnDelayTimeSystem>(),
        Always<NsNextWaveEventEffectSystem>(),
        Always<CreateSoulTrailSystem>(),
        Always<HealthFromSummonerInitializerSystem>(),
        Versus<PVPHealthInitializerSystem>(),
        Always<UnitArmorInitializeSystem>(),
        Always<ManaRewardInitializerSystem>(),
        Always<DirtyTrickFactionModificationSystem>(),
        Always<NsChainCreateProjectileRequestEffectSystem>(),
        Always<ProjectileRequestWaiterSystem>(),
        Always<MultiProjectileRequestWaiterSystem>(),
        Always<ProjectileRequestWithAnimatorSystem>(),
        Always<ProjectileRequestWithoutAnimatorSystem>(),
        Always<ProjectileWeaponSystem>(),
        Always<MultiProjectileDelayInitializeSystem>(),
        Always<CreateProjectileSystem>(),
        Always<ProjectileInitializeSystem>(),
        Always<PVPWaveTimerSystem>(),
        Always<InitPathMovementSystem>(),
        Always<NsProjectileLostTargetEntityEffectSystem>(),

        // Hints and the bot
        Always<AfkSystem>(),
        Always<BotSetDecisionSystem>(),
        Always<BotDecisionWithTimeSystem>(),
        Always<BotDecisionWithUnitClosenessSystem>(),
        Always<PowerfulBotSystem>(),
        Always<BaseHeroLogicSystem>(),
        Always<BotHeroSkillTimeDelaySystem>(),
        Always<BotDecisionCooldownSystem>(),

        // Dragging and merging
        Always<StartDragTowerSystem>(),
        Always<DragRenderLayerSystem>(),
        Always<EndDragTowerSystem>(),
        Always<NsTowerClickSystem>(),
        Always<NsDropDraggingTowerSystem>(),
        Always<MutationFactionModificationSystem>(),
        Always<WildGrowthPowerupSystem>(),
        Always<FailurePowerupSystem>(),
        Always<NsMergedDragTowerEffectSystem>(),
        Always<NsMergedReceiveTowerEffectSystem>(),
        Always<NsEmitMergeTowerGameEventSystem>(),
        Always<NsUpdateChemicalProtectorSystem>(),

        // Buying, installing and removing towers
        Always<ChoosePlaceForBoughtTowerSystem>(),
        Always<SelectDirectionShiftTowerSystem>(),
        Always<SumoAbilitySystem>(),
        Always<CurseDowngradeTierTowerAbilitySystem>(),
        Always<ApplyDowngradeTierTowersAbilitySystem>(),
        Always<ChangeAllTowerTypeAbilitySystem>(),
        Always<ChosenTowerPlaceForDestroySystem>(),
        Always<RemoveTowerRequestSystem>(),
        Always<RemoveTowerSystem>(),
        Always<NsRemoveTowerEventSystem>(),
        Always<NsRandomInstallTowerSystem>(),
        Always<NsPreInstallTowerEffectSystem>(),
        Always<NsTutorialPreInstallTowerSystem>(),
        Always<InstallTowerSystem>(),
        Always<InstalledTowerEventSystem>(),
        Always<NsPostInstallTowerEffectSystem>(),
        Always<UpdateAbilitiesAttributesSystem>(),
        Always<AccurateEyeFactionModificationSystem>(),
        Always<AgileFighterFactionModificationSystem>(),

        // Neighbours, auras, talents, DNA
        Always<NeighborsDisposeAffectSystem>(),
        Always<NeighborsInitializerSystem>(),
        Always<NeighborsAffectSpeedAttackSystem>(),
        Always<NeighboursAffectCritSystem>(),
        Always<ArrowDirectionSystem>(),
        Always<ShiftTowerSystem>(),
        Always<SumoDowngradeTowersSystem>(),
        Always<FreezeTowersAbilitySystem>(),
        Always<FreezeTowerDelaySystem>(),
        Always<UnfreezeWithTimeSystem>(),
        Always<UnfreezeTowerByRequestSystem>(),
        Always<ThundererTierUpdaterSystem>(),
        Always<DestroyTowerAbilitySystem>(),
        Always<VfxNeighborsDisposerSystem>(),
        Always<BossRemoveTowerEventManaRewardSystem>(),
        Always<PromotionFactionModificationSystem>(),
        Always<BusinessTripsFactionModificationSystem>(),
        Always<TelepathAbilitySystem>(),
        Always<MegaphoneAbilitySystem>(),
        Always<SportsZombiesPowerupSystem>(),
        Always<NsUpdateNeighboursSystem>(),
        Always<NsChangedNeighboursEffectSystem>(),
        Always<NsCosplayerImitationRequestSystem>(),
        Always<NsPowerStoneTalentRegisterEffectSystem>(),
        Always<NsCopTalentRegisterEffectSystem>(),
        Always<NsThiefCreateSafeRequestSystem>(),
        Always<NsThiefTalentSafeEffectSystem>(),
        Always<NsDnaAddBuffsSystem>(),

        // Abilities of units and bosses, movement, flight, arrival
        Always<MaxUnitPassedDistanceSystem>(),
        Always<ProcessBossAbilitySystem>(),
        Always<ProcessBossAbilityWithDelayCastingSystem>(),
        Always<InitializerSmoothMoveCastingSystem>(),
        Always<SmoothMoveCastingSystem>(),
        Always<ApplierSmoothMoveSpeedSystem>(),
        Always<ApplierMoveSpeedAbilityCurveSystem>(),
        Always<MoveSystem>(),
        Always<NsInitializeMoveParabolicEffectSystem>(),
        Always<NsInitializeMoveRotationEffectSystem>(),
        Always<NsMoveToMoveDestinationSystem>(),
        Always<NsMoveDirectionEffectSystem>(),
        Always<NsMoveToTargetEntitySystem>(),
        Always<NsRememberLastPositionTargetEntitySystem>(),
        Always<NsRotationZEffectSystem>(),
        Always<NsMoveRotationSystem>(),
        Always<CalculateNormalizedPassedDistanceSystem>(),
        Always<TowerDistanceCollisionSystem>(),
        Always<UnitDistanceCollisionSystem>(),
        Always<NsUnitPathMovementEffectSystem>(),
        Always<ProjectileUpdateMoveDestinationSystem>(),
        Always<MoveDraggableEntitySystem>(),
        Always<AttachPositionUpdateSystem>(),
        Always<ProjectileReachedTargetSystem>(),
        Always<ProjectileVfxMissSystem>(),
        Always<UpdateTransformPositionSystem>(),
        Always<UpdateTransformChildPositionSystem>(),
        Always<ProjectileNormalizedMoveDataSystem>(),
        Always<ProjectileYMovementSystem>(),
        Always<ProjectileRotateWithNormalizedMoveTimeSystem>(),
        Always<ProjectileRotateAlongMoveSystem>(),
        Always<ChangeWaypointSystem>(),
        Always<NsUnitReachTargetSystem>(),
        Always<ChangeMoveDestinationWithRobotObstacleSystem>(),
        Always<IncreaseAngularSpeedSystem>(),
        Always<ProjectileRetargetSystem>(),
        Always<NsProjectileReachedSystem>(),

        // Reach events, chains, damage, kills
        Always<NsColliderEffectSystem>(),
        Always<RadiusActivationByUnitSystem>(),
        Always<ReachedByUnitSystem>(),
        Always<NsThiefSafeEventEffectSystem>(),
        Always<NsBoyTalentUpdateTimeComponentSystem>(),
        Always<NsBoyTalentUpdateFlagValueSystem>(),
        Always<NsBoyTalentChangedFlagEffectSystem>(),
        Always<SoundOnAbilityTriggerSystem>(),
        Always<SoundOnAbilityProcessSystem>(),
        Always<CopyHitListOnAnotherAbilitySystem>(),
        Always<FillingTargetChainDamageSystem>(),
        Always<FillingTargetThundererSystem>(),
        Always<AllTogetherUnitCountSystem>(),
        Always<AllTogetherVfxSystem>(),
        Always<WeaknessPowerupSystem>(),
        Always<CheckPlayerHpSystem>(),
        Always<PlayerMultiplyDamageSystem>(),
        Always<NsApplyDamageEffectSystem>(),
        Always<ApplyHealSystem>(),
        Always<UnitReachedTargetClearHpSystem>(),
        Always<NsFragEventSystem>(),
        Always<NsFragEventEffectSystem>(),
        Always<UppingFactionModificationSystem>(),
        Always<FragGameEventsSystem>(),
        Always<NsDnaMoreDamageAfterKillSystem>(),
        Always<BurstOfManaPowerupSystem>(),
        Always<MoreExpensivePowerupSystem>(),
        Always<LazinessPowerupSystem>(),
        Always<LazinessEffectSystem>(),
        Always<TaxPowerupSystem>(),
        Always<ManaEmissionPowerupSystem>(),
        Always<DepositPowerupSystem>(),
        Always<GuidancePowerupSystem>(),
        Always<SummonOnDeathAbilitySystem>(),
        Always<PerformSlimeAbilityOnDeathSystem>(),
        Always<PerformZombieVirusAbilityOnDeathSystem>(),
        Always<SlimeAbilitySystem>(),
        Always<SlimeEffectSystem>(),
        Always<IrradiatedAbilitySystem>(),
        Always<IrradiatedEffectSystem>(),
        Always<ZombieVirusAbilitySystem>(),
        Always<ZombieVirusEffectSystem>(),
        Always<UnteachablesPowerupSystem>(),

        // Upgrades, effects, lasers
        Always<TowerUpgradeLevelSystem>(),
        Always<NsUpgradedTowerEffectSystem>(),
        Always<NsUpgradedTowerTypeEffectSystem>(),
        Always<VfxAfterTowerInstallSystem>(),
        Always<DowngradeTierTowersVfxSystem>(),
        Always<HitVfxLightningRequestCreatorSystem>(),
        Always<HitVfxThundererRequestCreatorSystem>(),
        Always<HitVfxChainLightningSystem>(),
        Always<ChainLightningVfxMoveTargetSystem>(),
        Always<HitVfxProjectileRequestCreatorSystem>(),
        Always<VfxProcessRequestSystem>(),
        Always<NsVfxRequestSystem>(),
        Always<VfxReachProjectileTemplateSystem>(),
        Always<MeteorRequestSystem>(),
        Always<VfxOnEmptyTargetProjectileSystem>(),
        Always<GeniusTowerEffectSystem>(),
        Always<NsCreateReaperVfxSystem>(),
        Always<NsLaserEffectSystem>(),
        Always<NsUpdateLaserPointsSystem>(),
        Always<TowerDowngradeLevelSystem>(),

        // Hero skills, animation, phases
        Always<NsTowerPlaceEffectsSystem>(),
        Always<NsHeroAbilityInitializeEffectSystem>(),
        Always<NsHeroSkillCooldownSystem>(),
        Always<NsStartHeroSkillEffectSystem>(),
        Always<NsHeroAbilityPerformEffectsSystem>(),
        Always<NsStopHeroSkillEffectSystem>(),
        Always<AbilityProtectionTimerSystem>(),
        Always<AbilityProtectionSystem>(),
        Always<NsTowerLookAtSystem>(),
        Always<NsToLookAtSystem>(),
        Always<SumoAnimationProcessSystem>(),
        Always<ClearSumoAnimationProcessSystem>(),
        Always<UnitAnimationSystem>(),
        Always<MovingUnitAnimatorSystem>(),
        Always<VfxAnimationSystem>(),
        Always<TowerAnimationSystem>(),
        Always<GeniusRobotAnimationSystem>(),
        Always<NsHockeyPhaseEffectSystem>(),
        Always<NsAnnihilatorPhaseEffectSystem>(),
        Always<NsPriestPhaseEffectSystem>(),
        Always<NsUpdateStatsEventEffectSystem>(),
        Always<NsPsyhoUpdateStatsEventEffectSystem>(),
        Always<NsUpdateMobAnimatorSystem>(),
        Always<SetDarkTowersSystem>(),
        Always<ResetDarkTowersSystem>(),
        Always<RenderLayerRequestSystem>(),
        Always<FragMutagenTransporterInitializerSystem>(),

        // Mana rewards, texts and the HUD
        Always<FragManaRewardInitializerSystem>(),
        Always<RacketeerStealManaAbilitySystem>(),
        Always<CommissionsFactionModificationSystem>(),
        Always<ManaRewardSystem>(),
        Versus<BossHpGrowerTextInitializerSystem>(),
        Always<BossHpGrowerTextUpdaterSystem>(),
        Always<NsHealthChangeEventMergeSystem>(),
        Always<HealthChangedTmpUiSystem>(),
        Always<TiltOneTimeCheckSystem>(),
        Always<TeamDamageEffectSystem>(),
        Always<TmpGameWorldManaSystem>(),
        Always<SoundGetMutagenSystem>(),
        Always<ManaChangeEventSystem>(),
        Always<HeroSkillUiSystem>(),
        Always<SkillBlockTimeSystem>(),
        Always<StartTowerSkillEffectSystem>(),
        Always<StopTowerSkillEffectSystem>(),
        Always<NsUpdateShamanProgressSystem>(),

        // Simulated online, sound, music
        Always<BadInternetSystem>(),
        Always<FakeDisconnectSystem>(),
        Always<TiltEachTimeCheckSystem>(),
        Always<ApplyLeaveApprovedSystem>(),
        Always<SoundPlayingSystem>(),
        Always<MusicPlayingSystem>(),

        // Death, spawn requests, returns to the pool
        Always<ZombieKongDieSystem>(),
        Always<UnitDeathProcessSystem>(),
        Always<MarkClearZeroHealthEntity>(),
        Versus<PVPSpawnOnUnitDieSystem>(),
        Versus<PVPSpawnOpponentUnitOnUnitDieSystem>(),
        Always<SpawnUnitRequestSystem>(),
        Always<MarkClearEmptyTargetProjectilesSystem>(),
        Always<VfxAnimatorPreClearSystem>(),
        Always<NsMutactusExplosionEffectSystem>(),
        Always<NsChangeHealthValueSystem>(),
        Always<NsUnitKilledEffectSystem>(),
        Always<NsZeroHealthSystem>(),
        Always<NsModificationAttackTimeEffectSystem>(),
        Always<TowerDamageStatisticSystem>(),
        Always<DpsMeterSystem>(),
        Always<FinishRobotEffectSystem>(),
        Always<ReturnToPoolAfterTimeSystem>(),
        Always<RacketeerStealManaEffectFinishSystem>(),

        // Wave drivers and powerups
        Versus<PVPWaveInitializerSystem>(),
        Coop<COOPNextWaveSystem>(),
        Coop<COOPWaveInitSystem>(),
        Coop<COOPWaveUnitSpawnSystem>(),
        Coop<SluggishZombiesPowerupSystem>(),
        Coop<ClearPowerupsSystem>(),
        Coop<PickPowerupsSystem>(),
        Coop<InitializePowerupsSystem>(),
        Always<EarlyBattleProfileTrackerSystem>(),
        Coop<MakeCommonUnitsForTwoPlayersSystem>(),

        // Clearing at the end of the frame
        Always<NsEndBossPhaseEventEffectSystem>(),
        Always<NsAlwaysEffectSystem>(),
        Always<NsClearNeighboursSystem>(),
        Always<ClearDelayBeforeBotCanUseTowerSystem>(),
        Always<ClearEntityAsTargetSystem>(),
        Always<NsResetAttackTimeSystem>(),
        Always<ClearFastListSystem>(),
        Always<ClearBuffsWithTimerSystem>(),
        Always<ClearUpdateStatsEventSystem>(),
        Always<ClearRandomEachShotSystem>(),
        Always<ClearHitListSystem>(),
        Always<ClearAbilityTargetSystem>(),
        Always<ClearProjectileRequestWaiterSystem>(),
        Always<ClearAbilityMultiTargetSystem>(),
        Always<CheckAttackTriggerSystem>(),
        Always<ClearVfxTemplateEntityTimerSystem>(),
        Always<MarkClearReachPointSystem>(),
        Always<ClearEntityTimerVfxSystem>(),
        Always<ClearEntityTimerSystem>(),
        Always<NsDisposeColliderEntityEffectSystem>(),
        Always<NsFastListReleaseSystem>(),
        Always<NsClearEntityEffectSystem>(),
        Always<ClearEntitySystem>(),
        Always<ClearEntityWithParentSystem>(),
        Always<ClearChangedBuffsFlagSystem>(),
        Always<DelaySystem>(),
        Always<ClearPerformHeroAbilityTriggerSystem>(),
        Always<ClearUnitChangeWaypointOnFrameFlagSystem>(),
        Always<NsClearPsyhoUpdatedFlagSystem>(),
        Always<ClearDistanceCollisionContactsSystem>(),
    ];

    /// <summary>Returns the systems that run in this mode, in their order.</summary>
    public static IEnumerable<Type> For(EBattleMode mode) => Entries.Where(entry => entry.RunsIn(mode)).Select(static entry => entry.System);

    /// <summary>
    /// Sets both flags, so the mode makes no difference to the row. The helper decides this, not
    /// the name of the system: PVPWaveTimerSystem is entered with it and so runs in co-op too. The
    /// constraint lets the compiler reject a type that is not an IInitializer, which the plain Type
    /// in the row could no longer show. Because only typeof(T) is taken, a system may have
    /// constructor parameters, as ManaRewardInitializerSystem has with its GameConfig; whoever
    /// creates the systems has to supply them.
    /// </summary>
    private static Entry Always<T>() where T : IInitializer => new(typeof(T), InVersus: true, InCoop: true);

    /// <summary>
    /// Leaves the system out of co-op without any error, so nothing that runs there may rely on its
    /// work. A system further down that waits for a component set only by a skipped one just finds
    /// no match. If ManaRewardSystem were entered this way, for instance, a kill in co-op would
    /// still get its ManaAddRequest, but this system would not be there to add the value to Mana.
    /// Before changing a row from Always to this, look for systems that read what it writes.
    /// </summary>
    private static Entry Versus<T>() where T : IInitializer => new(typeof(T), InVersus: true, InCoop: false);

    /// <summary>
    /// The counterpart for co-op: the row is skipped in every other mode. Rows of both kinds can
    /// stand side by side, since a battle gets only one kind. After
    /// RacketeerStealManaEffectFinishSystem, for example, a versus battle goes on with
    /// PVPWaveInitializerSystem and then EarlyBattleProfileTrackerSystem, while co-op goes on with
    /// COOPNextWaveSystem, COOPWaveInitSystem and COOPWaveUnitSpawnSystem, then the powerup rows,
    /// and only then the tracker. Neighbours in the table are thus not always neighbours in a
    /// battle, so check the order for each mode when moving a row.
    /// </summary>
    private static Entry Coop<T>() where T : IInitializer => new(typeof(T), InVersus: false, InCoop: true);
}
