using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>The places of the team's board around the performed one.</summary>
public abstract class BaseTowerPlaceNeighboursSelector(params BoardCell[] steps) : CollectingSelector
{
    private Filter _teams = null!;

    public override void OnBuild(IBuildContext context) => _teams = context.Filter.With<TeamTowerPlaces>().With<InTeam>().Build();

    protected override void Collect(Entity entity)
    {
        var cell = entity.Get<TowerPlace>().IndexPosition;
        foreach (var team in _teams)
        {
            if (!team.InSameTeam(entity)) continue;
            foreach (var step in steps) Add(team.Get<TeamTowerPlaces>().GetPlace(cell + step));
        }
    }
}

/// <summary>The diagonal neighbours.</summary>
public sealed class TowerPlaceNeighboursByCrossSelector() : BaseTowerPlaceNeighboursSelector(new(1, 1), new(1, -1), new(-1, -1), new(-1, 1));

/// <summary>The neighbours side by side.</summary>
public sealed class NeighbourTowerPlaceManySelector() : BaseTowerPlaceNeighboursSelector(new(0, 1), new(1, 0), new(-1, 0), new(0, -1));
