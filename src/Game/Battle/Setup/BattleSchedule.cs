using System.Globalization;
using Corvane.Data;

namespace Corvane.Battle.Setup;

/// <summary>
/// The order of everything that runs in a battle. It decides which system sees a request, an event or a changed value
/// first, so a new system gets its place here and nowhere else. Numbers leave gaps; only their order counts.
/// A name that no class has marks the place of what a view, a tree or another system does.
/// </summary>
public static class BattleSchedule
{
    /// <param name="Mode">Runs only in co-op battles, or only in the others; in all when there is none.</param>
    public readonly record struct Entry(int Number, string Name, string? Mode)
    {
        public bool RunsIn(EBattleMode mode) => Mode is null || (Mode == "coop") == (mode == EBattleMode.Coop);
    }

    public static IReadOnlyList<Entry> Entries { get; } =
    [
        .. from line in Table.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
           where line[0] != '#'
           let words = line.Split(' ')
           select new Entry(int.Parse(words[0], CultureInfo.InvariantCulture), words[1], words.ElementAtOrDefault(2)),
    ];

    private const string Table = """
        # Start-up
        1 NsBattleFlowInitializer
        2 BattleFactionInitializer
        3 BattleCameraInitializer
        4 PoolInitializer
        5 TeamInitializeSystem
        6 NsPostInitializedTeamEffectSystem
        8 GameStateInitializer
        9 BattleScreenInitializer
        10 TutorialInitializer
        11 PlayerInitializerSystem
        12 BotInitializerSystem
        13 PunkPlaceVfxInitializeSystem
        14 EquipmentInitializeSystem
        15 StartEquipmentProjectileVfxSystem
        16 FakeDisconnectInitializer
        17 LeaveInitializer
        18 TiltInitializer
        19 AfkInitializer
        20 ClearWaitFrameEventSystem
        21 NsClearMoveWaitFrameSystem
        22 HeroSkillInitializer
        23 BattleUIInitializer

        # Mana texts, input, clocks
        24 TextManaInitializerSystem
        25 ManaMultiplierUIInitializerSystem
        26 NsNeighbourEffectSystem
        27 AddEmojiInputBlockSystem
        28 InputSystem
        29 RemoveEmojiInputBlockSystem
        30 NsDeltaTimeCacheUpdateSystem
        31 NsUpdateAttackTimeSystem
        32 NsUpdateShotAnimationCacheSystem
        33 BattleScreenSaverStartUpSystem

        # Battle time, end, pause
        34 BattleTimeSystem
        35 ProjectileCurseSystem
        36 CheckBattleEndStateSystem
        37 EndBattlePauseSystem
        38 PauseSystem
        39 TowerAnimatorPauseSystem
        40 UnitAnimatorPauseSystem
        41 PauseClearSystem
        42 PauseDisableRequestSystem
        43 HandleBattleEndStateSystem
        44 DisposeBattleUiSystem

        # Timers
        45 AbilityCooldownSystem
        46 TimeFromStartAbilitySystem
        47 MoveSpeedCurveAbilityTimerSystem
        48 SummonAbilityInitializerSystem
        49 SummonAbilitySystem
        50 VfxTimeoutTimerSystem
        51 AbilitySwitcherSystem
        52 DamageTextTimeoutSystem
        53 CritDamageTextTimeoutSystem
        54 WaitSpawnSystem
        55 ProjectileInstantiateTimeSystem
        56 HeroSkillTimeSystem
        57 EquipmentTeamVfxSystem
        57 EquipmentActivationSystem
        58 DoctorAbilityTimeSystem
        59 NsDelayEffectsTimeSystem
        60 NsMoveTimeSystem
        61 NcBeforeClearEntityTimeSystem
        62 NsShamanInspirationSystem
        63 NsDraggingDurationSystem
        64 NsUpdateLaserTimerSystem
        65 NsUpdateThiefTimeSystem
        66 NsPsyhoTalentOverloadRequestEffectSystem

        # Teammate leave, hero skills, equipment
        67 CoopTeammateLeaveSystem coop
        68 PerformHeroSkillRequestSystem
        69 InitGeniusAbilitySystem
        70 InitRacketeerAbilitySystem
        71 PerformGeniusRobotAbilitySystem
        72 ActivateGeniusMineSystem
        73 GeniusDroneAppearSystem
        74 GeniusDroneReachedByUnitSystem
        75 GeniusDroneRadiusEnterSystem
        76 GeniusDroneRadiusExitSystem
        77 PerformRacketeerAbilitySystem
        78 RacketeerPuddleMakeDamageSystem
        79 RacketeerReturnManaSystem
        80 RacketeerCreateProjectileOnManaSpendSystem
        81 PerformDoctorAbilitySystem
        82 HeroSkillProjectileSystem
        83 CreateDoctorProjectileSystem
        84 EquipmentModificationsUpdateSystem

        # Attack triggers and target search
        85 NsPerformAbilitySystem
        86 ResetAttackIntervalSystem
        87 AttackTriggerSystem
        88 CopyAttackTriggerOnAnotherAbilitySystem
        89 InitializerAttackStartAnimTriggerSystem
        90 IncrementAutoAttackCountSystem
        91 FindRandomTargetSystem
        92 FindRandomTargetEachShotSystem
        93 FindRandomPointOnPathTargetSystem
        94 FindRandomPointsOnPathTargetSystem
        95 RacketeerPuddleEnterSystem
        96 RacketeerPuddleExitSystem
        97 FindFirstTargetSystem
        98 FindFirstTargetAttachPointSystem
        99 FindFirstTargetOrSpawnUnitSystem
        100 FindFirstMultiTargetSystem

        # Stun and heal, unit spawning, new projectiles, path start
        101 StunEffectSystem
        102 RemoveDebuffsAbilitySystem
        103 UnstoppableZombiesPowerupSystem
        104 DispelEntitySystem
        105 HealAbilitySystem
        106 RandomizeBossSystem versus
        107 PVPUnitSpawnScheduleSystem versus
        108 PVPUnitSpawningSystem versus
        109 PreFightBossPhaseSystem versus
        110 MutagenTransporterUnitInitializeSystem
        111 UnitSpawnDelayTimeSystem
        112 NsNextWaveEventEffectSystem
        113 CreateSoulTrailSystem
        114 HealthFromSummonerInitializerSystem
        115 PVPHealthInitializerSystem versus
        116 UnitArmorInitializeSystem
        117 ManaRewardInitializerSystem
        118 MakeRobotObstacleForSpawnedUnitsSystem
        119 DirtyTrickFactionModificationSystem
        120 NsChainCreateProjectileRequestEffectSystem
        121 ProjectileRequestWaiterSystem
        122 MultiProjectileRequestWaiterSystem
        123 ProjectileRequestWithAnimatorSystem
        124 ProjectileRequestWithoutAnimatorSystem
        125 ProjectileWeaponSystem
        126 MultiProjectileDelayInitializeSystem
        127 CreateProjectileSystem
        128 ProjectileInitializeSystem
        129 HomingProjectileVfxSystem
        130 PVPWaveTimerSystem
        131 InitPathMovementSystem
        132 NsProjectileLostTargetEntityEffectSystem

        # Hints and the bot
        133 GameHelpTutorialSystem
        134 HeroSkillHelpSystem
        135 TurnOffGameHelperOnBossSystem
        136 TurnOffHeroSkillTutorialSystem
        137 TurnOffGameHelpOnHeroSkillClickedSystem
        138 AfkSystem
        139 BotSetDecisionSystem
        140 BotDecisionWithTimeSystem
        141 BotDecisionWithUnitClosenessSystem
        142 PowerfulBotSystem
        143 HelloBotEmojiSystem
        144 ConversationEmojiBotLogicSystem
        145 ConversationDelayRemoveSystem
        146 BaseHeroLogicSystem
        147 BotHeroSkillTimeDelaySystem
        148 BotDecisionCooldownSystem

        # Dragging and merging
        149 StartDragTowerSystem
        150 DragRenderLayerSystem
        151 EndDragTowerSystem
        152 NsTowerClickSystem
        153 NsDropDraggingTowerSystem
        154 MutationFactionModificationSystem
        155 WildGrowthPowerupSystem
        156 FailurePowerupSystem
        157 NsMergedDragTowerEffectSystem
        158 NsMergedReceiveTowerEffectSystem
        159 NsEmitMergeTowerGameEventSystem
        160 NsUpdateChemicalProtectorSystem

        # Buying, installing and removing towers
        161 ChoosePlaceForBoughtTowerSystem
        162 AdjustRandomForTowerInstallSystem
        163 SelectDirectionShiftTowerSystem
        164 SumoAbilitySystem
        165 CurseDowngradeTierTowerAbilitySystem
        166 ApplyDowngradeTierTowersAbilitySystem
        167 ChangeAllTowerTypeAbilitySystem
        168 ChosenTowerPlaceForDestroySystem
        169 RemoveTowerRequestSystem
        170 RemoveTowerSystem
        171 NsRemoveTowerEventSystem
        172 NsRandomInstallTowerSystem
        173 NsPreInstallTowerEffectSystem
        174 NsTutorialPreInstallTowerSystem
        175 InstallTowerSystem
        176 InstalledTowerEventSystem
        177 NsPostInstallTowerEffectSystem
        178 UpdateAbilitiesAttributesSystem
        179 AccurateEyeFactionModificationSystem
        180 AgileFighterFactionModificationSystem
        181 HeroSkillLevelAbilitySystem

        # Neighbours, auras, talents, DNA
        182 NeighborsDisposeAffectSystem
        183 NeighborsInitializerSystem
        184 NeighborsAffectSpeedAttackSystem
        185 NeighboursAffectCritSystem
        186 ArrowDirectionSystem
        187 ShiftTowerSystem
        188 SumoDowngradeTowersSystem
        189 FreezeTowersAbilitySystem
        190 FreezeTowerDelaySystem
        191 UnfreezeWithTimeSystem
        192 UnfreezeTowerByRequestSystem
        193 ThundererTierUpdaterSystem
        194 DestroyTowerAbilitySystem
        195 VfxNeighborsDisposerSystem
        196 BossRemoveTowerEventManaRewardSystem
        197 TowerEffectInitializeSystem
        198 TowerEffectViewSystem
        199 TowerEffectTimeSystem
        200 PromotionFactionModificationSystem
        201 BusinessTripsFactionModificationSystem
        202 TelepathAbilitySystem
        203 MegaphoneAbilitySystem
        204 SportsZombiesPowerupSystem
        205 NsUpdateNeighboursSystem
        206 NsChangedNeighboursEffectSystem
        207 NsCosplayerImitationRequestSystem
        208 NsPowerStoneTalentRegisterEffectSystem
        209 NsCopTalentRegisterEffectSystem
        210 NsThiefCreateSafeRequestSystem
        211 NsThiefTalentSafeEffectSystem
        212 NsDnaAddBuffsSystem

        # Abilities of units and bosses, movement, flight, arrival
        213 MaxUnitPassedDistanceSystem
        214 ProcessBossAbilitySystem
        215 ProcessBossAbilityWithDelayCastingSystem
        216 InitializerSmoothMoveCastingSystem
        217 SmoothMoveCastingSystem
        218 ApplierSmoothMoveSpeedSystem
        219 ApplierMoveSpeedAbilityCurveSystem
        220 MoveSystem
        221 NsInitializeMoveParabolicEffectSystem
        222 NsInitializeMoveRotationEffectSystem
        223 NsMoveToMoveDestinationSystem
        224 NsMoveDirectionEffectSystem
        225 NsMoveToTargetEntitySystem
        226 NsRememberLastPositionTargetEntitySystem
        227 NsRotationZEffectSystem
        228 NsMoveRotationSystem
        229 CalculateNormalizedPassedDistanceSystem
        230 TowerDistanceCollisionSystem
        231 UnitDistanceCollisionSystem
        232 NsUnitPathMovementEffectSystem
        233 ProjectileUpdateMoveDestinationSystem
        234 LookAtTargetSystem
        235 MoveDraggableEntitySystem
        236 AttachPositionUpdateSystem
        237 ProjectileReachedTargetSystem
        238 ProjectileVfxMissSystem
        239 HeroSkillProjectileReachedSystem
        240 UpdateTransformPositionSystem
        241 UpdateTransformChildPositionSystem
        242 ProjectileNormalizedMoveDataSystem
        243 ProjectileYMovementSystem
        244 ProjectileRotateWithNormalizedMoveTimeSystem
        245 ProjectileRotateAlongMoveSystem
        246 ResetWaypointDestinationSystem
        247 RotateAroundWaypointSystem
        248 ChangeWaypointSystem
        249 NsUnitReachTargetSystem
        250 ChangeMoveDestinationWithRobotObstacleSystem
        251 IncreaseAngularSpeedSystem
        252 ProjectileRetargetSystem
        253 ReachedFactionModificatorVfxProjectileSystem
        254 ReachEquipmentProjectileVfxSystem
        255 EquipmentPlaceVfxInitializeTowerPlaceSystem
        256 EquipmentPlaceVfxAnimationMoveSystem
        257 NsProjectileReachedSystem

        # Reach events, chains, damage, kills
        258 NsColliderEffectSystem
        259 RadiusActivationByUnitSystem
        260 ReachedByUnitSystem
        261 NsThiefSafeEventEffectSystem
        262 NsBoyTalentUpdateTimeComponentSystem
        263 NsBoyTalentUpdateFlagValueSystem
        264 NsBoyTalentChangedFlagEffectSystem
        265 SoundOnAbilityTriggerSystem
        266 SoundOnAbilityProcessSystem
        267 CopyHitListOnAnotherAbilitySystem
        268 FillingTargetChainDamageSystem
        269 FillingTargetThundererSystem
        270 AllTogetherUnitCountSystem
        271 AllTogetherVfxSystem
        272 WeaknessPowerupSystem
        273 CheckPlayerHpSystem
        274 ApplyDoctorAbilityDamageSystem
        275 DoctorAbilityDamageVfxSystem
        276 PlayerMultiplyDamageSystem
        277 AoeVfxDamageSystem
        278 NsApplyDamageEffectSystem
        279 ApplyHealSystem
        280 UnitReachedTargetClearHpSystem
        281 NsFragEventSystem
        282 NsFragEventEffectSystem
        283 UppingFactionModificationSystem
        284 FragGameEventsSystem
        285 NsDnaMoreDamageAfterKillSystem
        286 BurstOfManaPowerupSystem
        287 MoreExpensivePowerupSystem
        288 LazinessPowerupSystem
        289 LazinessEffectSystem
        290 TaxPowerupSystem
        291 ManaEmissionPowerupSystem
        292 DepositPowerupSystem
        293 GuidancePowerupSystem
        294 SummonOnDeathAbilitySystem
        295 PerformSlimeAbilityOnDeathSystem
        296 PerformZombieVirusAbilityOnDeathSystem
        297 SlimeAbilitySystem
        298 SlimeEffectSystem
        299 IrradiatedAbilitySystem
        300 IrradiatedEffectSystem
        301 ZombieVirusAbilitySystem
        302 ZombieVirusEffectSystem
        303 UnteachablesPowerupSystem

        # Upgrades, effects, lasers
        304 TowerUpgradeLevelSystem
        305 UpdateTowerTierSystem
        306 NsUpgradedTowerEffectSystem
        307 NsUpgradedTowerTypeEffectSystem
        308 VfxAfterTowerInstallSystem
        309 DowngradeTierTowersVfxSystem
        310 HitVfxLightningRequestCreatorSystem
        311 HitVfxThundererRequestCreatorSystem
        312 HitVfxChainLightningSystem
        313 ChainLightningVfxMoveTargetSystem
        314 HitVfxProjectileRequestCreatorSystem
        315 VfxProcessRequestSystem
        316 NsVfxRequestSystem
        317 VfxReachProjectileTemplateSystem
        318 MeteorRequestSystem
        319 ManaSpendAnimationSystem
        320 VfxOnEmptyTargetProjectileSystem
        321 GeniusTowerEffectSystem
        322 GeniusMineTowerEffectSystem
        323 DoctorTowerEffectInitializeSystem
        324 PlaceVfxActiveTimeSystem
        326 NsCreateReaperVfxSystem
        327 NsLaserEffectSystem
        328 NsUpdateLaserPointsSystem
        329 TowerDowngradeLevelSystem

        # Hero skills, animation, phases
        330 NsTowerPlaceEffectsSystem
        331 NsHeroAbilityInitializeEffectSystem
        332 NsHeroSkillCooldownSystem
        333 NsStartHeroSkillEffectSystem
        334 NsHeroAbilityPerformEffectsSystem
        335 NsStopHeroSkillEffectSystem
        336 AbilityProtectionTimerSystem
        337 AbilityProtectionSystem
        338 NsTowerLookAtSystem
        339 NsToLookAtSystem
        340 SumoAnimationProcessSystem
        341 ClearSumoAnimationProcessSystem
        342 UnitAnimationSystem
        343 MovingUnitAnimatorSystem
        344 VfxAnimationSystem
        345 TowerAnimationSystem
        346 GeniusRobotAnimationSystem
        347 NsHockeyPhaseEffectSystem
        348 NsAnnihilatorPhaseEffectSystem
        349 NsPriestPhaseEffectSystem
        350 NsUpdateStatsEventEffectSystem
        351 NsPsyhoUpdateStatsEventEffectSystem
        352 NsUpdateMobAnimatorSystem
        353 NsMutactusAnimationFlagSystem
        354 RacketeerPuddleAnimationSystem
        355 SetDarkTowersSystem
        356 ResetDarkTowersSystem
        357 ProcessBotEmojiSystem
        358 RenderLayerRequestSystem
        359 FragMutagenTransporterInitializerSystem

        # Mana rewards, texts and the HUD
        360 FragManaRewardInitializerSystem
        361 RacketeerStealManaAbilitySystem
        362 CommissionsFactionModificationSystem
        363 ManaRewardSystem
        364 RacketeerAnimationUiSystem
        365 FinishHeroAbilitySystem
        366 NsTowerButtonClickEventEffectSystem
        367 SacrificeVfxInitializerSystem
        368 BossHpGrowerTextInitializerSystem versus
        369 BossHpGrowerTextUpdaterSystem
        370 TextManaUpdateSystem
        371 NsUpdateUpgradeButtonTowerEffectSystem
        372 AvailableUIButtonWithManaSystem
        373 AvailableUiSkillTowerButtonSystem
        374 AvailableUIButtonBuyTowerSystem
        375 UpdateCostBuyNextTowerSystem
        376 NsHealthChangeEventMergeSystem
        377 HealthChangedTmpUiSystem
        378 TextParticleHealthUpdateSystem
        379 TmpGameWorldSystem
        380 TiltOneTimeCheckSystem
        381 TeamDamageEffectSystem
        382 HpPanelSystem
        383 TmpGameWorldManaSystem
        384 RandomizeBossUISystem
        385 ArmorAnnouncerUpdateSystem
        387 FactionModificationSystem
        388 FactionModificationProjectileVfxSystem
        389 BossTimerPanelSystem
        391 UpdaterStatsMobsUISystem
        392 ShowArrowDowngradeUISystem
        394 WikiScreenPostTutorialTimeSystem
        395 WikiScreenPostTutorialSystem
        396 RequestWikiScreenSystem
        397 SoundGetMutagenSystem
        398 ManaRewardAnimationSystem
        399 ManaChangeEventSystem
        400 HeroSkillUiSystem
        401 HeroSkillUIConstructorSystem
        402 DebugBattlePanelSystem
        403 SkillBlockTimeSystem
        404 TowerButtonClickEventSystem
        405 TowerButtonLongPressEventSystem
        406 NsAvailableSingerTowerButtonSystem
        407 NsAvailableAlienTowerButtonSystem
        408 AvailablePunkTowerButtonSystem
        409 AvailablePriestTowerButtonSystem
        410 NsAvailableNinjaTowerButtonSystem
        411 NsAvailableObject51TowerButtonSystem
        412 NsAvailableCosplayerTowerButtonSystem
        413 UpdateAnnihilatorTowerButtonSystem
        414 StartTowerSkillEffectSystem
        415 StopTowerSkillEffectSystem
        416 NsUpdateShamanProgressSystem
        417 NsUpdateThiefSafeProgressSystem
        418 RefreshTowerButtonCounterSystem
        419 HideTowerTalentInfoBarSystem

        # Simulated online, sound, music
        420 BadInternetSystem
        421 FakeDisconnectSystem
        422 TiltEachTimeCheckSystem
        423 ApplyLeaveApprovedSystem
        424 ApplyTiltApproveSystem
        425 SoundPlayingSystem
        426 MusicPlayingSystem

        # Death, spawn requests, returns to the pool
        427 ZombieKongDieSystem
        428 UnitDeathProcessSystem
        429 MarkClearZeroHealthEntity
        430 PVPSpawnOnUnitDieSystem versus
        431 PVPSpawnOpponentUnitOnUnitDieSystem versus
        432 SpawnUnitRequestSystem
        433 MarkClearEmptyTargetProjectilesSystem
        434 VfxAnimatorPreClearSystem
        435 RacketeerClearPuddleDebuffSystem
        436 NsMutactusExplosionEffectSystem
        437 NsChangeHealthValueSystem
        438 NsUnitKilledEffectSystem
        439 NsZeroHealthSystem
        440 NsModificationAttackTimeEffectSystem
        441 TowerDamageStatisticSystem
        441 DpsMeterSystem
        442 FinishRobotEffectSystem
        443 GeniusTowerEffectFinishSystem
        444 DoctorTowerEffectFinishSystem
        445 ReturnToPoolAfterTimeSystem
        446 RacketeerStealManaEffectFinishSystem

        # Wave drivers and powerups
        447 PVPWaveInitializerSystem versus
        448 COOPNextWaveSystem coop
        449 COOPWaveInitSystem coop
        450 COOPWaveUnitSpawnSystem coop
        451 SluggishZombiesPowerupSystem coop
        452 ClearPowerupsSystem coop
        453 PickPowerupsSystem coop
        454 InitializePowerupsSystem coop
        455 EarlyBattleProfileTrackerSystem
        456 MakeCommonUnitsForTwoPlayersSystem coop

        # Clearing at the end of the frame
        457 NsEndBossPhaseEventEffectSystem
        458 NsAlwaysEffectSystem
        459 NsClearNeighboursSystem
        460 ClearDelayBeforeBotCanUseTowerSystem
        461 ClearEntityAsTargetSystem
        462 NsResetAttackTimeSystem
        463 ClearFastListSystem
        464 ClearBuffsWithTimerSystem
        465 ClearUpdateStatsEventSystem
        466 ClearSacrificeVfxSystem
        467 ClearRandomEachShotSystem
        468 ClearHitListSystem
        469 ClearAbilityTargetSystem
        470 ClearProjectileRequestWaiterSystem
        471 ClearAbilityMultiTargetSystem
        472 CheckAttackTriggerSystem
        473 ClearVfxTemplateEntityTimerSystem
        474 MarkClearReachPointSystem
        475 ClearEntityTimerVfxSystem
        476 ClearEntityTimerSystem
        477 NsDisposeColliderEntityEffectSystem
        478 NsFastListReleaseSystem
        479 NsClearEntityEffectSystem
        480 ClearEntitySystem
        481 ClearEntityWithParentSystem
        482 ClearChangedBuffsFlagSystem
        483 RemoveHelloEmojiLogicSystem
        484 DelaySystem
        485 ClearPerformHeroAbilityTriggerSystem
        486 NsClearHeroSkillFlagsSystem
        487 ClearUnitChangeWaypointOnFrameFlagSystem
        488 NsClearPsyhoUpdatedFlagSystem
        489 ClearDistanceCollisionContactsSystem
        """;
}
