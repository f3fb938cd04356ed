using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Teams;

/// <summary>Takes hearts from a side when an enemy has reached its house. In co-op, units that attack both sides take them from both.</summary>
public sealed class CheckPlayerHpSystem : EntitySystem
{
    private Filter _teams = null!;

    public override void Awake()
    {
        base.Awake();
        _teams = World.Filter.With<PlayerHealthValue>().With<InTeam>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.On<UnitReachedTargetHpEvent>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var arrival = ref entity.Get<UnitReachedTargetHpEvent>();
        foreach (var team in _teams)
        {
            if (!team.InSameTeam(entity)) continue;
            ref var health = ref team.Get<PlayerHealthValue>();
            var taken = Math.Min(health.Value, arrival.DamagePlayerHP);
            health.Value -= taken;
            health.Taken += taken;
            health.LastUnitHealth = arrival.LastUnitHealth;
            team.Set<OnChangedTeamHP>();
        }
    }
}

/// <summary>Plays a sound when a side has lost hearts.</summary>
public sealed class TeamDamageEffectSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<OnChangedTeamHP>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<OnChangedTeamHP>();
        World.CreateEntity().Set(new PlaySoundRequest { Sound = ESound.UX_Heart_Loss });
    }
}
