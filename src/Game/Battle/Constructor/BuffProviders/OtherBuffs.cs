using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Always the same buff, with the values written here.</summary>
public sealed class ConstantBuff : IBuffProvider
{
    public required IBuff Buff { get; init; }

    public IBuff GetBuff(Entity entity) => Buff;
}

/// <summary>The buff that another entity would give.</summary>
public sealed class CompositeBuffProvider : IBuffProvider
{
    public required IEntityProvider EntityProvider { get; init; }
    public required IBuffProvider BuffProvider { get; init; }

    public IBuff? GetBuff(Entity entity) => EntityProvider.GetEntity(entity) is { } giver ? BuffProvider.GetBuff(giver) : null;
}

public sealed class ArmorBuffProvider : IBuffProvider
{
    public required IFloatValueProvider ValueProvider { get; init; }
    public required IEntityProvider EntityProvider { get; init; }

    public IBuff GetBuff(Entity entity) =>
        new NcArmorBuff { ArmorValue = ValueProvider.GetValue(entity), SourceEntity = EntityProvider.GetEntity(entity) };
}

public sealed class BoyTalent_1_1_BuffProvider : IBuffProvider
{
    public required IEntityProvider ToBoyFlagEntityProvider { get; init; }

    public IBuff GetBuff(Entity entity) => new BoyTalent_1_1_LittleDefenderBuff { FlagEntity = ToBoyFlagEntityProvider.GetValidEntity(entity) };
}

/// <summary>So much for each, up to a limit, but never less than nothing.</summary>
public sealed class CoachTalent_1_2_EnergyBarBuffFactoryProvider : IBuffProvider
{
    public required IFloatValueProvider PerEachProvider { get; init; }
    public required IFloatValueProvider CapProvider { get; init; }
    public required IIntValueProvider CountProvider { get; init; }

    public IBuff GetBuff(Entity entity)
    {
        var sum = PerEachProvider.GetValue(entity) * CountProvider.GetValue(entity);
        return new CoachTalent_1_2_EnergyBarBuff { Value = sum < 0 ? 0 : Math.Min(sum, CapProvider.GetValue(entity)) };
    }
}

public sealed class CosplayerImitationBuffFlagFactoryProvider : IBuffProvider
{
    public IBuff GetBuff(Entity entity) => new NcCosplayerImitationBuffFlag();
}

public sealed class FrostBuffFactoryProvider : IBuffProvider
{
    public required IFloatValueProvider SlowDownPerStackProvider { get; init; }
    public required IIntValueProvider CountStackProvider { get; init; }

    public IBuff GetBuff(Entity entity) =>
        new NcFrostBuff { SlowDownPerStack = SlowDownPerStackProvider.GetValue(entity), StackCount = CountStackProvider.GetValue(entity) };
}

public sealed class IcemanSlowdownBuffProvider : IBuffProvider
{
    public IEntityProvider? EntityProvider { get; init; }

    public IBuff? GetBuff(Entity entity) =>
        EntityProvider.TryGetComponent<NcIceman>(entity, out var iceman) ? new NcIcemanSlowDebuff { Value = iceman.Slowdown } : null;
}

/// <summary>Empty: the rule that gives it fills in the charges.</summary>
public sealed class LecanTalent_2_2_WellFedBuffProvider : IBuffProvider
{
    public IBuff GetBuff(Entity entity) => new LecanTalent_2_2_WellfedBuff();
}

/// <summary>Without stacks: the rule that gives it counts them.</summary>
public sealed class MetalmanCurseBuffFactoryProvider : IBuffProvider
{
    public IBuff GetBuff(Entity entity) => new NcMetalmanCurse();
}

public sealed class PsyhoTalent_1_1_OverloadBuffFactory : IBuffProvider
{
    public required IFloatValueProvider PerEachValueBuffProvider { get; init; }
    public required IIntValueProvider CountProvider { get; init; }

    public IBuff GetBuff(Entity entity) =>
        new PsyhoTalent_1_1_OverloadBuff { AddDamagePerEach = PerEachValueBuffProvider.GetValue(entity), CountInGroup = CountProvider.GetValue(entity) };
}

public sealed class ShamanFireFactoryBuffProvider : IBuffProvider
{
    public IEntityProvider? EntityProvider { get; init; }
    public required IFloatValueProvider TimerFloatValueProvider { get; init; }

    public IBuff? GetBuff(Entity entity) => EntityProvider.TryGetComponent<NcShaman>(entity, out var shaman)
        ? new NcShamanFireBuff { Value = shaman.ShamanFireBuffValue, Timer = TimerFloatValueProvider.GetValue(entity) }
        : null;
}

public sealed class ShamanWindFactoryBuffProvider : IBuffProvider
{
    public IEntityProvider? EntityProvider { get; init; }
    public required IFloatValueProvider TimerFloatValueProvider { get; init; }

    public IBuff? GetBuff(Entity entity) => EntityProvider.TryGetComponent<NcShaman>(entity, out var shaman)
        ? new NcShamanWindBuff { MissChance = shaman.ShamanWindMissChance, Timer = TimerFloatValueProvider.GetValue(entity) }
        : null;
}
