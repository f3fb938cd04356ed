using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Jailbird: a tower whose shots hit and stun all enemies around their target. Each further stun of the same enemy is shorter.</summary>
public sealed class Prisoner : TowerContent
{
    /// <summary>The speed of the shot, and how long each further stun of an enemy is, as a share of the one before.</summary>
    private const float ThrowSpeed = 4, StunLeft = 0.7f;

    public override int TowerId => TowerIds.Prisoner;

    public override TowerTrees Build(TowerConfig tower)
    {
        var stun = new DiminishedFloatProvider
        {
            ValueProvider = new PrisonerStunDurationProvider().Of(Attacker),
            Share = StunLeft,
            CountProvider = new PrisonerStunnedCountProvider().Of(Target),
        };
        return new()
        {
            Abilities =
            [
                Attacks.Attack(Targets.First, new Shot("bomb", ThrowSpeed).Lob(
                    Looks.ShowHere(VfxIds.HitDust),
                    Hits.HitAround(
                        Stuns.StunTarget(stun),
                        On(Target, new AddCountStunPrisonerANodeConfig { AddCountProvider = Count(1), ModifierType = EModifierType.Add }))))
                    .With(new NcPrisoner(), new AOERadius()),
            ],
        };
    }
}
