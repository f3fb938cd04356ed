using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Gives everybody inside the area its buff, once however often it is performed.</summary>
public abstract class ApplyAreaBuffConfig<TBuff> : HoldingNodeConfig where TBuff : struct, IAreaBuff
{
    /// <summary>Performed on everybody who gets the buff. It must not change who is inside.</summary>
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

public sealed class ApplyCollideDesArmorANodeConfig : ApplyAreaBuffConfig<NcArmorBuff>
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override NcArmorBuff MakeBuff(Entity area) => new() { SourceEntity = area, ArmorValue = FloatValueProvider.GetValue(area) };
}

/// <summary>Takes the area's buff from everybody inside.</summary>
public abstract class UnApplyAreaBuffConfig<TBuff> : HoldingNodeConfig where TBuff : struct, IAreaBuff
{
    /// <summary>Performed on everybody who loses the buff.</summary>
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
                // The tree may have taken more buffs than this one.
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

/// <summary>Takes one buff from the unit whose area is gone or no longer covers it. Armour may also come from what is no area; that stays.</summary>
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
