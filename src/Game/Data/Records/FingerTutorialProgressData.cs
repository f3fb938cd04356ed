using Corvane.Data.Saves;

namespace Corvane.Data.Records;

public enum EEquipmentTutorialStep
{
    FooterButton = 0,
    HeroTab = 1,
    EquipmentCollection = 2,
    SelectPiece = 3,
    Create = 4,
    BackScreen = 5,
    ClickEquipment = 6,
    SelectEquipment = 7,
}

public enum EQuestTutorialStep
{
    OpenedQuestScreen = 0,
    ClaimQuestClick = 1,
}

public enum EBattlePassTutorialStep
{
    OpenedScreen = 0,
    ClaimRewardClick = 1,
}

[Saved("finger_tutor_progress")]
public sealed class FingerTutorialProgressData : ISaveData
{
    public TutorialProgress<EEquipmentTutorialStep> EquipmentTutorialProgress { get; set; } = new();

    public TutorialProgress<EQuestTutorialStep> QuestTutorialProgress { get; set; } = new();

    public TutorialProgress<EBattlePassTutorialStep> BattlePassTutorialProgress { get; set; } = new();
}

/// <summary>Steps by name: 1 is done, 0 or missing is not.</summary>
public sealed class TutorialProgress<TStep>
    where TStep : struct, Enum
{
    public Dictionary<TStep, int> Steps { get; set; } = [];

    public bool IsDone(TStep step) => Steps.GetValueOrDefault(step) > 0;

    public void Complete(TStep step) => Steps[step] = 1;
}
