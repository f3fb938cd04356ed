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

/// <summary>Bites once, poisons for seconds. A new bite of the same snake begins the poison anew.</summary>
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

    /// <summary>The poison is an entity that remembers whose it is, and ends with the unit.</summary>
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

    private static NodeConfig UpdateLook => On(Target, Set(new ChangedBuffsFlag()));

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
