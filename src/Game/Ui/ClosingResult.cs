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
    OpenShopWithSoftPacks,
    OpenShopWithHardPacks,
    UnChooseCard,
    OpenEquipmentCollectionScreenWithMergeTab,
    Leave,
    Apply,
    IncreaseRewardWithAds,
}
