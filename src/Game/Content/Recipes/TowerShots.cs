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
    /// <summary>Each shot flies to a tower drawn by chance. It is lost if nobody stands there when it arrives whom it may hit.</summary>
    /// <param name="whom">
    /// For the ability and a place with a tower. It is asked again when the shot arrives: the tower may have been merged meanwhile, or
    /// another shot was quicker.
    /// </param>
    /// <param name="onTower">Steps for the tower that is hit. It has a link to the shot.</param>
    public static AbilityTrees Shooting(IPredictorEntity whom, Shot shot, params NodeConfig[] onTower) => Shooting(whom, [], shot, onTower);

    /// <inheritdoc cref="Shooting(IPredictorEntity, Shot, NodeConfig[])"/>
    /// <param name="favourites">Among those whom it may hit, these come first. The last one counts most.</param>
    public static AbilityTrees Shooting(IPredictorEntity whom, IPredictorEntity[] favourites, Shot shot, params NodeConfig[] onTower) => Attacks.Attack(
        new SelectRandomTarget
        {
            ManySelector = favourites.Aggregate(
                Targets.Towers(whom), static (places, favourite) => new PreferredManySelector { Selector = places, PredictorEntity = favourite }),
        },
        [
            .. shot.Shoot(If(new HasNcSourceDamageLinkEntityAndValid() & new HasTargetEntityAndValid(),
                If(new HasTowerLinkAndValid().Of(Target) & whom.Between(Attacker, Target), OnLinked(Target.Then(Entities.Tower), onTower)))),
            // The next shot is for another one.
            Remove<TargetEntity>(),
        ]);
}
