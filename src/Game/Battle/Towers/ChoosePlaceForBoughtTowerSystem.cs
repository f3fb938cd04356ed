using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Ecs;
using Corvane.Engine.Chance;

namespace Corvane.Battle.Towers;

/// <summary>
/// Chooses a random free place for a tower that a side wants to buy. Purchases that follow each other quickly get different places. The
/// tower is paid for when it is installed.
/// </summary>
public sealed class ChoosePlaceForBoughtTowerSystem(Random random) : EntitySystem
{
    private readonly List<Entity> _free = [], _promised = [];
    private Filter _places = null!, _installations = null!;

    public override void Awake()
    {
        base.Awake();
        _places = World.Filter.With<TowerPlace>().With<InTeam>().Without<BusyPlace>().Build();
        _installations = World.Filter.With<InstallTowerOnPlaceRequest>().With<TargetEntity>().Build();
    }

    public override void Update(float deltaTime)
    {
        _promised.Clear();
        foreach (var installation in _installations) _promised.Add(installation.Get<TargetEntity>().Target!);
        base.Update(deltaTime);
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<BuyTowerRequest>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        _free.Clear();
        foreach (var place in _places)
            if (place.InSameTeam(entity) && !_promised.Contains(place)) _free.Add(place);
        entity.Set<ClearEntity>();
        if (random.RandomElement(_free) is not { } chosen) return;
        _promised.Add(chosen);

        var request = World.RaiseEvent(new InstallTowerOnPlaceRequest { TowerIsBought = true });
        request.Set(entity.Get<InTeam>());
        request.Set(new TargetEntity { Target = chosen });
        if (World.First<ExactTowerTypeToBuy>() is { } exact) request.Set(new TowerTypeId { Id = exact.Get<ExactTowerTypeToBuy>().Id });
    }
}

/// <summary>
/// Chooses a random tower type of the deck for an installation that names none. It avoids towers that only help others, as long as there
/// is none to help.
/// </summary>
public sealed class NsRandomInstallTowerSystem(Random random) : EntitySystem
{
    private Filter _towers = null!;

    public override void Awake()
    {
        base.Awake();
        _towers = World.Filter.With<Tower>().With<InTeam>().With<TowerConfigLink>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.On<InstallTowerOnPlaceRequest>().With<TargetEntity>().With<InTeam>().Without<TowerTypeId>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var deck = entity.GetTeam().Get<TowersDeck>().TowerConfigs;
        var tower = random.RandomElement(deck)!;
        if (IsAura(tower) && !HasTowerToHelp(entity) && random.RandomElement([.. deck.Where(other => !IsAura(other))]) is { } helpful) tower = helpful;
        entity.Set(new TowerTypeId { Id = tower.Id });
    }

    private bool HasTowerToHelp(Entity request)
    {
        foreach (var tower in _towers)
            if (tower.InSameTeam(request) && !IsAura(tower.Get<TowerConfigLink>().Link)) return true;
        return false;
    }

    private static bool IsAura(Config.Cards.TowerConfig tower) => tower.IsHasAnyClassesType(Data.ETowerClassType.Auragenerator);
}
