using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A buff with fixed values.</summary>
public sealed class ConstantBuff : IBuffProvider
{
    public required IBuff Buff { get; init; }

    public IBuff GetBuff(Entity entity) => Buff;
}

/// <summary>The buff that another entity would give. Null if there is no such entity.</summary>
public sealed class CompositeBuffProvider : IBuffProvider
{
    public required IEntityProvider EntityProvider { get; init; }
    public required IBuffProvider BuffProvider { get; init; }

    public IBuff? GetBuff(Entity entity) => EntityProvider.GetEntity(entity) is { } giver ? BuffProvider.GetBuff(giver) : null;
}

public sealed class ArmorBuffProvider : IBuffProvider
{
    public required IFloatValueProvider ValueProvider { get; init; }
    /// <summary>The entity from which the buff comes, such as an area.</summary>
    public required IEntityProvider EntityProvider { get; init; }

    public IBuff GetBuff(Entity entity) =>
        new NcArmorBuff { ArmorValue = ValueProvider.GetValue(entity), SourceEntity = EntityProvider.GetEntity(entity) };
}

public sealed class BoyTalent_1_1_BuffProvider : IBuffProvider
{
    public required IEntityProvider ToBoyFlagEntityProvider { get; init; }

    public IBuff GetBuff(Entity entity) => new BoyTalent_1_1_LittleDefenderBuff { FlagEntity = ToBoyFlagEntityProvider.GetValidEntity(entity) };
}

/// <summary>A buff whose value is <see cref="PerEachProvider"/> times <see cref="CountProvider"/>, from 0 up to <see cref="CapProvider"/>.</summary>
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
    /// <summary>The Iceman's ability. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    public IBuff? GetBuff(Entity entity) =>
        EntityProvider.TryGetComponent<NcIceman>(entity, out var iceman) ? new NcIcemanSlowDebuff { Value = iceman.Slowdown } : null;
}

/// <summary>The talent's buff without any charges. Whatever gives the buff has to fill them in.</summary>
public sealed class LecanTalent_2_2_WellFedBuffProvider : IBuffProvider
{
    public IBuff GetBuff(Entity entity) => new LecanTalent_2_2_WellfedBuff();
}

/// <summary>The curse without any stacks. <see cref="MetalmanTransferBuff"/> counts them.</summary>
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
    /// <summary>The Shaman's ability. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    public required IFloatValueProvider TimerFloatValueProvider { get; init; }

    public IBuff? GetBuff(Entity entity) => EntityProvider.TryGetComponent<NcShaman>(entity, out var shaman)
        ? new NcShamanFireBuff { Value = shaman.ShamanFireBuffValue, Timer = TimerFloatValueProvider.GetValue(entity) }
        : null;
}

public sealed class ShamanWindFactoryBuffProvider : IBuffProvider
{
    /// <summary>The Shaman's ability. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    public required IFloatValueProvider TimerFloatValueProvider { get; init; }

    public IBuff? GetBuff(Entity entity) => EntityProvider.TryGetComponent<NcShaman>(entity, out var shaman)
        ? new NcShamanWindBuff { MissChance = shaman.ShamanWindMissChance, Timer = TimerFloatValueProvider.GetValue(entity) }
        : null;
}
