using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ecs;
using System.Numerics;

namespace Corvane.Battle.Teams;

public static class TeamExtensions
{
    /// <summary>Whether two entities belong to the same side. A co-op unit that attacks both sides belongs to both.</summary>
    /// <param name="withoutCommon">Whether such units count only as members of the side whose road they walk.</param>
    public static bool InSameTeam(this Entity? first, Entity? second, bool withoutCommon = false)
    {
        if (first is null || second is null || !first.Has<InTeam>() || !second.Has<InTeam>()) return false;
        if (first.Get<InTeam>().TeamEntity == second.Get<InTeam>().TeamEntity) return true;
        return !withoutCommon && (second.Has<CommonUnit>() || first.Has<CommonUnit>());
    }

    /// <summary>The team of the entity's side, or that of the other side.</summary>
    public static Entity GetTeam(this Entity entity, bool opposite = false) =>
        opposite ? entity.Get<InTeam>().OppositeTeamEntity : entity.Get<InTeam>().TeamEntity;

    /// <summary>The team that the player plays against, or with in co-op. Null if the player has no team yet.</summary>
    public static Entity? FindOpponent(this World world) => world.First<Player>()?.GetTeam(opposite: true);

    /// <summary>The price of the next tower that the entity's side buys, in mana; 0 if the entity belongs to no side.</summary>
    public static int CostNextTower(this Entity entity) =>
        entity.Has<InTeam>() ? GameConstants.GetNextTowerPrice(entity.Get<InTeam>().Team.BoughtTowers) : 0;

    /// <summary>The slot of a tower in the deck; -1 if the deck lacks it.</summary>
    public static int FindIndexOfTower(this in TowersDeck deck, int towerId) => Array.IndexOf(deck.TowersIDs, towerId);

    /// <summary>
    /// The upgrade level of a tower type, which is bought with mana in the battle. Always 1 for towers with a skill, and for those
    /// that the deck lacks.
    /// </summary>
    public static int GetTowerUpgrade(this Entity team, int towerId)
    {
        var type = team.GetTowerType(towerId);
        return type.IsValid() && type.Has<UpgradeLevel>() ? type.Get<UpgradeLevel>().Level : 1;
    }

    /// <summary>The price of the next upgrade of a tower type, in mana. A talent of the Scientist lowers it.</summary>
    public static int GetUpgradePrice(this Entity team, TowersConfig towers, int towerId)
    {
        var scientist = team.GetTowerType(TowerIds.Scientist);
        var factor =
            scientist.IsValid() && scientist.Has<ScientistTalent_3_1_NewMethod>() ? scientist.Get<ScientistTalent_3_1_NewMethod>().UpgradeTowerDiscount : 1;
        return towers.GetNextUpgradePriceForLevel(team.GetTowerUpgrade(towerId), factor);
    }

    /// <summary>The card level of a tower in the side's deck; 1 for towers that the deck lacks.</summary>
    public static int GetTowerLevelByID(this Entity team, int towerId)
    {
        ref var deck = ref team.Get<TowersDeck>();
        var index = deck.FindIndexOfTower(towerId);
        return index < 0 ? 1 : deck.TowersLevels[index];
    }

    /// <summary>The entity that holds what all towers of one type share on this side; null if the deck lacks the type.</summary>
    public static Entity? GetTowerType(this Entity team, int towerId)
    {
        var index = team.Get<TowersDeck>().FindIndexOfTower(towerId);
        return index < 0 ? null : team.Get<TowerTypesEntities>().Towers[index];
    }

    /// <summary>
    /// The team whose cards and upgrades count for a tower type on this side. If the type isn't in the side's own deck, a Cosplayer
    /// imitates it, and those of the other side count.
    /// </summary>
    public static Entity GetOwnerOf(this Entity team, int towerId) => team.GetTowerType(towerId) is null ? team.GetTeam(opposite: true) : team;

    /// <summary>The id of the tower type that the side's Cosplayers imitate, or their own id if they imitate none.</summary>
    public static int GetCosplayerForm(this Entity team) =>
        team.Has<CosplayerImitationEffect>() ? team.Get<CosplayerImitationEffect>().CurrentTowerId : TowerIds.Cosplayer;

    /// <summary>Takes mana from a side if it has enough.</summary>
    /// <returns>Whether it had enough.</returns>
    public static bool TrySpendMana(this Entity team, int price)
    {
        ref var mana = ref team.Get<Mana>();
        if (mana.Value < price) return false;
        mana.Value -= price;
        team.World!.RaiseEvent(new SpendManaEvent { Count = price }).Set(team.Get<InTeam>());
        return true;
    }

    /// <summary>Gives mana to a side. It arrives in the next frame.</summary>
    /// <param name="place">Where on the board the gain is shown; null if it isn't shown there.</param>
    /// <returns>The event that pays the mana, for further components.</returns>
    public static Entity GainMana(this Entity team, float amount, Vector3? place = null)
    {
        var gain = team.World!.RaiseEvent(new ManaReward { Value = amount });
        gain.Set<ManaAddRequest>();
        gain.Set(team.Get<InTeam>());
        if (place is { } position) gain.Set(new PositionComponent { Position = position });
        return gain;
    }
}
