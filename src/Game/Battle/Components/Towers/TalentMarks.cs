using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

#pragma warning disable CA1040 // A mark: the numbers are the talent's level and its place in the level.
/// <summary>
/// Marks the component of a talent. The entity that stands for a kind of tower has it. The numbers in its name are the talent's
/// group and its place in the group.
/// </summary>
public interface ITalentComponent : IComponent;
#pragma warning restore CA1040

/// <summary>Talent of the Artificial Intelligence: its charges prefer towers of its own faction and are stronger there.</summary>
[Ops(Set | Has | Filters)]
public struct AiTalent_1_1_SimilarToHimself : ITalentComponent;

/// <summary>Talent of the Artificial Intelligence: in its red phase, every third charge goes to its own side as a blue one.</summary>
[Ops(Set | Has | Filters)]
public struct AiTalent_1_2_Opposite : ITalentComponent;

/// <summary>Talent of the Beekeeper: each kill raises her damage until the next wave.</summary>
[Ops(Has)]
public struct BeekeeperTalent_1_1_HiveCult : ITalentComponent;

/// <summary>Talent of the Biker: his oil slicks stun the units that step into them.</summary>
[Ops(Has)]
public struct BikerTalent_1_1_StunPuddle : IComponent;

/// <summary>Talent of the Biker: his oil slicks slow units even more.</summary>
[Ops(Has)]
public struct BikerTalent_1_2_SpeedPuddle : IComponent;

/// <summary>Talent of the Blizzard: some of its gusts stun all units.</summary>
[Ops(Has)]
public struct BlizzardTalent_1_1_IceShackles : ITalentComponent;

/// <summary>Talent of the Blizzard: its gusts come faster during boss fights.</summary>
[Ops(Has)]
public struct BlizzardTalent_2_1_FierceCold : IComponent;

/// <summary>Talent of the Blizzard: each gust makes the neighbouring towers stronger, up to a limit.</summary>
[Ops(Has)]
public struct BlizzardTalent_2_2_Cooling : IComponent;

/// <summary>Talent of the Boy: a flag on the road. The nearer the first unit is to the flag, the more damage the Boys do.</summary>
[Ops(Has)]
public struct BoyTalent_1_1_LittleDefender : ITalentComponent;

/// <summary>Talent of the Boy: a higher critical chance while a unit is past his flag.</summary>
[Ops(Has | Filters)]
public struct BoyTalent_2_1_Eye : ITalentComponent;

/// <summary>Talent of the Boy: faster attacks while a unit is past his flag.</summary>
[Ops(Has | Filters)]
public struct BoyTalent_2_2_Foot : ITalentComponent;

/// <summary>Talent of the Boy: the damage bonus of his flag also counts for the towers next to a Boy.</summary>
[Ops(Has)]
public struct BoyTalent_3_1_CaptureOfArea : ITalentComponent;

/// <summary>Talent of the Coach: a tower that has been coached before keeps its higher attack speed for longer.</summary>
[Ops(Set | Has | Filters)]
public struct CoachTalent_1_1_ProteinBar : IComponent;

/// <summary>Talent of the Coach: a coached tower does more damage, for good.</summary>
[Ops(Set | Has | Filters)]
public struct CoachTalent_1_2_EnergyBar : IComponent;

/// <summary>Talent of the Cop: every pair of Cops makes all of them stronger.</summary>
[Ops(Has)]
public struct CopTalent_1_1_Swat : ITalentComponent;

/// <summary>Talent of the Cop: some of his shots stun.</summary>
[Ops(Has | Filters)]
public struct CopTalent_2_1_FlashGrenade : ITalentComponent;

/// <summary>Talent of the Cop: a merge leaves gas on the road. Units in it take more damage.</summary>
[Ops(Has)]
public struct CopTalent_2_2_TearGas : ITalentComponent;

/// <summary>Talent of the Cop: a spike strip on the road slows the units that cross it.</summary>
[Ops(Has)]
public struct CopTalent_3_1_SpikeStrip : ITalentComponent;

