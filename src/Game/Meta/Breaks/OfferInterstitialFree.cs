using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Offers.Views.Stages;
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
    : FramedPopup(860, 1150)
{
    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("NO_BREAKS_TITLE"), Palette.Green);
        // It is made for a wider popup.
        var stage = new SceneObject("Stage", Rect.At(-42, -18, 944, 560)) { new SleepStage([]) };
        stage.Transform.Scale = 0.87f;
        return
        [
            new("Holder", Rect.Fill()) { stage },
            Parts.Sentence(Rect.At(60, 514, 740, 110), Text("NO_BREAKS_TEXT"), Lettering.Plain(40)),
            Variant(640, "InterstitialFree", Text("NO_BREAKS_ONLY"), []),
            Variant(880, "InterstitialFreeBonus", Text("NO_BREAKS_BONUS"), [settings.BonusReward]),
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
