using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Passes.Views;

/// <summary>Presents a new season, once, when the player comes to the menu.</summary>
public sealed class SeasonNews(BattlePassController pass, BattlePassData data, Screens screens, LocalStorage storage) : IMenuNews
{
    public int Order => 5;

    public bool IsDue => data.NewBpSeasonToken && pass.IsAccessBattlePass;

    public Task Show()
    {
        data.NewBpSeasonToken = false;
        storage.Save(data);
        return screens.ShowScreenOnMainLayer<NewSeasonScreen>();
    }
}

/// <summary>
/// Offers the golden side of the pass when the player comes to the menu: once a season, and again when there is something new to show.
/// </summary>
public sealed class OfferBpBuyNotificator(OpenBattlePassBuyHandler offer) : IMenuNews
{
    public int Order => 90;

    public bool IsInvitation => true;

    public bool IsDue => offer.IsDue;

    public Task Show() => offer.OpenBattlePassBuyScreen();
}
