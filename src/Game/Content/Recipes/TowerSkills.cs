using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>Skills that some towers have on their button instead of upgrades. The steps are for the entity that stands for their kind.</summary>
public static class TowerSkills
{
    /// <summary>
    /// Gives a kind of tower its skill, in <see cref="TowerTrees.InitializeSkillNodeConfig"/>. The times come from the tower's row.
    /// </summary>
    /// <param name="canUse">A condition without which the skill can't be used, even if it is charged.</param>
    public static NodeConfig Give(TowerConfig tower, IPredictorEntity canUse, NodeConfig[] start, params NodeConfig[] stop)
    {
        var skill = tower.Skill!.Value;
        return new ManyNodeConfig().Then(
            new SetTowerSkillConditionANodeConfig { CanUse = canUse },
            Set(new StartTowerSkillEffectConfig(Remove<TowerSkillRequest>(), If(new IsTowerSkillReady(),
            [
                new SetSkillCountDownANodeConfig { FloatValueProvider = Value(skill.Cooldown) * new ScientistSkillTimeBuffProvider() },
                new SetActiveSkillTimeANodeConfig { FloatValueProvider = Value(skill.ActiveTime) },
                HeroSkills.Sound(ESound.UX_UseSkillBtn),
                .. start,
            ]))),
            Set(new StopTowerSkillEffectConfig([Remove<NcActiveSkillTimer>(), .. stop])));
    }
}