/// <summary>Talent of the Cosplayer: after a change of form, all Cosplayers attack faster for a while.</summary>
[Ops(Has)]
public struct CosplayerTalent_1_1_Culmination : ITalentComponent;

/// <summary>Talent of the General: a tower that changes places with him does more damage for a while.</summary>
[Ops(Has)]
public struct GeneralTalent_1_1_AddDamage : ITalentComponent;

/// <summary>Talent of the Iceman: he does more elemental damage to units that can't be slowed further.</summary>
[Ops(Set | Has | Filters)]
public struct IcemanTalent_1_1_Frostbite : ITalentComponent;

/// <summary>Talent of the Lecanthrop: a new one makes all of them attack faster for a while.</summary>
[Ops(Has)]
public struct LecanTalent_1_1_Wolfdemic : ITalentComponent;

/// <summary>Talent of the Lecanthrop: it is protected against the first negative effect of each wave.</summary>
[Ops(Has | Filters)]
public struct LecanTalent_2_1_WolfImmunity : ITalentComponent;

/// <summary>Talent of the Lecanthrop: each kill makes it stronger, up to a limit.</summary>
[Ops(Has)]
public struct LecanTalent_2_2_Wellfed : IComponent;

/// <summary>Talent of the Marine: some of his shots are grenades, which hit a whole group.</summary>
[Ops(Set | Has | Filters)]
public struct Marine_1_1_GrenadeLauncher : ITalentComponent { public int ShotsCount; }

/// <summary>Talent of the Mechanic: each of his tanks also protects one tower against the next negative effect.</summary>
[Ops(Set | Has | Filters)]
public struct MechanicTalent_1_1_ProtectionProgram : ITalentComponent;

/// <summary>Talent of the Mechanic: the first lost heart sends a tank.</summary>
[Ops(Has | Filters)]
public struct MechanicTalent_2_1_EmergencyTank : ITalentComponent;

/// <summary>Talent of the Mechanic: his tanks have more health.</summary>
[Ops(Has | Filters)]
public struct MechanicTalent_2_2_RepairKit : ITalentComponent;

/// <summary>Talent of the Molotov: her fires explode when they go out.</summary>
[Ops(Has)]
public struct MolotovTalent_1_1_Apogee : ITalentComponent;

/// <summary>Talent of the Mutant: a kill makes him perfect for some seconds. Meanwhile, saved mana can add more to his damage.</summary>
[Ops(Has)]
public struct MutantTalent_1_1_Perfect : IComponent;

/// <summary>Talent of the Mutant: while he is perfect, his hits are stronger, but each costs mana.</summary>
[Ops(Has)]
public struct MutantTalent_2_1_PerfectionPrice : IComponent;

/// <summary>Talent of the Mutant: when he stops being perfect, he splashes the units around the first one.</summary>
[Ops(Has)]
public struct MutantTalent_2_2_ReleaseMutagen : IComponent;

/// <summary>Talent of the Mutant: he is always perfect while his side has only one heart. In co-op this holds only in boss fights.</summary>
[Ops(Has)]
public struct MutantTalent_3_1_LastBlob : IComponent;

/// <summary>Talent of the Ninja: each kill during his skill raises his damage until the skill ends.</summary>
[Ops(Has)]
public struct NinjaTalent_1_1_Berserk : ITalentComponent;

/// <summary>Talent of the Power Stone: every merge on its side makes its aura stronger, up to a limit.</summary>
[Ops(Has | Filters)]
public struct PowerStoneTalent_1_1_EnergyTransfer : IComponent;

/// <summary>Talent of the Psyho: from time to time, the largest group does much more damage for some seconds.</summary>
[Ops(Has)]
public struct PsyhoTalent_1_1_Overload : ITalentComponent;

/// <summary>Talent of Rumbo: while he is tired, his hits slow units.</summary>
[Ops(Has)]
public struct RumboTalent_1_1_SleepingPlague : ITalentComponent;

