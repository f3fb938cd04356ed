using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// What the buffs of an entity say, and the trees that wait on it.

/// <summary>What the entity's first buff of a kind says; without one it is 0.</summary>
public class BuffValueProvider<T>(Func<T, float> read) : IFloatValueProvider where T : struct, IBuff
{
    public float GetValue(Entity entity) => entity.GetBuff<T>() is { } buff ? read(buff) : 0;
}

public sealed class UnitArmorBuffValueProvider() : BuffValueProvider<NcUnitArmorBuff>(buff => buff.ArmorValue);

public sealed class ShamanWindMissChanceProvider() : BuffValueProvider<NcShamanWindBuff>(buff => buff.MissChance);

public sealed class ShamanWindBuffTimeProvider : IFloatValueProvider
{
    public required IEntityProvider EntityProvider { get; init; }

    public float GetValue(Entity entity) => EntityProvider.GetEntity(entity).GetBuff<NcShamanWindBuff>()?.Timer ?? 0;
}

/// <summary>How thick the frost on a unit is.</summary>
public sealed class FrostStackCountProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity.GetBuff<NcFrostBuff>()?.StackCount ?? 0;
}

/// <summary>How long until the entity's first delayed tree of this kind is performed.</summary>
public class RemainingTimeDelayEffectProvider<T> : IFloatValueProvider where T : class, IDelayEffectData
{
    public float GetValue(Entity entity) => entity.TryGetDelayEffect<T>(out var effect) ? effect.RemainingDelay : 0;
}

public sealed class RemainingStunTimeProvider : RemainingTimeDelayEffectProvider<StunDelayEffectData>;

public sealed class InfectedDowngradeCountProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity?.GetDelayEffectData<InfectedDownGradeData>()?.Count ?? 0;
}

/// <summary>Which kind of tower has cursed the unit; -1 without a curse.</summary>
public sealed class MutactusDelayEffectDataTowerTypeIdProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity is null ? 0 : entity.GetDelayEffectData<MutactusDelayEffectData>()?.TowerTypeId ?? -1;
}
