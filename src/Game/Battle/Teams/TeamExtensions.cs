using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ecs;
using System.Numerics;

namespace Corvane.Battle.Teams;

public static class TeamExtensions
{
    /// <param name="withoutCommon">Units that belong to both sides don't count as members of the other's team.</param>
    public static bool InSameTeam(this Entity? first, Entity? second, bool withoutCommon = false)
    {
        if (first is null || second is null || !first.Has<InTeam>() || !second.Has<InTeam>()) return false;
        if (first.Get<InTeam>().TeamEntity == second.Get<InTeam>().TeamEntity) return true;
        return !withoutCommon && (second.Has<CommonUnit>() || first.Has<CommonUnit>());
    }

    public static Entity GetTeam(this Entity entity, bool opposite = false) =>
        opposite ? entity.Get<InTeam>().OppositeTeamEntity : entity.Get<InTeam>().TeamEntity;

    /// <summary>Whoever plays on the upper board. Both sides may be played by bots.</summary>
    public static Entity? FindOpponent(this World world) => world.First<Player>()?.GetTeam(opposite: true);

    /// <summary>What the entity's team pays for its next tower; nothing for an entity without a team.</summary>
    public static int CostNextTower(this Entity entity) =>
        entity.Has<InTeam>() ? GameConstants.GetNextTowerPrice(entity.Get<InTeam>().Team.BoughtTowers) : 0;

    /// <summary>The slot of a tower in the team's deck, or -1.</summary>
    public static int FindIndexOfTower(this in TowersDeck deck, int towerId) => Array.IndexOf(deck.TowersIDs, towerId);

    /// <summary>The upgrades that the team has bought for a kind of tower. Towers with a skill, and those of other decks, stay at 1.</summary>
    public static int GetTowerUpgrade(this Entity team, int towerId)
    {
        var type = team.GetTowerType(towerId);
        return type.IsValid() && type.Has<UpgradeLevel>() ? type.Get<UpgradeLevel>().Level : 1;
    }

    /// <summary>Mana for the next upgrade of a kind of tower. A Scientist's talent makes it cheaper.</summary>
    public static int GetUpgradePrice(this Entity team, TowersConfig towers, int towerId)
    {
        var scientist = team.GetTowerType(TowerIds.Scientist);
        var factor =
            scientist.IsValid() && scientist.Has<ScientistTalent_3_1_NewMethod>() ? scientist.Get<ScientistTalent_3_1_NewMethod>().UpgradeTowerDiscount : 1;
        return towers.GetNextUpgradePriceForLevel(team.GetTowerUpgrade(towerId), factor);
    }

    /// <summary>The level of a card in the team's deck; 1 for any other card.</summary>
    public static int GetTowerLevelByID(this Entity team, int towerId)
    {
        ref var deck = ref team.Get<TowersDeck>();
        var index = deck.FindIndexOfTower(towerId);
        return index < 0 ? 1 : deck.TowersLevels[index];
    }

    /// <summary>The team's entity for a kind of tower of its deck.</summary>
    public static Entity? GetTowerType(this Entity team, int towerId)
    {
        var index = team.Get<TowersDeck>().FindIndexOfTower(towerId);
        return index < 0 ? null : team.Get<TowerTypesEntities>().Towers[index];
    }

    /// <summary>Whose cards and upgrades a kind has on this side. One that its deck lacks is an imitation of the other side's.</summary>
    public static Entity GetOwnerOf(this Entity team, int towerId) => team.GetTowerType(towerId) is null ? team.GetTeam(opposite: true) : team;

    /// <summary>The kind of tower that the side's Cosplayers are now; their own as long as they imitate nobody.</summary>
    public static int GetCosplayerForm(this Entity team) =>
        team.Has<CosplayerImitationEffect>() ? team.Get<CosplayerImitationEffect>().CurrentTowerId : TowerIds.Cosplayer;

    /// <returns>Whether there was enough.</returns>
    public static bool TrySpendMana(this Entity team, int price)
    {
        ref var mana = ref team.Get<Mana>();
        if (mana.Value < price) return false;
        mana.Value -= price;
        team.World!.RaiseEvent(new SpendManaEvent { Count = price }).Set(team.Get<InTeam>());
        return true;
    }

    /// <param name="place">Where on the board the player sees it.</param>
    /// <returns>The event that pays it.</returns>
    public static Entity GainMana(this Entity team, float amount, Vector3? place = null)
    {
        var gain = team.World!.RaiseEvent(new ManaReward { Value = amount });
        gain.Set<ManaAddRequest>();
        gain.Set(team.Get<InTeam>());
        if (place is { } position) gain.Set(new PositionComponent { Position = position });
        return gain;
    }
}
