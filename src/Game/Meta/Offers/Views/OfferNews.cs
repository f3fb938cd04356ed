using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Rewards;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Offers.Views;

/// <summary>After a battle, now and then.</summary>
public sealed class OfferNews(OffersService offers, OfferScreens screens) : IMenuNews
{
    public int Order => 60;

    public bool IsInvitation => true;

    public bool IsDue => offers.GetNext() is not null;

    public Task Show() => screens.Open(offers.Begin(offers.GetNext()!));
}

/// <summary>What the player's mines have paid since he was here last. Then he looks at offers anyway.</summary>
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
