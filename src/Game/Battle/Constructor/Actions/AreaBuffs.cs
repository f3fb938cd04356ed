using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Base class of steps for an area: they give its buff to everything inside. Whatever already has the area's buff gets no second one.
/// </summary>
public abstract class ApplyAreaBuffConfig<TBuff> : HoldingNodeConfig where TBuff : struct, IAreaBuff
{
    /// <summary>The tree that runs on each entity that gets the buff. It must not change what is inside the area.</summary>
    public NodeConfig ForEachNode { get; init; } = new ManyNodeConfig();

    protected sealed override NodeConfig Held => ForEachNode;

    protected sealed override Entity? SelfPerform(Entity? entity, Node held)
    {
        if (entity?.Get<ColliderEffect>().Overlap is not { } inside) return entity;
        var buff = MakeBuff(entity);
        foreach (var covered in inside)
        {
            if (HasBuffOf(covered, entity)) continue;
            covered.AddBuff(buff);
            held.Perform(covered);
        }
        return entity;
    }

    protected abstract TBuff MakeBuff(Entity area);

    private static bool HasBuffOf(Entity covered, Entity area)
    {
        foreach (var buff in covered.GetBuffs())
            if (buff is TBuff given && given.Area == area) return true;
        return false;
    }
}

public sealed class ApplyBikerPuddleSpeedANodeConfig : ApplyAreaBuffConfig<BikerSpeedPuddleBuff>
{
    public IFloatValueProvider? SpeedBuffValue { get; init; }

    protected override BikerSpeedPuddleBuff MakeBuff(Entity area) => new() { SourceEntity = area, Value = SpeedBuffValue?.GetValue(area) ?? 0 };
}

public sealed class ApplyColliderBikerTrapSlowdownANodeConfig : ApplyAreaBuffConfig<NcBikerTrapSlowdown>
{
    protected override NcBikerTrapSlowdown MakeBuff(Entity area) => area.Get<NcBikerTrapSlowdown>() with { Source = area };
}

/// <summary>Changes the armour of everything inside the area.</summary>
public sealed class ApplyCollideDesArmorANodeConfig : ApplyAreaBuffConfig<NcArmorBuff>
{
    /// <summary>The change. Below 0, armour is lowered.</summary>
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override NcArmorBuff MakeBuff(Entity area) => new() { SourceEntity = area, ArmorValue = FloatValueProvider.GetValue(area) };
}

/// <summary>Base class of steps for an area: they remove its buff from everything inside.</summary>
public abstract class UnApplyAreaBuffConfig<TBuff> : HoldingNodeConfig where TBuff : struct, IAreaBuff
{
    /// <summary>The tree that runs on each entity that loses the buff.</summary>
    public NodeConfig ForEachNode { get; init; } = new ManyNodeConfig();

    protected sealed override NodeConfig Held => ForEachNode;

    protected sealed override Entity? SelfPerform(Entity? entity, Node held)
    {
        if (entity?.Get<ColliderEffect>().Overlap is not { } inside) return entity;
        foreach (var covered in inside)
        {
            if (!covered.IsValid()) continue;
            var buffs = covered.GetOrCreateValidBuffsList();
            for (var i = buffs.Length - 1; i >= 0; i--)
            {
                // The tree may have removed other buffs as well.
                if (i >= buffs.Length || buffs[i] is not TBuff given || given.Area != entity) continue;
                buffs.RemoveAt(i);
                covered.MarkBuffsChanged();
                held.Perform(covered);
            }
        }
        return entity;
    }
}

public sealed class UnApplyBikerPuddleSpeedANodeConfig : UnApplyAreaBuffConfig<BikerSpeedPuddleBuff>;

public sealed class UnApplyColliderBikerTrapSlowdownANodeConfig : UnApplyAreaBuffConfig<NcBikerTrapSlowdown>;

public sealed class UnApplyCollideDesArmorANodeConfig : UnApplyAreaBuffConfig<NcArmorBuff>;

/// <summary>
/// Base class of steps for a unit: they remove the buff of an area that has ended or no longer covers the unit, one buff each time. A buff
/// whose source isn't an area stays as long as the source lives.
/// </summary>
public abstract class ValidateAreaBuffConfig<TBuff> : ActionNodeConfig where TBuff : struct, IAreaBuff
{
    protected sealed override void Act(Entity entity)
    {
        var buffs = entity.GetOrCreateValidBuffsList();
        for (var i = buffs.Length - 1; i >= 0; i--)
        {
            if (buffs[i] is not TBuff given || IsCovered(entity, given.Area)) continue;
            buffs.RemoveAt(i);
            entity.MarkBuffsChanged();
            return;
        }
    }

    private static bool IsCovered(Entity entity, Entity? area) =>
        area.IsValid() && (!area.Has<ColliderEffect>() || area.Get<ColliderEffect>().Overlap?.Contains(entity) == true);
}

public sealed class ValidateBikerPuddleSpeedANodeConfig : ValidateAreaBuffConfig<BikerSpeedPuddleBuff>;

public sealed class ValidateBikerTrapSlowdownANodeConfig : ValidateAreaBuffConfig<NcBikerTrapSlowdown>;

public sealed class ValidateDesArmorANodeConfig : ValidateAreaBuffConfig<NcArmorBuff>;
