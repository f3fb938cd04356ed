/*
 * Turns the attributes in a tower's config into values on the components of one ability. Table is
 * built once and ties each attribute key to rows, where a row says which abilities it fits and how
 * the value is written. UpdateAttributes goes through the config's attributes, picks a row for
 * each and writes the value calculated for the given levels; times between attacks go through
 * UpdateAttackInterval instead. TowerFactory calls it when an ability is created, after its
 * components are set, and UpdateAbilitiesAttributesSystem calls it again after changes.
 */
using Corvane.Battle.Components;
using Corvane.Config.Cards;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

/// <summary>Writes the attributes of a tower type into the components of its abilities, each into its own field.</summary>
public static class UpdateAbilitiesAttributesHelper
{
    /// <summary>
    /// These are compared exactly with the ability's tag, so a spelling that differs makes the rows
    /// with that tag stop fitting without any error. The tags keep apart abilities that have the
    /// same components: AutoAttackInterval reaches an ability tagged AutoAttack or Molotov, but not
    /// one tagged BikerTrap, even if that has an AttackInterval.
    /// </summary>
    private const string AutoAttack = "AutoAttack", Molotov = "Molotov", BikerTrap = "BikerTrap";

    /// <summary>The field for each attribute. If several rows have the same attribute, the first one that fits the ability counts.</summary>
    private static readonly ILookup<string, Row> Table = new[]
    {
        When<NcBeeKeeper>(To<NcDamageValue>("BeeElementalDamageValue", (ref damage, value) => damage.ElementalDamage = value)),
        WhenNot<NcBeeKeeper>(To<NcDamageValue>("PhysicalDamageValue", (ref damage, value) => damage.PhysicalDamage = value)),
        To<NcDamageValue>("ElementalDamageValue", (ref damage, value) => damage.ElementalDamage = value),
        Interval("AutoAttackInterval", AutoAttack),
        To<AOERadius>("ProjectileAOERadius", (ref area, value) => area.Radius = value, AutoAttack),
        To<CriticalDamage>("AutoAttackCritChance", (ref crit, value) => crit.BaseChance = value, AutoAttack),
        To<KillChance>("AutoAttackKillChance", (ref kill, value) => kill.BaseChance = value, AutoAttack),

        To<NcPhotographer>("AutoAttackStunChance", (ref tower, value) => tower.StunChance = value),
        To<NcPhotographer>("PhotoStunChanceDecrease", (ref tower, value) => tower.StunChanceDecrease = value),
        To<NcPhotographer>("AutoAttackStunDuration", (ref tower, value) => tower.StunDuration = value),
        To<NcPrisoner>("AoeStunDuration", (ref tower, value) => tower.StunDuration = value),
        To<NcGreenSnake>("AutoAttackDotDamage", (ref tower, value) => tower.DotDamage = value),
        To<NcHuntsman>("AutoAttackMoreDamageOnFirstHit", (ref tower, value) => tower.AddDamage = value),
        To<NcIceman>("AutoAttackSlowDownPercentForce", (ref tower, value) => tower.Slowdown = value, AutoAttack),
        To<NcPsyho>("PsyhoAdditionalDamageMultiplier", (ref tower, value) => tower.BuffPercent = value),
        To<NcLab>("MutagenMiningPerTick", (ref tower, value) => tower.MiningPerTick = (int)value),
        To<NcThief>("MutagenMiningPerTick", (ref tower, value) => tower.MutagenReward = (int)value),
        To<NcThief>("MutagenMiningInterval", (ref tower, value) => tower.BlockTimeout = (int)value),
        To<NcScientist>("ScientistMutagenReward", (ref tower, value) => tower.MutagenReward = (int)value),
        To<OperatorAbility>("OperatorDamage", (ref tower, value) => tower.DamageValue = value),
        To<OperatorAbility>("OperatorCritChance", (ref tower, value) => tower.CritChance = value),
        To<NcMouthpiece>("SpeedAttackMultiply", (ref tower, value) => tower.BuffValue = value),
        To<MoreDamageByTime>("DamageGrowingByTimeInterval", (ref tower, value) => tower.Interval = value),
        To<MoreDamageByTime>("DamageGrowingByTimeMaxDamage", (ref tower, value) => tower.MaxPercent = value),
        To<MoreDamageByTime>("DamageGrowingByTimeTickValue", (ref tower, value) => tower.DeltaPercent = value),
        To<MoreDamageByTime>("AnnihilatorDamageIncrease", (ref tower, value) => tower.DeltaPercent = value),
        Interval("AutoAttackInterval", Molotov),
        To<TrapLifeTime>("MolotovTrapTimeAlive", (ref trap, value) => trap.Value = value, Molotov),
        To<NcDamageValue>("AutoAttackDotDamage", (ref damage, value) => damage.ElementalDamage = value, Molotov),
        To<ChainLimitVisited>("ElectricianMaxChain", (ref chain, value) => chain.MaxVisited = (int)MathF.Round(value)),
        To<NcChainDamageReduce>("Electrician1stChainDamagePercent", (ref chain, value) => chain.DamagePercent1stTarget = value),
        To<NcChainDamageReduce>("Electrician2ndChainDamagePercent", (ref chain, value) => chain.DamagePercent2ndTarget = value),
        To<NcChainDamageReduce>("Electrician3rdChainDamagePercent", (ref chain, value) => chain.DamagePercent3rdTarget = value),
        To<SheriffAbility>("SheriffDurationPhaseOne", (ref tower, value) => tower.DurationPhaseOne = value),
        To<SheriffAbility>("SheriffDurationPhaseTwo", (ref tower, value) => tower.DurationPhaseTwo = value),
        To<SheriffAbility>("SheriffDurationPhaseThree", (ref tower, value) => tower.DurationPhaseThree = value),
        To<NcTechbarbarian>("SniperEspecialDamage", (ref tower, value) => tower.DamageRareAndBossCoefficient = value, AutoAttack),
        To<NcTechbarbarian>("SniperBossFightStateDamage", (ref tower, value) => tower.DamageBuffCoefficient = value, AutoAttack),
        To<NcBlizzard>("FrostStack", (ref tower, value) => tower.AddStack = (int)value),
        To<NcBlizzard>("FrostSlowDown", (ref tower, value) => tower.AddSlowDown = value),
        To<NcBlizzard>("FrostDamage", (ref tower, value) => tower.Damage = value),
        To<AttackInterval>("FrostAttackInterval", (ref interval, value) => interval.BaseInterval = value),
        To<Armor>("BikerArmorBuff", (ref armor, value) => armor.ArmorValue = value, BikerTrap),
        To<TrapLifeTime>("BikerTrapTimeAlive", (ref trap, value) => trap.Value = value, BikerTrap),
        To<AttackInterval>("BikerTrapAttackInterval", (ref interval, value) => interval.BaseInterval = value, BikerTrap),
        To<NcBikerTrapSlowdown>("BikerTrapSlowdown", (ref slowdown, value) => slowdown.Value = value, BikerTrap),
        To<NcBeeKeeper>("BeeElementalBuff", (ref tower, value) => tower.ElementalBuff = value),
        When<NcBeeKeeper>(Interval("BeeKeeperInterval")),
        To<NcBeeKeeper>("BeekeeperBeeCount", (ref tower, value) => tower.MaxBeeCount = (int)MathF.Round(value)),
        To<PowerStoneBuff>("PowerStoneAddDamage", (ref buff, value) => buff.Value = value),
        To<NcChemist>("ChemistArmorBuff", (ref tower, value) => tower.ArmorBuffValue = value),
        To<NcConjurer>("PortalChance", (ref tower, value) => tower.PortalChance = value),
        To<NcSniper>("SniperKillHealthMobs", (ref tower, value) => tower.MobsHealthValue = value),
        To<NcSniper>("SniperKillHealthBoss", (ref tower, value) => tower.BossHealthValue = value),
        To<NcRatcatcher>("RatcatcherTrapLifetime", (ref tower, value) => tower.LifeTime = value),
        To<NcTomahawk>("TomahawkPhaseDuration", (ref tower, value) => tower.BoostPhaseDuration = value),
        To<NcGeneral>("GeneralStunDuration", (ref tower, value) => tower.StunDuration = value),
        To<NcMechanic>("MechanicUnitHealthMultiplier", (ref tower, value) => tower.UnitHealthMultiplier = value),
        To<NcMechanic>("MechanicUnitMutagenRewardMultiplier", (ref tower, value) => tower.UnitMutagenRewardMultiplier = value),
        To<NcScarecrow>("ScarecrowKillChanceBuff", (ref tower, value) => tower.BuffValue = value),
        To<NcCoach>("CoachAttackSpeedBuffDuration", (ref tower, value) => tower.Duration = value),
        To<NcCoach>("CoachAttackSpeedBuffValue", (ref tower, value) => tower.AddSpeedValue = value),
        To<NcLady>("LadyAddDamage", (ref tower, value) => tower.AddDamageValue = value),
        To<NcAi>("ArtificialIntelligenceBlueBuff", (ref tower, value) => tower.BlueBuffValue = value),
        To<NcAi>("ArtificialIntelligenceRedBuff", (ref tower, value) => tower.RedBuffValue = value),
        To<NcAi>("AICritChanceIncrease", (ref tower, value) => tower.BlueCritChanceBuffValue = value),
        To<NcAi>("AIMaxCharges", (ref tower, value) => tower.AIMaxCharges = (int)MathF.Round(value)),
        To<NcMutactus>("MutactusExplosionDamage", (ref tower, value) => tower.MutactusExplosionDamage = value),
        To<NcMutactus>("MutactusDotDamage", (ref tower, value) => tower.MutactusDotDamage = value),
        Steady(To<NcMutactus>("MutactusMaxStack", (ref tower, value) => tower.MaxStack = (int)value)),
        To<Clown>("ClownChanceBigBomb", (ref tower, value) => tower.NormalizeChanceCreateBigBomb = value),
        To<Clown>("ClownBombLifeTime", (ref tower, value) => tower.BombLifeTime = value),
        To<Clown>("ClownBigBombLifeTime", (ref tower, value) => tower.BigBombLifeTime = value),
        To<NcFarmerTrap>("FarmerTrapLifeTime", (ref tower, value) => tower.TrapLifeTime = value),
        When<NcFarmerTrap>(Interval("FarmerTrapInterval")),
        To<AnnihilatorAbility>("AnnihilatorDamageIncrease", (ref tower, value) => tower.DamageIncreaseOnOneTarget = value, AutoAttack),
        Steady(To<AnnihilatorAbility>("AnnihilatorMaxStackDamage", (ref tower, value) => tower.CapDamageIncreaseOnOneTarget = value)),
        To<TeslaCoilAbility>("TeslaUsualSpeedAttack", (ref tower, value) => tower.RegularSpeedBuff = value),
        To<TeslaCoilAbility>("TeslaSpecialSpeedAttack", (ref tower, value) => tower.SpecialSpeedBuff = value),
        To<TeslaCoilAbility>("TeslaSpecialCritChance", (ref tower, value) => tower.SpecialCritBuff = value),
        To<NcPredictor>("PredictorHealing", (ref tower, value) => tower.Value = value),
        Steady(To<NcPredictor>("PredictorHealingChance", (ref tower, value) => tower.Chance = value)),
        Steady(To<Punk>("PunkAddCritChanceBuff", (ref tower, value) => tower.AddCritChanceBuff = value)),
        Steady(To<Priest>("PriestVerticalBuff", (ref tower, value) => tower.VerticalBuff = value)),
        Steady(To<Priest>("PriestHorizontalBuff", (ref tower, value) => tower.HorizontalBuff = value)),
        To<Priest>("PriestCrossBuff", (ref tower, value) => tower.CrossBuff = value),
        To<Priest>("PriestSkillBuff", (ref tower, value) => tower.SkillBuff = value),
        To<PriestBuff>("PriestCrossBuff", (ref buff, value) => buff.CrossBuff = value),
        To<PriestBuff>("PriestSkillBuff", (ref buff, value) => buff.SkillBuff = value),
        To<Infected>("InfectedDebuff", (ref tower, value) => tower.Chance = value),
        To<NcShaman>("ShamanBuffDuration", (ref tower, value) => tower.ShamanBuffDuration = value),
        To<NcShaman>("ShamanInspirationDuration", (ref tower, value) => tower.ShamanInspirationDuration = value),
        To<NcShaman>("ShamanFireBuff", (ref tower, value) => tower.ShamanFireBuffValue = value),
        To<NcShaman>("ShamanWindMissChance", (ref tower, value) => tower.ShamanWindMissChance = value),
        To<NcCosplayer>("CosplayerDebuffDuration", (ref tower, value) => tower.DebuffDuration = value),
        To<NcCosplayer>("CosplayerDebuffValue", (ref tower, value) => tower.DamageDebuffValue = value),
        To<NcRumbo>("RumboTransitChance", (ref tower, value) => tower.ChanceTransit = value),
        To<NcRumbo>("RumboTransitZombieCount", (ref tower, value) => tower.MinUnitCount = (int)MathF.Round(value)),
        To<NcRumbo>("RumboSecondPhaseDuration", (ref tower, value) => tower.SecondPhaseStrongDuration = value),
        To<NcRumbo>("RumboThirdPhaseDuration", (ref tower, value) => tower.ThirdPhaseWeakDuration = value),
    }.ToLookup(row => row.Key);

