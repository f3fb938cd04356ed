using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Towers;

/// <summary>
/// Preacher: a tower that does more damage in a full row of Preachers and attacks faster in a full column. Its skill raises the damage of all
/// Preachers on the side, wherever they stand.
/// </summary>
public sealed class Priest : TowerContent
{
    public override int TowerId => TowerIds.Priest;

    public override TowerTrees Build(TowerConfig tower)
    {
        var all = Targets.OwnTowersOf(TowerId);
        return new()
        {
            TowerComponents = Phases.Component,
            Abilities = [Attacks.Shooting(Targets.First, Shot.Of(tower)).With(new Battle.Components.Priest())],
            PostInitializedTeamEffect = Set(new PriestChangePhaseEffectConfig(new UpdatePriestStateANodeConfig())),
            KindComponents = [new ComponentConfig(new PriestSkillTag())],
            InitializeSkillNodeConfig = TowerSkills.Give(
                tower,
                new CountManyEntityProvider { ManySelector = all, PredictorEntity = new TruePredictor() } > 0,
                [ForEach(all, Looks.Show(VfxIds.PriestAoeBuff), Set(new UpdateStatsEvent()))],
                // The buffs are calculated again, now without the skill.
                ForEach(all, Set(new UpdateStatsEvent()))),
        };
    }
}
