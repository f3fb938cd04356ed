using Corvane.Data.Saves;

namespace Corvane.Data.Records;

/// <summary>The steps of the tutorial in which the player makes gear and puts it on.</summary>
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

/// <summary>The steps of the tutorial about quests.</summary>
public enum EQuestTutorialStep
{
    OpenedQuestScreen = 0,
    ClaimQuestClick = 1,
}

/// <summary>The steps of the tutorial about the battle pass.</summary>
public enum EBattlePassTutorialStep
{
    OpenedScreen = 0,
    ClaimRewardClick = 1,
}

/// <summary>A record of the save: the steps that the player has done of tutorials in which a finger points at what to tap.</summary>
[Saved("finger_tutor_progress")]
public sealed class FingerTutorialProgressData : ISaveData
{
    public TutorialProgress<EEquipmentTutorialStep> EquipmentTutorialProgress { get; set; } = new();

    public TutorialProgress<EQuestTutorialStep> QuestTutorialProgress { get; set; } = new();

    public TutorialProgress<EBattlePassTutorialStep> BattlePassTutorialProgress { get; set; } = new();
}

/// <summary>The steps of a tutorial. A step is done if its value is 1, and not if it is 0 or missing.</summary>
public sealed class TutorialProgress<TStep>
    where TStep : struct, Enum
{
    public Dictionary<TStep, int> Steps { get; set; } = [];

    public bool IsDone(TStep step) => Steps.GetValueOrDefault(step) > 0;

    public void Complete(TStep step) => Steps[step] = 1;
}