    /// <summary>
    /// Takes the component by reference, so that a setter changes the stored component and not a
    /// copy. The value arrives as a float, and setters of whole numbers convert it themselves, in
    /// two ways: a plain cast drops the fraction, so 2.9 for FrostStack gives 2, while
    /// ElectricianMaxChain is rounded first, so 2.9 gives 3.
    /// </summary>
    private delegate void Setter<T>(ref T component, float value);

    /// <summary>
    /// Brings one ability up to date; a tower with several abilities needs a call for each. It adds
    /// no components, it only writes into those present, so the ability must have its components
    /// first. Values are calculated afresh from the config and the levels passed in, not from what
    /// the fields held before, so repeated calls with the same input don't add up.
    /// </summary>
    public static void UpdateAttributes(Entity ability, TowerConfig tower, int level, int tier, int upgradeLevel, string abilityTag)
    {
        // An attribute missing from the config leaves its field as it was, and a key without rows
        // in Table gives an empty sequence and is passed over. Where two keys write the same
        // field, the later one in the config wins: DamageGrowingByTimeTickValue and
        // AnnihilatorDamageIncrease both set DeltaPercent of MoreDamageByTime.
        foreach (var attribute in tower.AttributesVariation)
            foreach (var row in Table[attribute.Key])
            {
                // A row without a tag is open to any ability, one with a tag only to the ability
                // that carries it. Fits must be true before anything is written, because the
                // writers get the component without checking for it. A row that fails is skipped
                // and the next one for the same key is tried.
                if (row.Tag is not null && row.Tag != abilityTag || !row.Fits(ability)) continue;
                // This test has to come before the one for steady rows, since an interval row has
                // nothing to call. It also means that Steady would have no effect on an interval
                // row.
                if (row.Write is null) UpdateAttackInterval(ability, tower, attribute, level, tier, upgradeLevel);
                else if (row.IsSteady) row.Write(ability, tower.CalculateAttributesForKey(attribute.Key, 1));
                else row.Write(ability, tower.CalculateAttributesForKey(attribute.Key, level, tier, upgradeLevel));
                // Leaves only the loop over rows; the next attribute follows. ToLookup keeps the
                // rows of a key in the order of the table, so that order is a priority. An ability
                // with both NcLab and NcThief would get MutagenMiningPerTick in NcLab alone,
                // because its row stands first. Put a narrower row before a wider one with the
                // same key, or it won't be reached.
                break;
            }
    }

