using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of selectors for the places around the current one, on the same board.</summary>
/// <param name="steps">How many columns and rows away each of the places is.</param>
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

/// <summary>Selects the places that touch the current one only at a corner.</summary>
public sealed class TowerPlaceNeighboursByCrossSelector() : BaseTowerPlaceNeighboursSelector(new(1, 1), new(1, -1), new(-1, -1), new(-1, 1));

/// <summary>Selects the places directly beside, above and below the current one.</summary>
public sealed class NeighbourTowerPlaceManySelector() : BaseTowerPlaceNeighboursSelector(new(0, 1), new(1, 0), new(-1, 0), new(0, -1));
