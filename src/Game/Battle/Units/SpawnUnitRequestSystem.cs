/*
 * Turns each spawn request into one unit, made by SpawnUnitTool on the chosen side. Its health and
 * reward come from the co-op wave at once, or are marked to be filled in later. What the request
 * carries is then copied to the unit, where other systems pick it up, such as
 * InitPathMovementSystem for the starting distance.
 */
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Rewards;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Creates the single units that abilities ask for, on the road of their own side or of the other one.</summary>
public sealed class SpawnUnitRequestSystem(SpawnUnitTool units) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<SpawnUnitRequest>().With<UnitConfigLink>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (World.IsPaused())
        {
            // Keeps the request until the pause is over.
            entity.Set<WaitFrame>();
            return;
        }
        var team = entity.GetTeam(opposite: !entity.Get<SpawnUnitRequest>().SpawnOnSameTeam);
        var unit = units.SpawnUnit(entity.Get<UnitConfigLink>().Config, team.Get<InTeam>());
        // Takes the first group of the wave. Without co-op data, or with an empty wave, the other
        // branch runs.
        if (World.First<COOPWavesData>() is { } state && state.Get<COOPWavesData>().WaveData is [var group, ..]) unit.SetForCoop(group.Group);
        else
        {
            unit.Set<HealthValue>();
            // Keeps NsFragEventSystem from reporting the unit as dead before it has health.
            unit.Set<HealthNotInitialized>();
            unit.Set<ManaRewardNotInitialized>();
        }
        unit.SetComponentFromEntity<SummonerHealthValue>(entity);
        unit.SetComponentFromEntity<ArmorNotInitializedFlag>(entity);
        unit.SetComponentFromEntity<Minion>(entity);
        unit.SetComponentFromEntity<UnitMovementAtDistance>(entity);
        unit.SetComponentFromEntity<MoreHealth>(entity);
        unit.SetComponentFromEntity<MutagenTransporter>(entity);
        unit.SetComponentFromEntity<SummonTag>(entity);
        // Comes after SetForCoop, which overwrites the reward.
        if (entity.Has<ManaRewardMultiplier>()) unit.MultiplyManaReward(entity.Get<ManaRewardMultiplier>().Value);
    }
}