    /// <summary>
    /// Sets the time between attacks. If buffs can change an ability's speed, the card level decides on the seconds, and tier and upgrade
    /// become a bonus to the speed.
    /// </summary>
    public static void UpdateAttackInterval(Entity ability, TowerConfig tower, AttributeAsset attribute, int level, int tier, int upgradeLevel)
    {
        // The ability must have an AttackInterval; rows made by Interval make sure of that, other
        // callers have to check it themselves. The reference lets the assignments below change the
        // component in place.
        ref var interval = ref ability.Get<AttackInterval>();
        if (!ability.Has<AttackTimeModificator>())
        {
            // Without the modifier component, the seconds already include card level, tier and
            // upgrade. ConfigAdditive isn't touched on this path.
            interval.BaseInterval = tower.CalculateAttributesForKey(attribute.Key, level, tier, upgradeLevel);
            return;
        }
        // The three parts are fetched separately, so that tier and upgrade don't alter the seconds
        // themselves. With parts of 2, 0.1 and 0.2, BaseInterval becomes 2 and ConfigAdditive 0.3.
        // The keys FrostAttackInterval and BikerTrapAttackInterval don't come this way: their rows
        // write one combined value into BaseInterval, whether or not the ability has
        // AttackTimeModificator.
        var (byLevel, byTier, byUpgrade) = tower.GetAttributeValuesForKey(attribute.Key, level, tier, upgradeLevel);
        (interval.BaseInterval, interval.ConfigAdditive) = (byLevel, byTier + byUpgrade);
    }

