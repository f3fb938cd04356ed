using Corvane.Battle.View;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Filters)]
public struct TowerButton : IComponent
{
    public ITowerButtonUi? TowerButtonUi;
    public Entity TowerDataEntity;
}

/// <summary>The tower's counter has changed and its button not yet.</summary>
public struct RefreshTowerButtonCounterRequest : IComponent;

public struct TowerButtonClickEvent : IComponent;
