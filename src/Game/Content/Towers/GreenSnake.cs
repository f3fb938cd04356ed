using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Viper: a tower whose hits poison the enemy for some seconds. Another hit of the same Viper starts its poison anew.</summary>
public sealed class GreenSnake : TowerContent
{
    public override int TowerId => TowerIds.GreenSnake;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Shooting(Targets.First, new("slime"),
                ForEach(OwnPoison, new SetClearEntityANodeConfig()),
                Poison(tower.Fixed.Float("tick"), tower.Fixed.Int("ticks")))
                .With(new NcGreenSnake()),
        ],
    };

    /// <summary>
    /// Steps for a hit that poison its target. The poison is an entity of its own, which hits the target at each tick and ends with it.
    /// </summary>
    private static NodeConfig Poison(float tick, int ticks) =>
        new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
            Copy<TargetEntity>(),
            Copy<InTeam>(),
            Copy<AbilityLink>(),
            Copy<NsSourceDamageLink>(),
            Copy<TowerTypeId>(),
            Set(new HitVoice { Sound = ESound.Battle_HitPoison }),
            Set(new NcGreenSnake()),
            new SetEntityChildANodeConfig { HostEntityProvider = Target },
            new SetDamageValueANodeConfig { PhysicalProvider = Value(0), ElementalProvider = new GreenSnakeDotDamageProvider().Of(Attacker) },
            Every(Value(tick), ticks, new GreenSnakePoison(), Hits.HitTargetWith(DamageTree.Carried)),
            new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(tick * (ticks + 0.5f)) },
            UpdateLook,
            Set(new ClearEntityEffectConfig(UpdateLook)));

    /// <summary>Steps for a poison that mark its target's buffs as changed, so that the unit looks poisoned as long as it is.</summary>
    private static NodeConfig UpdateLook => On(Target, Set(new ChangedBuffsFlag()));

    /// <summary>Selects the poison that an earlier hit of the same tower has left on the target.</summary>
    private static ByFilterEntity OwnPoison => new()
    {
        FilterSettings = new()
        {
            With = [typeof(DelayEffects), typeof(TargetEntity), typeof(NsSourceDamageLink)],
            Without = [typeof(AbilityTag), typeof(ClearEntity)],
        },
        PredictorEntity = Same(Target) & Same(Attacker),
    };
}