/// <summary>Talent of the Scientist: a merge of two Scientists may pay twice.</summary>
[Ops(Set | Has)]
public struct ScientistTalent_1_1_SuccessExperiment : ITalentComponent;

/// <summary>Talent of the Scientist: a bought Scientist may start at tier 2.</summary>
[Ops(Set | Has)]
public struct ScientistTalent_2_1_YoungSpecialist : ITalentComponent;

/// <summary>Talent of the Scientist: each Scientist also pays mana at the start of a wave.</summary>
[Ops(Set | Has)]
public struct ScientistTalent_2_2_NewEffect : ITalentComponent;

/// <summary>
/// Talent of the Scientist: upgrades are cheaper and tower skills recharge faster while there is one on the board. The values are a factor on
/// the price, and the share by which the recharge gets shorter.
/// </summary>
[Ops(Set | Has | Filters)]
public struct ScientistTalent_3_1_NewMethod : ITalentComponent { public float UpgradeTowerDiscount, SkillTimeBuff; }

/// <summary>Talent of the Shaman: every third spirit works on more towers.</summary>
[Ops(Has)]
public struct ShamanTalent_1_1_StrongInspiration : ITalentComponent;

/// <summary>Talent of the Shaman: his own hits also call the spirit of fire, for one tower.</summary>
[Ops(Has)]
public struct ShamanTalent_2_1_FriendOfSpirit : ITalentComponent;

/// <summary>Talent of the Shaman: the spirit of the earth also brings mana for each unit.</summary>
[Ops(Has)]
public struct ShamanTalent_2_2_EarthEnergy : ITalentComponent;

/// <summary>Talent of the Shaman: the spirit of fire also makes the next hit critical.</summary>
[Ops(Has)]
public struct ShamanTalent_3_1_GiftOfFire : ITalentComponent;

/// <summary>Talent of the Shaman: the spirit of the wind also blows units back a little.</summary>
[Ops(Has)]
public struct ShamanTalent_3_2_PranksOfWind : ITalentComponent;

/// <summary>Talent of the Shaman: each called spirit raises the elemental damage of all towers on his side, up to a limit.</summary>
[Ops(Has)]
public struct ShamanTalent_4_1_WisdomOfSpirits : ITalentComponent;

/// <summary>Talent of the Sheriff: he marks the units that he hits at high noon. Critical hits on them do more damage.</summary>
[Ops(Set | Has | Filters)]
public struct SheriffTalent_1_LabelCritMultiply : ITalentComponent;

/// <summary>Talent of the Sheriff: the units that he has marked pay more mana.</summary>
[Ops(Has)]
public struct SheriffTalent_2_1_LabelMutagenMultiply : IComponent;

/// <summary>Talent of the Sheriff: the units that he has marked have less armour.</summary>
[Ops(Has)]
public struct SheriffTalent_2_2_LabelArmorDecrease : IComponent;

/// <summary>Talent of the Spy: a merge with him protects the new tower against the next negative effect for a while.</summary>
[Ops(Has)]
public struct SpyTalent1Camouflage : ITalentComponent;

/// <summary>Talent of the Thief: a safe collects a share of the mana that kills pay, and opens at the next wave.</summary>
[Ops(Has)]
public struct ThiefTalent_1_1_Safe : ITalentComponent;

/// <summary>Talent of the Thief: the safe has twice as much room.</summary>
[Ops(Has)]
public struct ThiefTalent_2_1_BigPot : ITalentComponent;

/// <summary>Talent of the Thief: he does more damage after a theft that brought less than he could carry.</summary>
[Ops(Has | Filters)]
public struct ThiefTalent_2_2_FreeHands : ITalentComponent;

/// <summary>Talent of the Thief: one place of the board makes the tower on it attack faster.</summary>
[Ops(Has)]
public struct ThiefTalent_3_1_SecretTechnology : ITalentComponent;

/// <summary>Talent of the Tomahawk: some of her hits send a second axe on to the nearest other unit.</summary>
[Ops(Set | Has)]
public struct TomahawkTalent1AnotherProjectileHitCount : IComponent;
