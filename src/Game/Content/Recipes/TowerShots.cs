using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Towers that shoot at towers, to curse or to strengthen them.</summary>
public static class TowerShots
{
    /// <summary>Each shot flies to a tower drawn by chance. Whoever stands there when it arrives is hit; without a tower it is lost.</summary>
    /// <param name="places">Those of <see cref="Targets"/>.</param>
    /// <param name="onTower">Steps for the tower that is hit. It has a link to the shot.</param>
    public static AbilityTrees Shooting(IManySelector places, Shot shot, params NodeConfig[] onTower) => Attacks.Attack(
        new SelectRandomTarget { ManySelector = places },
        [
            .. shot.Shoot(If(new HasNcSourceDamageLinkEntityAndValid() & new HasTargetEntityAndValid(),
                If(new HasTowerLinkAndValid().Of(Target), OnLinked(Target.Then(Entities.Tower), onTower)))),
            // The next shot is for another one.
            Remove<TargetEntity>(),
        ]);
}
