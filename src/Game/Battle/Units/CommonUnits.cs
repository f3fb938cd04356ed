using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config.Coop;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

public static class CommonUnits
{
    /// <summary>Two players have more to watch.</summary>
    private const float Pace = 0.65f;

    /// <summary>Whose kill a death was: enemies of both partners fall to either of them.</summary>
    public static Entity GetKillerTeam(this Entity frag) =>
        frag.Has<AbilityLink>() && frag.Get<AbilityLink>().AbilityEntity is var ability && ability.IsValid() && ability.Has<InTeam>()
            ? ability.GetTeam()
            : frag.GetTeam();

    /// <summary>In co-op a unit has what its group in the wave has.</summary>
    public static void SetForCoop(this Entity unit, CoopWaveRow group, float healthFactor = 1)
    {
        var health = group.HP * healthFactor;
        unit.Set(new HealthValue { StartValue = health, Value = health });
        unit.Get<ManaReward>().Value = group.Mutagen;
        unit.Get<MoveSpeed>().Speed = unit.Get<UnitConfigLink>().Config.Speed * Pace;
    }
}

/// <summary>Where the roads of two co-op players have met, their enemies are enemies of both.</summary>
public sealed class MakeCommonUnitsForTwoPlayersSystem : EntitySystem
{
    private const int LastOwnPoint = 1;

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<UnitChangeWaypointOnFrameFlag>().With<WaypointTarget>().With<Unit>().With<InTeam>().Without<CommonUnit>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<WaypointTarget>().Index <= LastOwnPoint) return;
        entity.Set<CommonUnit>();
        entity.GetTeam(opposite: true).Get<TeamUnits>().Units.Add(entity);
    }
}
