using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Units have a buff as long as somebody of their side gives it. Whoever is an enemy of two partners belongs to both.</summary>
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

    protected virtual bool Reaches(Entity giver, Entity unit) => true;

    protected abstract TBuff CreateBuff(in TGiver giver);

    private Entity? FindGiver(Entity unit)
    {
        foreach (var giver in _givers)
            if (giver.InSameTeam(unit) && Reaches(giver, unit)) return giver;
        return null;
    }
}

/// <summary>As long as one of them shouts, all units of its road are faster.</summary>
public sealed class MegaphoneAbilitySystem : UnitAuraSystem<MegaphoneAbility, MegaphoneEffect>
{
    protected override MegaphoneEffect CreateBuff(in MegaphoneAbility giver) => new() { AccelerationPercent = giver.AccelerationPercent };
}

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
