using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Twin Coil: a tower that doesn't attack, but lets its four neighbours attack faster. If its side has exactly two Twin Coils, both have a stronger
/// effect.
/// </summary>
public sealed class TeslaCoil : TowerContent
{
    private const int Plain = 1, Pair = 2;

    public override int TowerId => TowerIds.TeslaCoil;

    public override TowerTrees Build(TowerConfig tower)
    {
        var coils = Targets.OwnTowersOf(TowerId);
        return new TowerTrees { TowerComponents = Phases.Component, Abilities = [Auras.Idle.With(tower.Fixed.Fill(new TeslaCoilAbility()))] }
            .WithAura<NcTeslaBuff>(TowerId, new TeslaTransferBuff
            {
                BuffProvider = Auras.FromAbility(new TeslaBuffFactoryProvider { TowerPhaseIntValueProvider = new IntTowerPhaseProvider().Of(Entities.Tower) }),
                ToEntityProvider = new FirstAbilityListEntityProvider(),
            },
            If(new CountEntityIsEquals { ManySelector = coils, Count = Pair }, ForEach(coils, new ChangePhaseANodeConfig { PhaseProvider = Count(Pair) }))
                .Else(ForEach(coils, new ChangePhaseANodeConfig { PhaseProvider = Count(Plain) })));
    }
}
