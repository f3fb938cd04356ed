using Corvane.Data.Records.Offers;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Views;

/// <summary>An offer that has just come.</summary>
public sealed class OfferScreen(OfferView view) : FramedPopup(1000, 470)
{
    public void Initialize(IdleOfferInfo offer)
    {
        (Title, Mood) = (Text("OFFERS_TITLE"), Palette.Orange);
        view.Show(offer);
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        view.Bought += () => Close(ClosingResult.Buy);
        return [new("Offer", Rect.At(30, 80, OfferView.Width, OfferView.Height)) { view }];
    }
}

/// <summary>After a battle, now and then.</summary>
public sealed class OfferNews(OffersService offers, Screens screens) : IMenuNews
{
    public int Order => 60;

    public bool IsDue => offers.GetNext() is not null;

    public Task Show()
    {
        var offer = offers.Begin(offers.GetNext()!);
        return screens.ShowScreenOnMainLayer<OfferScreen>(screen => screen.Initialize(offer));
    }
}
