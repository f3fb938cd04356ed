using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Rewards;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Offers.Views;

/// <summary>Opens the next offer by itself when the player comes to the menu.</summary>
public sealed class OfferNews(OffersService offers, OfferScreens screens) : IMenuNews
{
    public int Order => 60;

    public bool IsInvitation => true;

    public bool IsDue => offers.GetNext() is not null;

    public Task Show() => screens.Open(offers.Begin(offers.GetNext()!));
}

/// <summary>
/// Pays what the player's mines owe him, and shows it, when he comes to the menu. He sees offers then anyway, so the next one may follow at once.
/// </summary>
public sealed class MiningNews(MiningRewards mines, OfferPace pace, InventoryItemScreenService itemScreens, LocalizationManager texts) : IMenuNews
{
    public int Order => 58;

    public bool IsDue => mines.HasDue;

    public Task Show()
    {
        pace.Open();
        var title = texts.GetLocalization(mines.PayingNameKey);
        return itemScreens.OpenRewardScreen(mines.ApplyDelayedRewards(), title: title);
    }
}
