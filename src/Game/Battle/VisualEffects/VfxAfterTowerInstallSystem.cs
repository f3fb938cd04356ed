/*
 * Holds back a requested effect while its tower is being installed by purchase or merge. Such a
 * request gets a Delay, which keeps it out of the filter; once that component is gone, the request
 * is checked again. In other cases the request is used up in the same update.
 */
using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Ecs;

namespace Corvane.Battle.VisualEffects;

/// <summary>Shows an effect on a tower: at once if the tower stands, or a moment later if it was just bought or merged.</summary>
public sealed class VfxAfterTowerInstallSystem : EntitySystem
{
    private const float InstallationTime = 0.25f;

    private Filter _installations = null!;

    public override void Awake()
    {
        base.Awake();
        _installations = World.Filter.With<InstalledTowerEvent>().With<TargetEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<VfxAfterTowerInstallRequest>().With<TargetEntity>().Without<ClearEntity>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var tower = entity.Get<TargetEntity>().Target;
        var installation = FindInstallation(tower);
        // The installation is looked up anew after each wait, so a request is delayed again if a
        // bought or merged installation still targets the tower.
        if (installation is not null && (installation.Get<InstalledTowerEvent>().Bought || installation.Has<TowerInstallationByMerge>()))
        {
            entity.Set(new Delay { DelayTime = InstallationTime });
            return;
        }
        ref var request = ref entity.Get<VfxAfterTowerInstallRequest>();
        // An installation that is neither bought nor merged ends the request without an effect.
        if (installation is null && tower.IsValid()) World.CreateVfx(request.VfxId, tower, request.CanFollowParent);
        entity.Set<ClearEntity>();
    }

    private Entity? FindInstallation(Entity? tower)
    {
        foreach (var installation in _installations)
            if (tower is not null && installation.Get<TargetEntity>().Target == tower) return installation;
        return null;
    }
}
