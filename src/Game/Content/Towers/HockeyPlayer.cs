using Corvane.Battle.Abilities;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Towers;

/// <summary>Slapshot: a tower that does more damage if its side has several Slapshots, and still more if it has many.</summary>
public sealed class HockeyPlayer : TowerContent
{
    public override int TowerId => TowerIds.HockeyPlayer;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        TowerComponents = Phases.Component,
        Abilities = [Attacks.Shooting(Targets.First, new("bullet"), Packs.Strengthen(tower))],
        PostInitializedTeamEffect = Set(new HockeyChangePhaseEffectConfig(Packs.Count(tower))),
    };
}
