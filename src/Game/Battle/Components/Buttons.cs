/*
 * Holds the state and markers of buttons as components; trees may filter by those with Filters,
 * but can't set, remove or copy any.
 */
using Corvane.Battle.View;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Filters)]
public struct TowerButton : IComponent
{
    public ITowerButtonUi TowerButtonUi;
    public Entity TowerDataEntity;
}

public struct TowerButtonClickEvent : IComponent;

[Ops(Filters)]
public struct UpgradeButtonTag : IComponent;

[Ops(Filters)]
public struct SkillButtonTag : IComponent;

public struct FillSpeed : IComponent { public float Speed; }
