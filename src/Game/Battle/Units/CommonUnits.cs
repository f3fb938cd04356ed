using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config.Coop;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

public static class CommonUnits
{
    /// <summary>A factor on the speed of units in co-op. They are slower there, since the player has two boards to watch.</summary>
    private const float Pace = 0.65f;

    /// <summary>The side that killed a unit. If both partners fight it in co-op, it can be either.</summary>
    /// <param name="frag">The event of the unit's death.</param>
    public static Entity GetKillerTeam(this Entity frag) =>
        frag.Has<AbilityLink>() && frag.Get<AbilityLink>().AbilityEntity is var ability && ability.IsValid() && ability.Has<InTeam>()
            ? ability.GetTeam()
            : frag.GetTeam();

    /// <summary>Gives a co-op unit the health, mana and speed of its group in the wave.</summary>
    public static void SetForCoop(this Entity unit, CoopWaveRow group, float healthFactor = 1)
    {
        var health = group.HP * healthFactor;
        unit.Set(new HealthValue { StartValue = health, Value = health });
        unit.Get<ManaReward>().Value = group.Mutagen;
        unit.Get<MoveSpeed>().Speed = unit.Get<UnitConfigLink>().Config.Speed * Pace;
    }
}

/// <summary>Makes co-op units enemies of both partners when they get to where the two roads have met.</summary>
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
