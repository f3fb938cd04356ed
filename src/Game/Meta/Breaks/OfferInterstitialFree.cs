using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Offers.Views.Stages;
using Corvane.Meta.Rewards;
using Corvane.Meta.Shop;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Breaks;

/// <summary>Opens the offer to end the short breaks between battles, after the player has had many of them.</summary>
public sealed class OfferInterstitialFreeNews(
    InterstitialFlowController breaks,
    InterstitialAdsSettings settings,
    PlayerAccountData account,
    BattleResultsData battles,
    DateTimeService time,
    Screens screens) : IMenuNews
{
    /// <summary>How many short breaks the offer stays due, in case it couldn't be shown at once.</summary>
    private const int Patience = 5;

    public int Order => 97;

    public bool IsInvitation => true;

    /// <summary>Whether the offer is due. Never before the first battle of a session.</summary>
    public bool IsDue =>
        battles.CompletedBattlesInSession.Value > 0 && !breaks.AccountFree
        && account.InterstitialCount >= settings.OfferInterstitialFreeSpan && account.InterstitialCount % settings.OfferInterstitialFreeSpan < Patience
        && time.Now - DateTimeService.Read(account.LastOfferInterstitialFreeScreenTime) > TimeSpan.FromSeconds(settings.OfferPauseSeconds);

    public Task Show() => screens.ShowScreenOnMainLayer<OfferInterstitialFreeScreen>();
}

/// <summary>A banner in the shop that offers to end the short breaks between battles. Only for players who have had some.</summary>
public sealed class OfferInterstitialFreeItemView(
    InterstitialFlowController breaks,
    PlayerAccountData account,
    PurchaseService purchases,
    Checkout checkout,
    Screens screens,
    LocalizationManager texts) : Behaviour
{
    /// <summary>The size of the banner, in canvas units.</summary>
    public const float Width = 1032, Height = 104;

    public bool IsShown => account.InterstitialCount > 0 && !breaks.AccountFree;

    protected override void OnAwake()
    {
        var price = purchases.GetPrice(new(nameof(OfferInterstitialFreeScreen), []) { Product = OfferInterstitialFreeScreen.Usual });
        Object.Add(new PointerArea(Open));
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(Palette.Green.Face) { Radius = 36 }),
            Parts.Picture(Rect.At(14, 4, 94, 94), "effects/zzz"),
            Parts.Text(Rect.At(124, 22, 660, 60), texts.GetLocalization("NO_BREAKS_TITLE", "Ui").ToUpper(texts), Lettering.Loud(48), TextAlign.Left),
            Parts.Button(Rect.At(810, 10, 208, 74), checkout.PutPrice(new() { Tones = Palette.Blue, Lip = 9, Radius = 28 }, price), Open),
        ]);
    }

    private void Open() => screens.Open<OfferInterstitialFreeScreen>();
}

/// <summary>A popup with two offers that end the short breaks between battles for good: one alone, and one with a gift.</summary>
public sealed class OfferInterstitialFreeScreen(
    InterstitialAdsSettings settings,
    PlayerAccountData account,
    DateTimeService time,
    LocalStorage storage,
    PurchaseService purchases,
    Checkout checkout,
    ItemCards cards,
    InventoryItemScreenService itemScreens)
    : FramedPopup(860, 1150)
{
    /// <summary>The product without a gift.</summary>
    public const string Usual = "InterstitialFree";

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("NO_BREAKS_TITLE"), Palette.Green);
        // The picture is made for a wider popup, so it is scaled down.
        var stage = new SceneObject("Stage", Rect.At(-42, -18, 944, 560)) { new SleepStage([]) };
        stage.Transform.Scale = 0.87f;
        return
        [
            new("Holder", Rect.Fill()) { stage },
            Parts.Sentence(Rect.At(60, 514, 740, 110), Text("NO_BREAKS_TEXT"), Lettering.Plain(40)),
            Variant(640, Usual, Text("NO_BREAKS_TITLE"), []),
            Variant(880, "InterstitialFreeBonus", Text("NO_BREAKS_BONUS"), [settings.BonusReward]),
        ];
    }

    protected override void OnStart()
    {
        base.OnStart();
        account.LastOfferInterstitialFreeScreenTime = time.Now.Ticks;
        storage.Save(account);
    }

    /// <summary>Creates the row of one of the two offers.</summary>
    private SceneObject Variant(float y, string product, string name, InventoryItem[] rewards)
    {
        var button = new Button(new() { Lip = 12 });
        var price = new PriceButton(
            button,
            new(nameof(OfferInterstitialFreeScreen), rewards) { Product = product, IsLeft = () => !account.BoughtInterstitialFree, Grant = TakeBreaksAway },
            purchases,
            checkout);
        price.OnBought += receipt =>
        {
            // Without a gift, nothing else would tell the player what he has received.
            if (rewards.Length == 0) Screens.Open<NoticeScreen>(notice => notice.Initialize(Text("NO_BREAKS_TITLE"), Text("NO_BREAKS_TEXT")));
            Forget(checkout.Show(receipt));
            Close(ClosingResult.Buy);
        };
        var row = Parts.Show(Rect.At(50, y, 760, 220), new RowLook { IsBright = rewards.Length > 0 },
            Parts.Sentence(Rect.At(30, 20, rewards.Length > 0 ? 230 : 400, 180), name, Lettering.Value(38)),
            new SceneObject(product, Rect.At(460, 50, 270, 110)) { button, price });
        foreach (var reward in rewards)
            row.Add(new SceneObject("Gift", Rect.At(280, 20, 150, 180)) { new ItemArea(reward, itemScreens), new Card(cards.LookOf(reward)) });
        return row;
    }

    /// <summary>Ends the short breaks for good.</summary>
    private void TakeBreaksAway()
    {
        account.BoughtInterstitialFree = true;
        storage.Save(account);
    }
}
