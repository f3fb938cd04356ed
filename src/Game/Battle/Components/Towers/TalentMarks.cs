using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

#pragma warning disable CA1040 // A mark: the numbers are the talent's level and its place in the level.
public interface ITalentComponent : IComponent;
#pragma warning restore CA1040

[Ops(Set | Has | Filters)]
public struct AiTalent_1_1_SimilarToHimself : ITalentComponent;

[Ops(Set | Has | Filters)]
public struct AiTalent_1_2_Opposite : ITalentComponent;

[Ops(Has)]
public struct BeekeeperTalent_1_1_HiveCult : ITalentComponent;

[Ops(Has)]
public struct BikerTalent_1_1_StunPuddle : IComponent;

[Ops(Has)]
public struct BikerTalent_1_2_SpeedPuddle : IComponent;

[Ops(Has)]
public struct BlizzardTalent_1_1_IceShackles : ITalentComponent;

[Ops(Has)]
public struct BlizzardTalent_2_1_FierceCold : IComponent;

[Ops(Has)]
public struct BlizzardTalent_2_2_Cooling : IComponent;

[Ops(Has)]
public struct BoyTalent_1_1_LittleDefender : ITalentComponent;

[Ops(Has | Filters)]
public struct BoyTalent_2_1_Eye : ITalentComponent;

[Ops(Has | Filters)]
public struct BoyTalent_2_2_Foot : ITalentComponent;

[Ops(Has)]
public struct BoyTalent_3_1_CaptureOfArea : ITalentComponent;

[Ops(Set | Has | Filters)]
public struct CoachTalent_1_1_ProteinBar : IComponent;

[Ops(Set | Has | Filters)]
public struct CoachTalent_1_2_EnergyBar : IComponent;

[Ops(Has)]
public struct CopTalent_1_1_Swat : ITalentComponent;

[Ops(Has | Filters)]
public struct CopTalent_2_1_FlashGrenade : ITalentComponent;

[Ops(Has)]
public struct CopTalent_2_2_TearGas : ITalentComponent;

[Ops(Has)]
public struct CopTalent_3_1_SpikeStrip : ITalentComponent;

[Ops(Has)]
public struct CosplayerTalent_1_1_Culmination : ITalentComponent;

[Ops(Has)]
public struct GeneralTalent_1_1_AddDamage : ITalentComponent;

[Ops(Set | Has | Filters)]
public struct IcemanTalent_1_1_Frostbite : ITalentComponent;

[Ops(Has)]
public struct LecanTalent_1_1_Wolfdemic : ITalentComponent;

[Ops(Has | Filters)]
public struct LecanTalent_2_1_WolfImmunity : ITalentComponent;

[Ops(Has)]
public struct LecanTalent_2_2_Wellfed : IComponent;

[Ops(Set | Has | Filters)]
public struct Marine_1_1_GrenadeLauncher : ITalentComponent { public int ShotsCount; }

[Ops(Set | Has | Filters)]
public struct MechanicTalent_1_1_ProtectionProgram : ITalentComponent;

[Ops(Has | Filters)]
public struct MechanicTalent_2_1_EmergencyTank : ITalentComponent;

[Ops(Filters)]
public struct MechanicTalent_2_2_RepairKit : ITalentComponent;

[Ops(Has)]
public struct MolotovTalent_1_1_Apogee : ITalentComponent;

[Ops(Has)]
public struct MutantTalent_1_1_Perfect : IComponent;

[Ops(Has)]
public struct MutantTalent_2_1_PerfectionPrice : IComponent;

[Ops(Has)]
public struct MutantTalent_2_2_ReleaseMutagen : IComponent;

[Ops(Has)]
public struct MutantTalent_3_1_LastBlob : IComponent;

[Ops(Has)]
public struct NinjaTalent_1_1_Berserk : ITalentComponent;

[Ops(Has | Filters)]
public struct PowerStoneTalent_1_1_EnergyTransfer : IComponent;

[Ops(Has)]
public struct PsyhoTalent_1_1_Overload : ITalentComponent;

[Ops(Has)]
public struct RumboTalent_1_1_SleepingPlague : ITalentComponent;

[Ops(Set | Has)]
public struct ScientistTalent_1_1_SuccessExperiment : ITalentComponent;

[Ops(Set | Has)]
public struct ScientistTalent_2_1_YoungSpecialist : ITalentComponent;

[Ops(Set | Has)]
public struct ScientistTalent_2_2_NewEffect : ITalentComponent;

[Ops(Set | Has | Filters)]
public struct ScientistTalent_3_1_NewMethod : ITalentComponent { public float UpgradeTowerDiscount, SkillTimeBuff; }

[Ops(Has)]
public struct ShamanTalent_1_1_StrongInspiration : ITalentComponent;

[Ops(Has)]
public struct ShamanTalent_2_1_FriendOfSpirit : ITalentComponent;

[Ops(Has)]
public struct ShamanTalent_2_2_EarthEnergy : ITalentComponent;

[Ops(Has)]
public struct ShamanTalent_3_1_GiftOfFire : ITalentComponent;

[Ops(Has)]
public struct ShamanTalent_3_2_PranksOfWind : ITalentComponent;

[Ops(Has)]
public struct ShamanTalent_4_1_WisdomOfSpirits : ITalentComponent;

[Ops(Set | Has | Filters)]
public struct SheriffTalent_1_LabelCritMultiply : ITalentComponent;

[Ops(Has)]
public struct SheriffTalent_2_1_LabelMutagenMultiply : IComponent;

[Ops(Has)]
public struct SheriffTalent_2_2_LabelArmorDecrease : IComponent;

[Ops(Has)]
public struct SpyTalent1Camouflage : ITalentComponent;

[Ops(Has)]
public struct ThiefTalent_1_1_Safe : ITalentComponent;

[Ops(Has)]
public struct ThiefTalent_2_1_BigPot : ITalentComponent;

[Ops(Has | Filters)]
public struct ThiefTalent_2_2_FreeHands : ITalentComponent;

[Ops(Has)]
public struct ThiefTalent_3_1_SecretTechnology : ITalentComponent;

[Ops(Set | Has)]
public struct TomahawkTalent1AnotherProjectileHitCount : IComponent;
