namespace Corvane.Ui;

/// <summary>What closed a screen. Whoever waits for the screen acts on it.</summary>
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
