using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Values of the buffs and delayed trees that an entity has.

/// <summary>A value of the entity's first buff of a type. It is 0 if there is none.</summary>
public class BuffValueProvider<T>(Func<T, float> read) : IFloatValueProvider where T : struct, IBuff
{
    public float GetValue(Entity entity) => entity.GetBuff<T>() is { } buff ? read(buff) : 0;
}

public sealed class UnitArmorBuffValueProvider() : BuffValueProvider<NcUnitArmorBuff>(buff => buff.ArmorValue);

public sealed class ShamanWindMissChanceProvider() : BuffValueProvider<NcShamanWindBuff>(buff => buff.MissChance);

/// <summary>How many seconds the Shaman's wind stays on an entity. It is 0 if there is none.</summary>
public sealed class ShamanWindBuffTimeProvider : IFloatValueProvider
{
    public required IEntityProvider EntityProvider { get; init; }

    public float GetValue(Entity entity) => EntityProvider.GetEntity(entity).GetBuff<NcShamanWindBuff>()?.Timer ?? 0;
}

/// <summary>The number of stacks of frost on a unit.</summary>
public sealed class FrostStackCountProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity.GetBuff<NcFrostBuff>()?.StackCount ?? 0;
}

/// <summary>How many seconds remain until the entity's delayed tree with this mark runs. It is 0 if there is none.</summary>
public class RemainingTimeDelayEffectProvider<T> : IFloatValueProvider where T : class, IDelayEffectData
{
    public float GetValue(Entity entity) => entity.TryGetDelayEffect<T>(out var effect) ? effect.RemainingDelay : 0;
}

public sealed class RemainingStunTimeProvider : RemainingTimeDelayEffectProvider<StunDelayEffectData>;

/// <summary>How many tiers an infected tower will lose.</summary>
public sealed class InfectedDowngradeCountProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity?.GetDelayEffectData<InfectedDownGradeData>()?.Count ?? 0;
}

/// <summary>The kind of tower that has cursed the unit, or -1 if it isn't cursed.</summary>
public sealed class MutactusDelayEffectDataTowerTypeIdProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity is null ? 0 : entity.GetDelayEffectData<MutactusDelayEffectData>()?.TowerTypeId ?? -1;
}
