using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Keeps a buff on units as long as an entity of their side gives it. In co-op, units that attack both sides get it from either.</summary>
/// <typeparam name="TGiver">The component of the entities that give the buff.</typeparam>
/// <typeparam name="TBuff">The buff.</typeparam>
public abstract class UnitAuraSystem<TGiver, TBuff> : EntitySystem where TGiver : struct, IComponent where TBuff : struct, IBuff
{
    private Filter _givers = null!;

    public override void Awake()
    {
        base.Awake();
        _givers = World.Filter.With<TGiver>().With<InTeam>().Without<ClearEntity>().Build();
    }

    protected sealed override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Unit>().With<InTeam>().With<PositionComponent>().Without<ClearEntity>();

    protected sealed override void Update(Entity entity, float deltaTime)
    {
        var giver = FindGiver(entity);
        if (entity.HasBuff<TBuff>() != giver is not null) entity.ReplaceBuff<TBuff>(giver is null ? null : CreateBuff(giver.Get<TGiver>()));
    }

    /// <summary>Whether the buff reaches the unit. By default it reaches all units of the side.</summary>
    protected virtual bool Reaches(Entity giver, Entity unit) => true;

    protected abstract TBuff CreateBuff(in TGiver giver);

    private Entity? FindGiver(Entity unit)
    {
        foreach (var giver in _givers)
            if (giver.InSameTeam(unit) && Reaches(giver, unit)) return giver;
        return null;
    }
}

/// <summary>Makes all units on a road faster as long as one with a megaphone is among them.</summary>
public sealed class MegaphoneAbilitySystem : UnitAuraSystem<MegaphoneAbility, MegaphoneEffect>
{
    protected override MegaphoneEffect CreateBuff(in MegaphoneAbility giver) => new() { AccelerationPercent = giver.AccelerationPercent };
}

/// <summary>Weakens the critical hits of a side's towers as long as a telepath is on its road.</summary>
public sealed class TelepathAbilitySystem : EntitySystem
{
    private Filter _abilities = null!;

    public override void Awake()
    {
        base.Awake();
        _abilities = World.Filter.With<AbilityTag>().With<InTeam>().With<CriticalDamage>().Without<ClearEntity>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var ability in _abilities)
        {
            if (!ability.Has<CriticalModificationWithTelepath>() || ability.Get<CriticalModificationWithTelepath>().Source.IsValid()) continue;
            ability.Get<CriticalDamage>().TelepathCritMultiplier = 0;
            ability.Remove<CriticalModificationWithTelepath>();
        }
        base.Update(deltaTime);
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<TelepathAbility>().With<Unit>().With<InTeam>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var ability in _abilities)
        {
            if (ability.Has<CriticalModificationWithTelepath>() || !ability.InSameTeam(entity)) continue;
            ability.Get<CriticalDamage>().TelepathCritMultiplier = entity.Get<TelepathAbility>().CritMultiplier;
            ability.Set(new CriticalModificationWithTelepath { Source = entity });
        }
    }
}
