using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.View.Hints;

public enum EHint
{
    None,
    FireSkill,
    MergeForced,
    MergeSpare,
    MergeHigher,
    MergeAny,
    Upgrade,
    BuyFirst,
    Buy,
    SaveMana,
}

/// <param name="Tower">The kind to upgrade.</param>
/// <param name="First">The tower to drag.</param>
/// <param name="Second">Where it is dropped.</param>
public readonly record struct Hint(EHint Kind, int Tower = 0, Entity? First = null, Entity? Second = null)
{
    /// <summary>A tower that it is about has left the board.</summary>
    public bool IsOutdated => First is not null && !First.IsValid() || Second is not null && !Second.IsValid();
}

/// <summary>What a beginner should do next.</summary>
public sealed class HintRules(ScopeWorld battle, GameConfig config)
{
    private const int ManyTowers = 4, ManyUnits = 2, LowestTier = 1;
    private const float UnderWay = 0.15f;

    private readonly List<Entity> _towers = [];
    private Filter? _units;

    private GameHelpTutorialConfig Order => config.ResourcesConfig.GameHelpTutorialConfig;

    public Hint Choose()
    {
        var world = battle.World;
        if (world.First<Player>() is not { } team || world.First<GameState>() is not { } state) return default;
        _towers.Clear();
        foreach (var tower in team.Get<Team>().Towers)
            if (tower.IsValid()) _towers.Add(tower);
        // First he should see who comes, and the boss then has his whole attention, but without any tower he is lost.
        if (!state.Has<ComingBoss>() || state.Has<EndBattleState>() || state.Has<FightBossPhase>() && _towers.Count > 0 || world.IsPaused()) return default;
        if (ShouldFireSkill(world, team)) return new(EHint.FireSkill);

        var deck = team.Get<TowersDeck>().TowersIDs;
        var hasMany = _towers.Exists(tower => _towers.Count(other => AreEqual(tower, other)) >= ManyTowers);
        if (hasMany && FindPair(EHint.MergeForced, deck.Where(Order.ForceMergeTowers.Contains)) is { } forced) return forced;

        var best = Order.TowersByDamagePriority.FirstOrDefault(deck.Contains);
        if (ShouldUpgrade(team, best)) return new(EHint.Upgrade, best);
        if (hasMany && FindPair(EHint.MergeSpare, deck.Where(tower => tower != best), static tier => tier == LowestTier) is { } spare) return spare;
        if (_towers.Count < GameConstants.TowerPlacesTotal)
            return new(team.Get<Mana>().Value < team.CostNextTower() ? EHint.SaveMana : _towers.Count == 0 ? EHint.BuyFirst : EHint.Buy);
        if (hasMany && FindPair(EHint.MergeHigher, deck.Where(tower => tower != best), static tier => tier > LowestTier) is { } higher) return higher;
        return FindPair(EHint.MergeAny, deck) ?? default;
    }

    private bool ShouldFireSkill(World world, Entity team)
    {
        if (!team.Has<HeroSkillLink>() || !team.Get<HeroSkillLink>().HeroSkillEntity.Get<HeroSkillUi>().Interactable) return false;
        var underWay = 0;
        foreach (var unit in _units ??= world.Filter.With<Unit>().With<InTeam>().With<NormalizedPassedDistance>().Build())
            if (unit.InSameTeam(team) && unit.Get<NormalizedPassedDistance>().NormalizedValue > UnderWay) underWay++;
        return underWay > ManyUnits;
    }

    /// <summary>As long as the next tower costs more.</summary>
    private bool ShouldUpgrade(Entity team, int kind)
    {
        if (team.GetTowerType(kind) is not { } type || !type.Has<UpgradeLevel>() || team.GetTowerUpgrade(kind) >= GameConstants.MaxTowerUpgradeLevel)
            return false;
        var price = team.GetUpgradePrice(config.TowersConfig, kind);
        return team.Get<Mana>().Value >= price && team.CostNextTower() >= price && _towers.Count(tower => tower.Get<TowerTypeId>().Id == kind) > 1;
    }

    /// <summary>The lowest ones of the first kind that has two.</summary>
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
