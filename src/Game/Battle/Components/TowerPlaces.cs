using Corvane.Battle.View;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>A place of a team's board: its column, counted from the left, and its row.</summary>
public readonly record struct Cell(int X, int Y);

[Ops(Has | Filters)]
public struct TowerPlace : IComponent { public Cell IndexPosition; }

[Ops(Set | Remove | Has | Filters)]
public struct BusyPlace : IComponent;

[Ops(Filters)]
public struct TowerPlaceVfxs : IComponent
{
    public float FromActivateTime;
    public int ActiveIndex;
    public FastList<IShowHide> Vfxs, InactiveVfxs;
}
