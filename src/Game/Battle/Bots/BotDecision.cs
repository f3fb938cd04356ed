using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine;

namespace Corvane.Battle.Bots;

/// <summary>
/// One decision of a bot: what it knows, and what it can do. It only asks, as a player's hand does; the battle carries
/// it out. Whatever it does ends the decision and answers true, so that a rule can return it.
/// </summary>
public sealed class BotDecision(World world, TowersConfig towers, DevSettings settings, ILogger logger)
{
    private const float SecondsBetweenPurchases = 0.1f;

    private readonly int[] _deck = new int[GameConstants.CardsInDeckCount];
    private readonly BotBoard _rivalBoard = new();

    /// <summary>The bot's team.</summary>
    public Entity Team { get; private set; } = null!;

    public Entity OppositeTeam => Team.GetTeam(opposite: true);

    public Entity State { get; private set; } = null!;

    /// <summary>The kinds of tower in the deck. A Cosplayer counts as the one that it imitates.</summary>
    public ReadOnlySpan<int> Deck => _deck;

    public BotBoard Board { get; } = new();

    public float Mana => Team.Get<Mana>().Value;

    /// <summary>How far the first enemy has come, as a share of the road.</summary>
    public float MaxMobDistance => Team.Get<MaxUnitPassedDistance>().Percent;

    public float BattleTime => State.Get<BattleTime>().Time;

    public bool HasEmptyPlace
    {
        get
        {
            foreach (var place in Team.Get<TeamTowerPlaces>().TowerPlaces)
                if (!place.Has<BusyPlace>()) return true;
            return false;
        }
    }

    public void Begin(Entity team, Entity state)
    {
        (Team, State) = (team, state);
        team.Get<TowersDeck>().TowersIDs.CopyTo(_deck, 0);
        if (team.Has<CosplayerImitationEffect>() && _deck.IndexOf(TowerIds.Cosplayer) is >= 0 and var slot)
            _deck[slot] = team.Get<CosplayerImitationEffect>().CurrentTowerId;
        Board.Fill(team);
        MergeBans.Mark(this);
    }

    public BotBoard ReadRivalBoard()
    {
        _rivalBoard.Fill(OppositeTeam);
        return _rivalBoard;
    }

    public bool Has(int towerId) => Deck.Contains(towerId);

    public bool IsOfClass(int towerId, ETowerClassType classes) => towers.GetConfigByTowerId(towerId).IsHasAnyClassesType(classes);

    /// <summary>The first kind of tower of the class in the deck, or 0.</summary>
    public int FindOfClass(ETowerClassType classes)
    {
        foreach (var tower in Deck)
            if (IsOfClass(tower, classes)) return tower;
        return 0;
    }

    /// <summary>The upgrades of a slot of the deck; 0 for towers with a skill instead.</summary>
    public int GetUpgradeLevel(int slot) =>
        Team.Get<TowerTypesEntities>().Towers[slot] is var type && type.Has<UpgradeLevel>() ? type.Get<UpgradeLevel>().Level : 0;

    public int GetUpgradePrice(int slot) => Team.GetUpgradePrice(towers, Deck[slot]);

    /// <summary>Drops a tower on another. Without one of them, or when it would have no effect, the bot looks for something else.</summary>
    public bool Merge(BotTowerData? tower, BotTowerData? target, string action)
    {
        if (tower is null || target is null || tower.Entity.Has<FrozenTowerState>()) return false;
        if (target.Entity.Has<FrozenTowerState>() && tower.Id != TowerIds.General) return false;
        if (Team.Has<BotLastDrop>() && Team.Get<BotLastDrop>() is var last && last.Tower == tower.Entity && last.Target == target.Entity) return false;
        Team.Set(new BotLastDrop { Tower = tower.Entity, Target = target.Entity });
        world.RaiseEvent(new MergeTowerRequest { DragTower = tower.Entity, PlaceNearest = target.Entity.Get<TowerPlaceEntityLink>().TowerPlaceEntity });
        return End(action, tower, target);
    }

    public bool Buy(string action)
    {
        var request = world.CreateEntity();
        request.Set<BuyTowerRequest>();
        request.Set(Team.Get<InTeam>());
        End(action);
        Team.Get<TimeComponent>().Value = SecondsBetweenPurchases;
        Team.Set<BotBoughtTowerOnLastAction>();
        return true;
    }

    public bool Upgrade(int towerId, string action)
    {
        world.RaiseEvent(new TowerUpgradeLevelRequest { TowerId = towerId }).Set(Team.Get<InTeam>());
        return End(action);
    }

    /// <param name="type">The team's entity for the kind of tower.</param>
    public bool UseSkill(Entity type, string action)
    {
        type.Set<TowerSkillRequest>();
        return End(action);
    }

    public bool Click(BotTowerData tower, string action)
    {
        world.RaiseEvent(new TowerClickEvent { TowerEntity = tower.Entity });
        return End(action, tower);
    }

    private bool End(string action, BotTowerData? tower = null, BotTowerData? target = null)
    {
        Team.Remove<BotMakeDecisionTrigger>();
        Team.Remove<BotBoughtTowerOnLastAction>();
        if (settings.BotLogs) logger.Print($"Bot -> {(Team.Has<Player>() ? "P" : "B")} -> {action} {tower} {target}".TrimEnd());
        return true;
    }
}
