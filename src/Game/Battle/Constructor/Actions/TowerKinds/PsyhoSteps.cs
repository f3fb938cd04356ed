using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Steps for Psyhos. Those of a side that stand beside each other are a group, and share one list of its members.

/// <summary>Finds the groups of Psyhos on the entity's side.</summary>
public sealed class RecalculatePsyhoANodeConfig : ActionNodeConfig
{
    private readonly Entity?[,] _alone = new Entity?[GameConstants.TowerPlacesCols, GameConstants.TowerPlacesRows];

    private Filter _abilities = null!;

    /// <summary>Whether this happens only once in a frame, even if many towers have changed. The children are skipped the other times.</summary>
    public bool OncePerFrame { get; init; }

    protected override void OnBuild(IBuildContext context) => _abilities = context.Filter.With<AbilityTag>().With<NcPsyho>().Without<ClearEntity>().Build();

    protected override Entity? Next(Entity entity)
    {
        var areKnown = OncePerFrame;
        Array.Clear(_alone);
        foreach (var ability in _abilities)
        {
            if (!ability.InSameTeam(entity)) continue;
            _alone[ability.GetCell().X, ability.GetCell().Y] = ability;
            areKnown &= ability.Has<NcPsyhoUpdatedThisFrameFlag>();
            if (OncePerFrame) ability.Set<NcPsyhoUpdatedThisFrameFlag>();
        }
        if (areKnown) return null;
        for (var x = 0; x < GameConstants.TowerPlacesCols; x++)
            for (var y = 0; y < GameConstants.TowerPlacesRows; y++)
                if (_alone[x, y] is not null) Join(x, y, []);
        return entity;
    }

    private void Join(int x, int y, List<Entity> group)
    {
        if (!TeamTowerPlacesExtensions.IsValidIndex(x, y) || _alone[x, y] is not { } ability) return;
        _alone[x, y] = null;
        group.Add(ability);
        ability.Get<NcPsyho>().Group = group;
        Join(x - 1, y, group);
        Join(x + 1, y, group);
        Join(x, y - 1, group);
        Join(x, y + 1, group);
    }
}

/// <summary>Replaces the members of the Psyho's group by the selected entities.</summary>
public sealed class SetPsyhoGroupANodeConfig : ActionNodeConfig
{
    public required IManySelector ManySelector { get; init; }

    protected override void Act(Entity entity)
    {
        var selection = ManySelector.Select(entity);
        var group = entity.Get<NcPsyho>().Group ??= [];
        group.Clear();
        foreach (var selected in selection) group.Add(selected);
    }
}

/// <summary>Overloads all members of a Psyho's group if one of them is overloaded, and ends the overload of all if none is.</summary>
public sealed class PsyhoTalentValidateOverloadANodeConfig : ActionNodeConfig
{
    public required IManySelector AbilitySelector { get; init; }

    protected override void Act(Entity entity)
    {
        foreach (var ability in AbilitySelector.Select(entity))
        {
            if (ability.Get<NcPsyho>().Group is not { } group) continue;
            var isOverloaded = group.Exists(static member => member.GetDelayEffectData<PsyhoTalentOverloadData>() is not null);
            foreach (var member in group)
                if (isOverloaded) member.Set<PsyhoTalent_1_1_OverloadTag>();
                else member.Remove<PsyhoTalent_1_1_OverloadTag>();
        }
    }
}

/// <summary>Shows a wire from a Psyho's tower to each Psyho beside it.</summary>
public sealed class UpdateWiresANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var tower = entity.Get<TowerEntityLink>().TowerEntity;
        var wires = EntityProvider.TryGetComponent<NcWiresComponent>(entity, out var present) ? present.Wires : CreateWires(entity, tower);
        wires.Phase = tower.Get<TowerPhase>().Phase;

        var team = entity.GetTeam();
        var up = team.GetRowAbove();
        (wires.IsUp, wires.IsDown) = (IsLinked(new(0, up)), IsLinked(new(0, -up)));
        (wires.IsRight, wires.IsLeft) = (IsLinked(new(1, 0)), IsLinked(new(-1, 0)));

        bool IsLinked(BoardCell side) => HasPsyho(team.Get<TeamTowerPlaces>().GetPlace(tower.GetCell() + side));
    }

    private static Wires CreateWires(Entity ability, Entity tower)
    {
        ability.Instantiate(new TemplateComponentSettings { UsePool = false });
        var view = ability.Get<TransformComponent>().Transform.Object;
        view.MoveTo(tower.Get<Tower>().TowerRootView.Object, keepPlace: true);
        view.Transform.Position = tower.Get<TransformComponent>().Position;
        var wires = view.Get<Wires>()!;
        ability.Set(new NcWiresComponent { Wires = wires });
        return wires;
    }

    private static bool HasPsyho(Entity? place) =>
        place is not null && !place.Has<RemoveTowerRequest>() && place.TowerOnPlace() is { } tower && !tower.Has<ClearEntity>()
            && tower.MainAbility<NcPsyho>() is not null;
}
