using Corvane.Battle.Components;
using Corvane.Battle.Lessons;
using Corvane.Config;

namespace Corvane.Meta.Tutorial.Lesson;

/// <summary>Fixes which towers the player gets in the first battle, where they land, and which ones he merges.</summary>
public sealed class LessonPlan(TutorialController steps) : IBattleGuide
{
    /// <summary>The tower whose upgrade is taught.</summary>
    public const int Upgraded = TowerIds.Electrician;

    private static readonly PlannedTower[] Purchases =
    [
        new(TowerIds.Iceman, new(0, 0)), new(TowerIds.Welder, new(2, 2)),
        new(TowerIds.Welder, new(4, 2)), new(TowerIds.Iceman, new(1, 1)), new(TowerIds.Electrician, new(3, 0)), new(TowerIds.Electrician, new(0, 1)),
        new(TowerIds.Boy, new(3, 2)), new(TowerIds.GreenSnake, null), new(TowerIds.Boy, null), new(TowerIds.GreenSnake, null),
    ];

    /// <summary>The towers that come out of the three merges.</summary>
    private static readonly int[] Outcomes = [TowerIds.Iceman, TowerIds.Boy, TowerIds.GreenSnake];

    public bool CanBuy => steps.Step is ETutorialStep.S1Step2CallTower or ETutorialStep.S2Step2CallTowers
        or ETutorialStep.S2Step3SecondBattle or ETutorialStep.S2Step6ThirdBattle or ETutorialStep.S2Step11BossFight;

    public bool CanUpgrade(int towerId) => steps.Step == ETutorialStep.S2Step5ShowUpgrade && towerId == Upgraded;

    public bool CanPickUp(BoardCell place) => GetMerge(steps.Step) is { } merge && (merge.Dragged == place || merge.Target == place);

    public PlannedTower? GetPurchase(int before) => before < Purchases.Length ? Purchases[before] : new(TowerIds.Boy, null);

    public int? GetMerged(int before) => before < Outcomes.Length ? Outcomes[before] : null;

    /// <summary>Returns the place of a bought tower. Only for purchases whose place is fixed.</summary>
    public static BoardCell PlaceOf(int purchase) => Purchases[purchase].Place!.Value;

    /// <summary>
    /// Returns which tower the finger drags onto which one, and their kind. The player can also do it the other way round. Null if the step has no
    /// merge.
    /// </summary>
    public static (BoardCell Dragged, BoardCell Target, int Kind)? GetMerge(ETutorialStep step) => step switch
    {
        ETutorialStep.S2Step8ShowMerge1 => (PlaceOf(2), PlaceOf(1), TowerIds.Welder),
        ETutorialStep.S2Step9ShowMerge2 => (PlaceOf(3), PlaceOf(0), TowerIds.Iceman),
        ETutorialStep.S2Step10ShowMerge3 => (PlaceOf(4), PlaceOf(5), TowerIds.Electrician),
        _ => null,
    };
}
