using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.View.Hints;

/// <summary>What a hint advises the player to do.</summary>
public enum EHint
{
    None,
    /// <summary>Use the hero's skill.</summary>
    FireSkill,
    /// <summary>Merge two towers of a type whose use lies in merging it.</summary>
    MergeForced,
    /// <summary>Merge two towers of the lowest tier, but not of the best type.</summary>
    MergeSpare,
    /// <summary>Merge two towers of a higher tier, but not of the best type.</summary>
    MergeHigher,
    /// <summary>Merge any two towers, as the board is full.</summary>
    MergeAny,
    /// <summary>Upgrade the best tower type.</summary>
    Upgrade,
    /// <summary>Buy one of the first towers, without which the player is lost.</summary>
    BuyFirst,
    /// <summary>Buy another tower.</summary>
    Buy,
    /// <summary>Save mana for the next tower.</summary>
    SaveMana,
}

/// <summary>Something that a beginner should do.</summary>
/// <param name="Tower">The id of the tower type to upgrade or to merge.</param>
/// <param name="First">The tower to drag; null if it isn't a merge.</param>
/// <param name="Second">The tower to drop it on; null if it isn't a merge.</param>
public readonly record struct Hint(EHint Kind, int Tower = 0, Entity? First = null, Entity? Second = null)
{
    /// <summary>Whether one of the two towers has left the board.</summary>
    public bool IsOutdated => First is not null && !First.IsValid() || Second is not null && !Second.IsValid();
}

/// <summary>Decides what a beginner should do next.</summary>
public sealed class HintRules(ScopeWorld battle, GameConfig config)
{
    private const int FirstTowers = 4, ManyTowers = 4, ManyUnits = 2, LowestTier = 1;
    private const float UnderWay = 0.15f;

    /// <summary>How long before a boss the hero's skill is no longer advised, in seconds: it would end while the boss is still being introduced.</summary>
    private const float TooLate = 5;

    private readonly List<Entity> _towers = [];
    private Filter? _units;

    private GameHelpTutorialConfig Order => config.ResourcesConfig.GameHelpTutorialConfig;

    /// <summary>Returns all that would help the player now. What helps most comes first.</summary>
    public IEnumerable<Hint> Choose()
    {
        var world = battle.World;
        if (world.First<Player>() is not { } team || world.First<GameState>() is not { } state) yield break;
        _towers.Clear();
        foreach (var tower in team.Get<Team>().Towers)
            if (tower.IsValid()) _towers.Add(tower);
        // The player should first see which boss comes.
        if (!state.Has<ComingBoss>() || state.Has<EndBattleState>() || world.IsPaused()) yield break;
        var canBuy = team.Get<Mana>().Value >= team.CostNextTower();
        if (canBuy && _towers.Count < FirstTowers) yield return new(EHint.BuyFirst);
        // For the rest, he needs his attention during the fight with a boss.
        if (state.Has<FightBossPhase>()) yield break;
        if (!IsBossNear(state) && ShouldFireSkill(world, team)) yield return new(EHint.FireSkill);

        var deck = team.Get<TowersDeck>().TowersIDs;
        var hasMany = _towers.Exists(tower => _towers.Count(other => AreEqual(tower, other)) >= ManyTowers);
        if (hasMany && FindPair(EHint.MergeForced, deck.Where(Order.ForceMergeTowers.Contains)) is { } forced) yield return forced;

        var best = Order.TowersByDamagePriority.FirstOrDefault(deck.Contains);
        if (ShouldUpgrade(team, best)) yield return new(EHint.Upgrade, best);
        if (hasMany && FindPair(EHint.MergeSpare, deck.Where(tower => tower != best), static tier => tier == LowestTier) is { } spare) yield return spare;
        if (_towers.Count < GameConstants.TowerPlacesTotal) yield return new(canBuy ? EHint.Buy : EHint.SaveMana);
        else if (hasMany && FindPair(EHint.MergeHigher, deck.Where(tower => tower != best), static tier => tier > LowestTier) is { } higher)
            yield return higher;
        else if (FindPair(EHint.MergeAny, deck) is { } any) yield return any;
    }

    private static bool IsBossNear(Entity state) => state.Get<CommonWavesData>().TimeBeforeBossPhase < TooLate;

    private bool ShouldFireSkill(World world, Entity team)
    {
        if (!team.Has<HeroSkillLink>() || !team.Get<HeroSkillLink>().HeroSkillEntity.Get<HeroSkillUi>().Interactable) return false;
        var underWay = 0;
        foreach (var unit in _units ??= world.Filter.With<Unit>().With<InTeam>().With<NormalizedPassedDistance>().Build())
            if (unit.InSameTeam(team) && unit.Get<NormalizedPassedDistance>().NormalizedValue > UnderWay) underWay++;
        return underWay > ManyUnits;
    }

    /// <summary>
    /// Whether the tower type should be upgraded: the player can afford it, has several towers of the type, and the next tower isn't cheaper.
    /// </summary>
    private bool ShouldUpgrade(Entity team, int kind)
    {
        if (team.GetTowerType(kind) is not { } type || !type.Has<UpgradeLevel>() || team.GetTowerUpgrade(kind) >= GameConstants.MaxTowerUpgradeLevel)
            return false;
        var price = team.GetUpgradePrice(config.TowersConfig, kind);
        return team.Get<Mana>().Value >= price && team.CostNextTower() >= price && _towers.Count(tower => tower.Get<TowerTypeId>().Id == kind) > 1;
    }

    /// <summary>
    /// The hint to merge two equal towers of the first type that has such a pair. It chooses the lowest tier. Null if there is no pair.
    /// </summary>
    private Hint? FindPair(EHint hint, IEnumerable<int> kinds, Func<int, bool>? isTierWanted = null)
    {
        foreach (var kind in kinds)
            foreach (var tower in _towers.Where(tower => tower.Get<TowerTypeId>().Id == kind
                && isTierWanted?.Invoke(tower.Get<TowerTier>().Tier) != false).OrderBy(static tower => tower.Get<TowerTier>().Tier))
                if (_towers.Find(other => other != tower && AreEqual(tower, other)) is { } partner
                    && tower.Get<TowerDrop>().Drop.CanDrop(tower, partner)) return new(hint, kind, tower, partner);
        return null;
    }

    private static bool AreEqual(Entity tower, Entity other) =>
        tower.Get<TowerTypeId>().Id == other.Get<TowerTypeId>().Id && tower.Get<TowerTier>().Tier == other.Get<TowerTier>().Tier;
}
