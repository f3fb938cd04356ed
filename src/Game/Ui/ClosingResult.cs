namespace Corvane.Ui;

/// <summary>What closed a screen. Whoever waits for the screen acts on it.</summary>
public enum ClosingResult
{
    Close = 0,
    ClosePopup = 1,
    Buy = 2,
    Ads = 3,
    ChooseCard = 4,
    OpenCard = 5,
    RewardSuccess = 6,
    NotEnoughSoftCurrency = 7,
    OpenShopWithSoftPacks = 8,
    OpenShopWithHardPacks = 9,
    OpenShopWithDailyOffer = 10,
    UnChooseCard = 11,
    OpenShopWithChipPacks = 12,
    OpenShopWithPremiumScreen = 13,
    OpenShopWithTestSiteTickets = 14,
    OpenEquipmentCollectionScreenWithMergeTab = 15,
    Delete = 16,
    Leave = 17,
    Apply = 18,
    IncreaseRewardWithAds = 19,
    EmptyClickClosePopup = 20,
    NoAds = 21,
}
