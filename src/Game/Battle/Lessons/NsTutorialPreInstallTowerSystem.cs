/*
 * Rewrites the player's install requests in place, so that whatever reads them afterwards finds
 * the planned tower and cell. The guide is asked by the number of earlier merges or purchases;
 * where it answers null, the request stays as it was.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Lessons;

/// <summary>Replaces the towers that the player buys or merges in a lesson by the planned ones.</summary>
public sealed class NsTutorialPreInstallTowerSystem(IBattleGuide guide) : EntitySystem
{
    /// <summary>
    /// Purchases already seen in this frame. With 3 in BoughtTowers and two purchases at once, the
    /// guide is asked for 3, then 4.
    /// </summary>
    private int _inThisFrame;

    public override void Update(float deltaTime)
    {
        _inThisFrame = 0;
        base.Update(deltaTime);
    }

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.On<InstallTowerOnPlaceRequest>().With<TowerTypeId>().With<TargetEntity>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var team = entity.GetTeam();
        if (!team.Has<Player>()) return;
        if (entity.Has<TowerInstallationByMerge>())
        {
            if (guide.GetMerged(team.Get<PlayerMergedTowers>().CountByWaves.Sum()) is { } kind) entity.Set(new TowerTypeId { Id = kind });
            return;
        }
        // Purchases of this frame aren't counted in BoughtTowers yet.
        if (!entity.Get<InstallTowerOnPlaceRequest>().TowerIsBought || guide.GetPurchase(team.Get<Team>().BoughtTowers + _inThisFrame++) is not { } planned)
            return;
        entity.Set(new TowerTypeId { Id = planned.TowerId });
        // If the planned cell is busy, the planned type still applies, but the request keeps its
        // own target.
        if (planned.Place is { } cell && team.Get<TeamTowerPlaces>().TowerPlaces[cell.X, cell.Y] is var place && !place.Has<BusyPlace>())
            entity.Set(new TargetEntity { Target = place });
    }
}
