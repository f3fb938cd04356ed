/*
 * Picks random towers of the week's faction and raises their tier on two different occasions. The
 * shared base collects the eligible towers of one team and draws from them, while the two systems
 * decide when and for which team. One counts down a time stored on the battle's faction entity and
 * then goes through both sides' teams; the other reacts to a boss kill and serves the side of that
 * boss. An override of Awake must call the base, which builds the filters behind Faction and
 * Teams.
 */
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Factions;

/// <summary>A rule that raises random towers of the faction by one tier.</summary>
public abstract class FactionTierRule<T>(GameConfig config, Random random) : FactionRule<T>(config) where T : struct, IComponent
{
    private readonly List<Entity> _candidates = [];

    /// <summary>Raises random towers of the faction on a side by one tier.</summary>
    /// <param name="towers">How many towers are raised.</param>
    protected void Lift(Entity team, int towers, bool alsoFrozen)
    {
        _candidates.Clear();
        // The tier limit is inclusive, so a tower exactly at MaxTierTowerForMerge can still rise
        // by one.
        foreach (var tower in team.Get<Team>().Towers)
            if (tower.IsValid() && !tower.Has<ClearEntity>() && !tower.Has<IsDragged>() && (alsoFrozen || !tower.Has<FrozenTowerState>())
                && tower.Get<TowerTier>().Tier <= GameConstants.MaxTierTowerForMerge && IsOfFaction(tower))
                _candidates.Add(tower);
        // A drawn tower leaves the list, so none is raised twice in one call. With 2 candidates
        // and 3 raises, both are tried and the loop ends.
        for (; towers > 0 && _candidates.Count > 0; towers--)
        {
            var i = random.Next(_candidates.Count);
            var tower = _candidates[i];
            _candidates.RemoveAt(i);
            if (!tower.ChangeTier(1)) continue;
            tower.Set(new SetAnimationTrigger { Trigger = "Upgrade" });
            World.CreateVfx(VfxIds.FactionBuff, tower.Get<TransformComponent>().Position);
        }
    }
}

/// <summary>Raises one tower of the faction on each side by a tier every minute.</summary>
public sealed class PromotionFactionModificationSystem(GameConfig config, Random random) : FactionTierRule<PromotionFactionModification>(config, random)
{
    public const float Interval = 60;

    private Filter _ended = null!;

    public override void Awake()
    {
        base.Awake();
        _ended = World.Filter.With<EndedGameState>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<BattleFaction>().With<PromotionFactionModification>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!_ended.IsEmpty || World.IsPaused()) return;
        ref var promotion = ref entity.Get<PromotionFactionModification>();
        // The update that brings the time to 0 or below still returns here; the towers rise in the
        // next unpaused one.
        if (promotion.RemainingTime > 0)
        {
            promotion.RemainingTime -= deltaTime;
            return;
        }
        foreach (var team in Teams) Lift(team, 1, alsoFrozen: false);
        promotion.RemainingTime = Interval;
    }
}

/// <summary>Raises towers of the faction by a tier when the last boss on their side's road is killed.</summary>
public sealed class UppingFactionModificationSystem(GameConfig config, Random random) : FactionTierRule<UppingFactionModification>(config, random)
{
    private const int Towers = 3;

    private Filter _bosses = null!;

    public override void Awake()
    {
        base.Awake();
        _bosses = World.Filter.With<Boss>().With<InTeam>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<FragEvent>().With<UnitConfigLink>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (Faction == EFactionType.None || entity.Get<UnitConfigLink>().Config.UnitType != EUnitType.BOSS) return;
        // Another boss on this side holds the reward back until a later kill. The killed boss must
        // already carry ClearEntity if it has Boss, or it would block its own reward.
        foreach (var boss in _bosses)
            if (boss.InSameTeam(entity)) return;
        foreach (var team in Teams)
            if (team.InSameTeam(entity)) Lift(team, Towers, alsoFrozen: true);
    }
}
