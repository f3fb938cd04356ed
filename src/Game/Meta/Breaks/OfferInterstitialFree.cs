using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Breaks;

/// <summary>Now and then, whoever has had many breaks can get rid of them.</summary>
public sealed class OfferInterstitialFreeNews(
    InterstitialFlowController breaks, InterstitialAdsSettings settings, PlayerAccountData account, BattleResultsData battles, DateTimeService time, Screens screens) : IMenuNews
{
    public int Order => 97;

    /// <summary>Never before the first battle of a session.</summary>
    public bool IsDue =>
        battles.CompletedBattlesInSession.Value > 0 && !breaks.AccountFree
        && account.InterstitialCount > 0 && account.InterstitialCount % settings.OfferInterstitialFreeSpan == 0
        && time.Now - new DateTime(account.LastOfferInterstitialFreeScreenTime) > TimeSpan.FromSeconds(settings.OfferPauseSeconds);

    public Task Show() => screens.ShowScreenOnMainLayer<OfferInterstitialFreeScreen>();
}

/// <summary>No more breaks, alone or with a present.</summary>
public sealed class OfferInterstitialFreeScreen(
    InterstitialAdsSettings settings, PlayerAccountData account, DateTimeService time, LocalStorage storage, PurchaseService purchases, Checkout checkout, ItemCards cards)
    : FramedPopup(860, 1010)
{
    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("NO_BREAKS_TITLE"), Palette.Orange);
        return
        [
            new("Clock", Rect.At(300, 80, 260, 260)) { new Picture("ui/time") { Floats = true } },
            Parts.Sentence(Rect.At(60, 350, 740, 110), Text("NO_BREAKS_TEXT"), Lettering.Plain(40)),
            Variant(490, "InterstitialFree", Text("NO_BREAKS_ONLY"), []),
            Variant(740, "InterstitialFreeBonus", Text("NO_BREAKS_BONUS"), [settings.BonusReward]),
        ];
    }

    protected override void OnStart()
    {
        base.OnStart();
        account.LastOfferInterstitialFreeScreenTime = time.Now.Ticks;
        storage.Save(account);
    }

    private SceneObject Variant(float y, string product, string name, InventoryItem[] rewards)
    {
        var button = new Button(new() { Lip = 12 });
        var price = new PriceButton(button, new(nameof(OfferInterstitialFreeScreen), rewards) { Product = product, IsLeft = () => !account.BoughtInterstitialFree, Grant = TakeBreaksAway }, purchases, checkout);
        price.OnBought += receipt =>
        {
            Stage.Errors.Forget(product, checkout.Show(receipt));
            Close(ClosingResult.Buy);
        };
        var row = Parts.Show(Rect.At(50, y, 760, 220), new RowLook { IsBright = rewards.Length > 0 },
            Parts.Sentence(Rect.At(30, 20, rewards.Length > 0 ? 230 : 400, 180), name, Lettering.Value(38)),
            new SceneObject(product, Rect.At(460, 50, 270, 110)) { button, price });
        foreach (var reward in rewards) row.Add(new SceneObject("Gift", Rect.At(280, 20, 150, 180)) { new Card(cards.LookOf(reward)) });
        return row;
    }

    private void TakeBreaksAway()
    {
        account.BoughtInterstitialFree = true;
        storage.Save(account);
    }
}
