using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Factions;

/// <summary>A rule that holds only in weeks that have changed it, for the towers and cards of the week's faction. Both sides profit.</summary>
/// <typeparam name="T">Marks the battle in which it holds.</typeparam>
public abstract class FactionRule<T>(GameConfig config) : EntitySystem where T : struct, IComponent
{
    private Filter _week = null!, _teams = null!;

    protected Filter Teams => _teams;

    /// <summary>The week's faction, or none if another rule is changed.</summary>
    protected EFactionType Faction => _week.First?.Get<BattleFaction>().FactionType ?? EFactionType.None;

    public override void Awake()
    {
        base.Awake();
        _week = World.Filter.With<BattleFaction>().With<T>().Build();
        _teams = World.Filter.With<Team>().With<InTeam>().With<TowersDeck>().Build();
    }

    protected bool IsOfFaction(Entity tower) =>
        Faction is not EFactionType.None and var faction && config.TowersConfig.GetConfigByTowerId(tower.Get<TowerTypeId>().Id).FactionType == faction;

    /// <summary>Those in the deck, not those on the board.</summary>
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
