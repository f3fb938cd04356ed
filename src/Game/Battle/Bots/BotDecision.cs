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
/// One decision of a bot: what the bot knows, and the actions that it can choose from. An action only makes a request, as a player's touch
/// does, and the battle carries it out. Each action ends the decision and returns true, so that a rule can return its result.
/// </summary>
public sealed class BotDecision(World world, TowersConfig towers, DevSettings settings, ILogger logger)
{
    private const float SecondsBetweenPurchases = 0.1f;

    private readonly int[] _deck = new int[GameConstants.CardsInDeckCount];
    private readonly BotBoard _rivalBoard = new();

    /// <summary>The bot's team.</summary>
    public Entity Team { get; private set; } = null!;

    public Entity OppositeTeam => Team.GetTeam(opposite: true);

    /// <summary>The entity of the battle.</summary>
    public Entity State { get; private set; } = null!;

    /// <summary>The kinds of tower in the bot's deck, the main tower first. A Cosplayer counts as the kind that she imitates.</summary>
    public ReadOnlySpan<int> Deck => _deck;

    /// <summary>The bot's own towers.</summary>
    public BotBoard Board { get; } = new();

    public float Mana => Team.Get<Mana>().Value;

    /// <summary>How far the first unit has come on the bot's road, as a share.</summary>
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

    /// <summary>Starts a new decision for the bot that plays the team.</summary>
    /// <param name="state">The entity of the battle.</param>
    public void Begin(Entity team, Entity state)
    {
        (Team, State) = (team, state);
        team.Get<TowersDeck>().TowersIDs.CopyTo(_deck, 0);
        _deck.Replace(TowerIds.Cosplayer, team.GetCosplayerForm());
        Board.Fill(team);
        MergeBans.Mark(this);
    }

    /// <summary>Returns the towers of the other side as they are now.</summary>
    public BotBoard ReadRivalBoard()
    {
        _rivalBoard.Fill(OppositeTeam);
        return _rivalBoard;
    }

    /// <summary>Whether the bot has this kind of tower in its deck.</summary>
    public bool Has(int towerId) => Deck.Contains(towerId);

    public bool IsOfClass(int towerId, ETowerClassType classes) => towers.GetConfigByTowerId(towerId).IsHasAnyClassesType(classes);

    /// <summary>Returns the first kind of tower in the deck that belongs to one of the classes, or 0.</summary>
    public int FindOfClass(ETowerClassType classes)
    {
        foreach (var tower in Deck)
            if (IsOfClass(tower, classes)) return tower;
        return 0;
    }

    /// <summary>Returns the upgrade level of a card in the deck, or 0 if it has a skill instead.</summary>
    /// <param name="slot">The index of the card in the deck.</param>
    public int GetUpgradeLevel(int slot) =>
        Team.Get<TowerTypesEntities>().Towers[slot] is var type && type.Has<UpgradeLevel>() ? type.Get<UpgradeLevel>().Level : 0;

    public int GetUpgradePrice(int slot) => Team.GetUpgradePrice(towers, Deck[slot]);

    /// <summary>
    /// Drops a tower on another. If one of them is null, or if the drop would have no effect, the result is false and
    /// the bot looks for something else.
    /// </summary>
    /// <param name="action">What the log calls the action.</param>
    public bool Merge(BotTowerData? tower, BotTowerData? target, string action)
    {
        if (tower is null || target is null || tower.Entity.Has<FrozenTowerState>()) return false;
        if (target.Entity.Has<FrozenTowerState>() && tower.Id != TowerIds.General) return false;
        if (Team.Has<BotLastDrop>() && Team.Get<BotLastDrop>() is var last && last.Tower == tower.Entity && last.Target == target.Entity) return false;
        Team.Set(new BotLastDrop { Tower = tower.Entity, Target = target.Entity });
        world.RaiseEvent(new MergeTowerRequest { DragTower = tower.Entity, PlaceNearest = target.Entity.Get<TowerPlaceEntityLink>().TowerPlaceEntity });
        return End(action, tower, target);
    }

    /// <summary>Buys a tower.</summary>
    /// <param name="action">What the log calls the action.</param>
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

    /// <summary>Buys an upgrade for a kind of tower.</summary>
    /// <param name="action">What the log calls the action.</param>
    public bool Upgrade(int towerId, string action)
    {
        world.RaiseEvent(new TowerUpgradeLevelRequest { TowerId = towerId }).Set(Team.Get<InTeam>());
        return End(action);
    }

    /// <summary>Uses the skill of a kind of tower.</summary>
    /// <param name="type">The entity that stands for the kind.</param>
    /// <param name="action">What the log calls the action.</param>
    public bool UseSkill(Entity type, string action)
    {
        type.Set<TowerSkillRequest>();
        return End(action);
    }

    /// <summary>Taps a tower.</summary>
    /// <param name="action">What the log calls the action.</param>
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