    /// <summary>
    /// The type argument serves twice: it is the condition for the row and the component that is
    /// written. This is why Write can get the component without a test of its own, as long as Fits
    /// has been asked first. A null tag leaves the component as the only condition.
    /// </summary>
    private static Row To<T>(string key, Setter<T> set, string? tag = null) where T : struct, IComponent =>
        new(key, tag, static ability => ability.Has<T>(), (ability, value) => set(ref ability.Get<T>(), value));

    /// <summary>
    /// An interval can need two fields and the separate parts of the value, which a setter with a
    /// single number can't handle. The missing Write is the sign for UpdateAttributes to call
    /// UpdateAttackInterval.
    /// </summary>
    private static Row Interval(string key, string? tag = null) => new(key, tag, static ability => ability.Has<AttackInterval>(), Write: null);

    /// <summary>
    /// Narrows a row by a second component and keeps its key, tag and writer. The inner condition
    /// still counts: the row for BeeElementalDamageValue needs both NcBeeKeeper and the
    /// NcDamageValue that it writes to.
    /// </summary>
    private static Row When<T>(Row row) where T : struct, IComponent => row with { Fits = ability => ability.Has<T>() && row.Fits(ability) };

    /// <summary>
    /// The counterpart of When, for abilities that must lack a component. PhysicalDamageValue is
    /// therefore passed over for an ability with NcBeeKeeper, whose PhysicalDamage stays as it was,
    /// while others with NcDamageValue receive it.
    /// </summary>
    private static Row WhenNot<T>(Row row) where T : struct, IComponent => row with { Fits = ability => !ability.Has<T>() && row.Fits(ability) };

    /// <summary>Marks an attribute that doesn't grow with the tower's levels and tier.</summary>
    private static Row Steady(Row row) => row with { IsSteady = true };

    /// <summary>Ties an attribute to a field of a component.</summary>
    /// <param name="Tag">The only ability of the tower that gets the attribute; null for any.</param>
    /// <param name="Write">Writes the value into the field. Null for the time between attacks.</param>
    private sealed record Row(string Key, string? Tag, Predicate<Entity> Fits, Action<Entity, float>? Write, bool IsSteady = false);
}
