/*
 * Ties kinds of buffs to provider classes whose whole content is a lambda handed to the base
 * class. Those on BaseBuffProvider turn one number into a buff, those on TimedBuffProvider a value
 * and a time. The lambda picks the buff's class and the property that takes the number. It
 * captures nothing, so each call makes a new buff from its arguments alone: 0.2 becomes a buff
 * with a Value of 0.2, neither scaled nor clamped here.
 */
using Corvane.Battle.Components;

namespace Corvane.Battle.Constructor;

public sealed class AiTalentBuffFactoryProvider() : BaseBuffProvider(value => new NcAiTalentBuff { Value = value });

public sealed class BoyTalent_2_1_EyeBuffProvider() : BaseBuffProvider(value => new BoyTalent_2_1_EyeBuff { Value = value });

public sealed class BubbleGumCritBuffProvider() : BaseBuffProvider(value => new BubbleGumCritBuff { Value = value });

public sealed class BubbleGumDamageBuffProvider() : BaseBuffProvider(value => new BubbleGumDamageBuff { Value = value });

public sealed class CarpetBombingSlowdownBuffProvider() : BaseBuffProvider(value => new CarpetBombingSlowdownBuff { Value = value });

public sealed class CopTalent_1_1_SwatBuffProvider() : BaseBuffProvider(value => new CopTalent_1_1_SwatBuff { Value = value });

public sealed class CopTalent_2_2_GasBuffProvider() : BaseBuffProvider(value => new CopTalent_2_2_GasBuff { Value = value });

public sealed class CopTalent_3_1_SpikeStripBuffProvider() : BaseBuffProvider(value => new CopTalent_3_1_SpikeStripBuff { Value = value });

public sealed class CosplayerTalent_1_1_SpeedAttackBuffProvider() : BaseBuffProvider(value => new CosplayerTalent_1_1_SpeedAttackBuff { Value = value });

public sealed class FranklinstoneKillBuffProvider() : BaseBuffProvider(value => new NcFranklinstoneKillBuff { Value = value });

/// <summary>
/// The number goes into ArmorValue, not Value. Unlike ArmorBuffProvider, the lambda sets no source
/// entity.
/// </summary>
public sealed class HailRocketArmorBuffProvider() : BaseBuffProvider(value => new HailRocketArmorBuff { ArmorValue = value });

/// <summary>
/// The only number is a time here: 5 gives a Timer of 5, and the lambda sets no strength.
/// </summary>
public sealed class MutantTalent_1_1_PerfectBuffProvider() : BaseBuffProvider(duration => new MutantTalent_1_1_PerfectBuff { Timer = duration });

public sealed class RacketeerPuddleSlowBuffProvider() : BaseBuffProvider(value => new RacketeerPuddleSlowEffect { Value = value });

public sealed class RumboTalent_1_1_SleepingPlagueBuffProvider() : BaseBuffProvider(value => new RumboTalent_1_1_SleepingPlagueBuff { Value = value });

public sealed class ShamanTalent_3_1_GiftOfFireBuffProvider() : BaseBuffProvider(value => new ShamanTalent_3_1_GiftOfFireBuff { Value = value });

public sealed class ShamanTalent_4_1_WisdomOfSpiritsBuffProvider() : BaseBuffProvider(value => new ShamanTalent_4_1_WisdomOfSpiritsBuff { Value = value });

/// <summary>
/// The number is stored as the multiplier itself: 2 gives a CritMultiply of 2, with no 1 added.
/// </summary>
public sealed class SheriffTalent1LabelCritMultiplyBuffProvider() : BaseBuffProvider(value => new SheriffTalent1LabelCritMultiplyBuff { CritMultiply = value });

public sealed class SupportBoxDamageBuffProvider() : BaseBuffProvider(value => new SupportBoxDamageBuff { Value = value });

public sealed class ThiefTalentFreeHandsBuffProvider() : BaseBuffProvider(value => new ThiefTalent_2_2_FreeHandsBuff { Value = value });

/// <summary>
/// The base class passes the two arguments by position, so the names in the lambda bind nothing.
/// Swapping them would put the time into Value.
/// </summary>
public sealed class AddDamageBuffProvider() : TimedBuffProvider((value, timer) => new NcAddDamageBuff { Value = value, Timer = timer });

public sealed class CosplayerBuffFactoryProvider() : TimedBuffProvider((value, timer) => new NcCosplayerDamageBuff { Value = value, Timer = timer });

public sealed class GeneralTalent_1_1_AddDamageBuffProvider()
    : TimedBuffProvider((value, timer) => new GeneralTalent_1_1_AddDamageBuff { Value = value, Timer = timer });

public sealed class MinerBuffProvider() : TimedBuffProvider((value, timer) => new NcMinerBuff { Value = value, Timer = timer });

public sealed class SpeedAttackBuffProvider() : TimedBuffProvider((value, timer) => new NcSpeedAttackBuff { Value = value, Timer = timer });

/// <summary>
/// Needs a time as well, while SupportBoxDamageBuffProvider sets just a Value. The two make
/// different buff classes.
/// </summary>
public sealed class SupportBoxAttackBuffProvider() : TimedBuffProvider((value, timer) => new SupportBoxAttackBuff { Value = value, Timer = timer });
