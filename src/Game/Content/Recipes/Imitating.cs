using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Ecs;

namespace Corvane.Content.Recipes;

/// <summary>
/// What happens when a tower that imitates others is dropped. On a tower of the other side: all towers of its own kind, including later ones,
/// take the form of that tower, and the next steps run on their side. On its own side it merges, and the next steps are skipped.
/// </summary>
public sealed class Imitating : Merging
{
    private IBuildContext _context = null!;

    protected override void OnBuild(IBuildContext context) => _context = context;

    public override bool CanDrop(Entity tower, Entity target) =>
        tower.InSameTeam(target) ? base.CanDrop(tower, target)
        : !target.Has<ClearEntity>() && tower.Get<TowerTier>().Tier == target.Get<TowerTier>().Tier && !IsSameKind(tower, target)
            && tower.GetTeam().GetCosplayerForm() != target.Get<TowerTypeId>().Id;

    protected override Entity? Drop(Entity tower, Entity target)
    {
        if (tower.InSameTeam(target))
        {
            base.Drop(tower, target);
            return null;
        }
        var team = tower.GetTeam();
        team.Get<CosplayerImitationEffect>().CurrentTowerId = target.Get<TowerTypeId>().Id;
        LearnRole(team, target.Get<TowerTypeId>().Id);
        foreach (var dresser in team.Get<Team>().Towers.ToArray())
            if (dresser.IsValid() && !dresser.Has<ClearEntity>() && IsSameKind(dresser, tower)) Dress(dresser);
        return team;
    }

    /// <summary>Sets up what all towers of the new form do together, such as auras and packs. Usually only kinds in the deck have this.</summary>
    private void LearnRole(Entity team, int form)
    {
        if (team.Has<CosplayerFormKind>()) team.Get<CosplayerFormKind>().Kind.Set<ClearEntity>();
        team.Remove<CosplayerFormKind>();
        if (team.GetTowerType(form) is not null) return;

        var kind = team.World!.CreateEntity();
        kind.Set(team.Get<InTeam>());
        kind.Set(new TowerTypeId { Id = form });
        team.Set(new CosplayerFormKind { Kind = kind });
        var trees = _context.Storage.Trees.Of(_context.Storage.GameConfig.TowersConfig.GetConfigByTowerId(form));
        trees.InitializeSkillNodeConfig?.Build(_context).Perform(kind);
        trees.PostInitializedTeamEffect?.Build(_context).Perform(team);
    }

    /// <summary>Replaces the tower with a new one on the same place, which appears in the new form.</summary>
    private static void Dress(Entity tower)
    {
        var outcome = tower.World!.RaiseEvent(new InstallTowerOnPlaceRequest());
        outcome.Set<AdditionalTowerInstallation>();
        outcome.Set(tower.Get<TowerTypeId>());
        outcome.Set(tower.Get<TowerTier>());
        outcome.Set(tower.Get<InTeam>());
        outcome.Set(new TargetEntity { Target = tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity });
        tower.LeaveBoard();
    }
}
