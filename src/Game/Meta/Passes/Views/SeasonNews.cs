using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Passes.Views;

/// <summary>A new season has begun: it presents itself, once.</summary>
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

/// <summary>Offers the golden side once a season, and again when more great rewards wait behind it, or when nothing else is left to do.</summary>
public sealed class OfferBpBuyNotificator(OpenBattlePassBuyHandler offer) : IMenuNews
{
    public int Order => 90;

    public bool IsInvitation => true;

    public bool IsDue => offer.IsDue;

    public Task Show() => offer.OpenBattlePassBuyScreen();
}
