using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>
/// Towers that are stronger the more of their kind a side has. All of them share a phase from 1 to 3. The tower's row says how many towers
/// start a phase (<c>from2</c>, <c>from3</c>) and how much damage it adds (<c>add2</c>, <c>add3</c>).
/// </summary>
public static class Packs
{
    /// <summary>Steps for a side, to run when its towers change: they show the pack's size on its button and set its phase.</summary>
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

    /// <summary>Steps for a hit that add the damage of the tower's phase.</summary>
    public static NodeConfig[] Strengthen(TowerConfig tower)
    {
        NodeConfig Add(int phase) => If(Phases.Is(phase).Of(Attacker),
            new AdditiveDamageModificatorANodeConfig { FloatValueProvider = Value(tower.Fixed.Float($"add{phase}")) });
        return [Add(2), Add(3)];
    }
}
