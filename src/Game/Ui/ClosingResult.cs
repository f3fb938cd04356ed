namespace Corvane.Ui;

/// <summary>How a screen was closed, for example by which button. The code that opened the screen gets it and acts on it.</summary>
public enum ClosingResult
{
    Close,
    ClosePopup,
    Buy,
    Ads,
    ChooseCard,
    RewardSuccess,
    UnChooseCard,
    OpenEquipmentCollectionScreenWithMergeTab,
    Leave,
    Apply,
    IncreaseRewardWithAds,
}
