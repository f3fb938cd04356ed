using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>As long as one of them shouts, all units of its road are faster.</summary>
public sealed class MegaphoneAbilitySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Team>().With<TeamUnits>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var units = entity.Get<TeamUnits>().Units;
        Entity? shouter = null;
        foreach (var unit in units)
            if (shouter is null && unit.IsValid() && unit.Has<MegaphoneAbility>()) shouter = unit;
        foreach (var unit in units)
        {
            if (!unit.IsValid() || unit.HasBuff<MegaphoneEffect>() == shouter is not null) continue;
            if (shouter is not null) unit.AddBuff(new MegaphoneEffect { AccelerationPercent = shouter.Get<MegaphoneAbility>().AccelerationPercent });
            else unit.RemoveBuffs(static buff => buff is MegaphoneEffect);
        }
    }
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
