using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Factions;

/// <summary>
/// A rule that changes a battle only in weeks that have chosen it, for towers and cards of the week's faction. It holds for both sides.
/// </summary>
/// <typeparam name="T">The component that marks a battle in which the rule holds.</typeparam>
public abstract class FactionRule<T>(GameConfig config) : EntitySystem where T : struct, IComponent
{
    private Filter _week = null!, _teams = null!;

    protected Filter Teams => _teams;

    /// <summary>The week's faction. None if this rule doesn't hold in the battle.</summary>
    protected EFactionType Faction => _week.First?.Get<BattleFaction>().FactionType ?? EFactionType.None;

    public override void Awake()
    {
        base.Awake();
        _week = World.Filter.With<BattleFaction>().With<T>().Build();
        _teams = World.Filter.With<Team>().With<InTeam>().With<TowersDeck>().Build();
    }

    /// <summary>Whether the rule holds in this battle, and the tower belongs to the week's faction.</summary>
    protected bool IsOfFaction(Entity tower) =>
        Faction is not EFactionType.None and var faction && config.TowersConfig.GetConfigByTowerId(tower.Get<TowerTypeId>().Id).FactionType == faction;

    /// <summary>How many cards of the week's faction are in the deck of the entity's side, or of its rival.</summary>
    protected int CountCards(Entity owner, bool ofRival = false)
    {
        var count = 0;
        if (Faction is not EFactionType.None and var faction)
            foreach (var team in _teams)
                if (team.InSameTeam(owner) != ofRival)
                    foreach (var card in team.Get<TowersDeck>().TowerConfigs)
                        if (card.FactionType == faction) count++;
        return count;
    }
}
