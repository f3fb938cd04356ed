using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>Phases of a tower: states with numbers from 1 on, such as calm and raging. The steps and conditions are for its ability.</summary>
public static class Phases
{
    /// <summary>The component that a tower with phases needs. It begins in phase 1.</summary>
    public static IReadOnlyList<IComponentConfig> Component { get; } = [new ComponentConfig(new TowerPhase { Phase = 1 })];

    public static IPredictorEntity Is(int phase) => new TowerPhasePredictor { PhaseEquals = phase, EntityProvider = Entities.Tower };

    public static NodeConfig Enter(IIntValueProvider phase) =>
        new ChangePhaseANodeConfig { EntityProvider = Entities.Tower, PhaseProvider = phase };

    /// <summary>Enters one phase after the other, then the first again. While the tower is frozen, the time stands still.</summary>
    /// <param name="seconds">How long each phase lasts.</param>
    /// <param name="onChange">What else happens when a phase has begun.</param>
    public static NodeConfig Cycle(IReadOnlyList<IFloatValueProvider> seconds, params NodeConfig[] onChange)
    {
        var duration = new ByTowerPhaseFloatProvider
        {
            EntityProvider = Entities.Tower,
            ValueProviderByPhase = [.. seconds.Select((time, index) => new IntFloatProviderTuple { Value = index + 1, FloatProvider = time })],
        };
        var next = new AddIntValueProvider { IntValueProvider = new IntTowerPhaseProvider().Of(Entities.Tower) % seconds.Count, AddValue = 1 };
        return After(duration, new TowerPhaseDelay(),
        [
            Enter(next),
            .. onChange,
            new AddRepeatDelayEffectANodeConfig { AddCount = 1, ReInitializer = new() { StartDelayProvider = duration } },
        ]);
    }
}
