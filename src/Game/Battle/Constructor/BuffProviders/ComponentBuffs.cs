using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class ChemistFactoryBuffProvider() : ComponentBuffProvider<NcChemist>(chemist => new NcChemistArmorBuff { ArmorValue = chemist.ArmorBuffValue });

public sealed class CoachBuffFactoryProvider()
    : ComponentBuffProvider<NcCoach>(coach => new NcCoachSpeedBuff { Timer = coach.Duration, Value = coach.AddSpeedValue });

/// <summary>The frost buff that the entity has as a component.</summary>
public sealed class FrostBuffProvider() : ComponentBuffProvider<NcFrostBuff>(frost => frost);

public sealed class LadyBuffFactory() : ComponentBuffProvider<NcLady>(lady => new NcLadyDamageBuff { Value = lady.AddDamageValue });

public sealed class MouthPieceBuffFactoryProvider() : ComponentBuffProvider<NcMouthpiece>(mouthpiece => new NcMouthPieceBuff { Value = mouthpiece.BuffValue });

public sealed class ScarecrowBuffFactoryProvider() : ComponentBuffProvider<NcScarecrow>(scarecrow => new NcScarecrowBuff { Value = scarecrow.BuffValue });

/// <summary>The buff that has just run out. The entity must be the event that tells of it.</summary>
public sealed class BuffWithTimerEndedEventBuffProvider() : ComponentBuffProvider<BuffWithTimerEndedEvent>(ended => ended.Buff);

/// <summary>One charge of the AI tower: a good one in its blue phase, a bad one in the red.</summary>
public sealed class AiBuffFactoryProvider : IBuffProvider
{
    private const int BluePhase = 1;

    public IBuff GetBuff(Entity entity)
    {
        ref var ai = ref entity.Get<NcAi>();
        var isBlue = entity.Get<TowerPhase>().Phase == BluePhase;
        return new NcAiBuff
        {
            Value = isBlue ? ai.BlueBuffValue : ai.RedBuffValue,
            CritChanceBuffValue = isBlue ? ai.BlueCritChanceBuffValue : 0,
            Count = 1,
            AIMaxCharges = ai.AIMaxCharges,
        };
    }
}

public sealed class BeeBuffFactoryProvider : IBuffProvider
{
    public IBuff? GetBuff(Entity entity) =>
        entity.IsValid() && entity.Has<NcBeeKeeper>() ? new NcBeeBuff { Value = entity.Get<NcBeeKeeper>().ElementalBuff } : null;
}

/// <summary>The <see cref="PowerStoneBuff"/> that the entity has as a component. Null if it has none.</summary>
public sealed class PowerStoneBuffProvider : IBuffProvider
{
    public IBuff? GetBuff(Entity entity) => entity.Has<PowerStoneBuff>() ? entity.Get<PowerStoneBuff>() : null;
}

/// <summary>The <see cref="NcPredictorBuff"/> or <see cref="NcPredictorCurse"/> that the entity has as a component.</summary>
public sealed class PredictorBuffFactoryProvider : IBuffProvider
{
    public IBuff GetBuff(Entity entity) => entity.Has<NcPredictorBuff>() ? entity.Get<NcPredictorBuff>() : entity.Get<NcPredictorCurse>();
}

/// <summary>The buff for the neighbours of a Tesla Coil. It is another one in the second phase.</summary>
public sealed class TeslaBuffFactoryProvider : IBuffProvider
{
    private const int SpecialPhase = 2;

    public required IIntValueProvider TowerPhaseIntValueProvider { get; init; }

    public IBuff GetBuff(Entity entity)
    {
        ref var tesla = ref entity.Get<TeslaCoilAbility>();
        return TowerPhaseIntValueProvider.GetValue(entity) == SpecialPhase
            ? new NcTeslaBuff { PhaseNumber = SpecialPhase, AddSpeedAttack = tesla.SpecialSpeedBuff, AddCritChance = tesla.SpecialCritBuff }
            : new NcTeslaBuff { PhaseNumber = 1, AddSpeedAttack = tesla.RegularSpeedBuff, AddCritChance = tesla.RegularCritBuff };
    }
}
