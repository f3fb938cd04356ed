using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>
/// Towers that are stronger the more of their kind a side has. All of them are in the same phase, 1 to 3; the tower's row
/// says from how many on, and how much each phase adds.
/// </summary>
public static class Packs
{
    /// <summary>For the side, whenever its towers have changed. The kind's button shows how many there are.</summary>
    public static NodeConfig Count(TowerConfig tower)
    {
        var pack = Targets.OwnTowersOf(tower.Id);
        var count = new CountManyEntityProvider { ManySelector = pack, PredictorEntity = new TruePredictor() };
        NodeConfig Enter(int phase) => ForEach(pack, new ChangePhaseANodeConfig { PhaseProvider = Values.Count(phase) });
        return new ManyNodeConfig().Then(
            new UpdateTowerButtonCounterANodeConfig
            {
                TowerTypeEntityProvider = new ExtendedTowerTypeEntityProvider { TeamEntityProvider = Team, ByTowerTypeProvider = Values.Count(tower.Id) },
                IntValueProvider = count,
            },
            If(count < tower.Fixed.Int("from2"), Enter(1)).Else(If(count < tower.Fixed.Int("from3"), Enter(2)).Else(Enter(3))));
    }

    /// <summary>For a hit.</summary>
    public static NodeConfig[] Strengthen(TowerConfig tower)
    {
        NodeConfig Add(int phase) => If(Phases.Is(phase).Of(Attacker),
            new AdditiveDamageModificatorANodeConfig { FloatValueProvider = Value(tower.Fixed.Float($"add{phase}")) });
        return [Add(2), Add(3)];
    }
}
