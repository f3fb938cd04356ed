using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Magician: a tower whose hits may send an enemy back on the road through a portal. Each time, the chance becomes smaller for that enemy. Bosses are
/// never sent back.
/// </summary>
public sealed class Conjurer : TowerContent
{
    private const float SecondsInPortal = 0.6f;

    public override int TowerId => TowerIds.Conjurer;

    public override TowerTrees Build(TowerConfig tower)
    {
        var chance = new PortalChanceProvider().Of(Attacker) / (Value(1) + new PortaledCountProvider().Of(Target).AsFloat());
        return new()
        {
            Abilities =
            [
                Attacks.Shooting(Targets.First, new("card"),
                    If(!IsBoss.Of(Target) & !Has<NcPortalProcess>().Of(Target) & Chance(chance),
                        On(Target, SendBack(Value(tower.Fixed.Float("distanceBack"))))))
                    .With(new NcConjurer()),
            ],
        };
    }

    /// <summary>Steps for an enemy that take it back on the road through a portal.</summary>
    private static NodeConfig[] SendBack(IFloatValueProvider distance) =>
    [
        new AddPortaledCountANodeConfig { AddCountProvider = Count(1) },
        Set(new NcPortalProcess()),
        Set(new StopMove()),
        Looks.ShowHere(VfxIds.Portal),
        After(Value(SecondsInPortal), new DefaultDelayEffectData(),
            new SetUnitMovementAtDistanceANodeConfig
            {
                FloatValueProvider = new ClampFloatProvider
                {
                    InputProvider = new PassedDistanceProvider() - distance,
                    MinValueProvider = Value(0),
                    MaxValueProvider = new PassedDistanceProvider(),
                },
            },
            new SetPathMovementNotInitializedANodeConfig(),
            Remove<StopMove>(),
            Remove<NcPortalProcess>(),
            Looks.Show(VfxIds.Portal)),
    ];
}
