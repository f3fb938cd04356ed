/*
 * Builds a popup about one item: its name, floating picture and description, then a stack of
 * buttons that lead to places where the player can get more. Initialize fills the texts and adds
 * the buttons through AddOffer and AddWay, and ComposeContent lays out the same objects. The
 * number of children in _ways is the shared state: it gives the next button its position and the
 * popup its height. A tapped button closes the popup first and then runs its own action.
 */
using Corvane.Data.Records.Offers;
using Corvane.Meta.Offers.Views;
using Corvane.Meta.Offers;
using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Passes;
using Corvane.Meta.Ranks;
using Corvane.Meta.Shop.Views;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Shop;

/// <summary>Tells what a currency is good for, and leads to where there is more of it. Only what is open to the player is offered.</summary>
public sealed class InfoCurrencySourcePopup(
    ItemCards cards,
    ItemPictures pictures,
    BattlePassController pass,
    ChampionsBattlePassController champions,
    OffersService offers,
    OfferScreens offerScreens,
    DateTimeService time) : FramedPopup(860, 900)
{
    /// <summary>
    /// The description ends at 344 + 140 = 484, so the first button at 500 clears it by 16 units.
    /// </summary>
    private const float FirstWay = 500, WayHeight = 116, Gap = 28;

    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _description = new("", Lettering.Plain(40)) { Wraps = true };
    /// <summary>
    /// Holds only the buttons, because its child count serves as the index of the next one. Any
    /// other child would shift them and stretch the popup.
    /// </summary>
    private readonly SceneObject _ways = new("Ways", Rect.At(0, 0, 860, 0));

    /// <summary>What no shelf sells, but a pass or the ranks bring.</summary>
    public static bool HasSource(InventoryItem item) =>
        item is { InventoryType: EInventoryType.CustomCurrency, SubType: (int)ECustomCurrency.TalentToken or (int)ECustomCurrency.XDna
            or (int)ECustomCurrency.SurvivalNote };

    /// <summary>
    /// The order of the calls below is the order of the buttons from top to bottom. Buttons are
    /// added to those already in _ways, so one popup takes one call.
    /// </summary>
    public void Initialize(InventoryItem item)
    {
        (Title, _picture.Name) = (cards.NameOf(item), pictures.Of(item));
        _description.Text = Texts.GetLocalization(GameConstantsWord.GetCurrencyDescriptionKey(item.InventoryType, item.SubType));
        if (item.SubType == (int)ECustomCurrency.TalentToken)
        {
            if (offers.GetActive().FirstOrDefault(static offer => offer.Id == "TalentTokensPack") is { } pack) AddOffer(pack);
            AddWay("TAB_SHOP", "ui/tab-shop", Palette.Blue, () => Screens.Screen<MainScreen>()?.GoTo<ShopScreen>());
            if (pass.IsAccessible) AddWay("PASS_TITLE", "items/pass-points", Palette.Purple, Open<BattlePassScreen>);
        }
        if (item.SubType == (int)ECustomCurrency.SurvivalNote)
        {
            AddWay(new(Texts.GetLocalization("RATING_KEY").ToUpper(Texts)) { Picture = "items/rating-points", Tones = Palette.Blue }, () =>
                Stage.Errors.Forget(
                    nameof(RatingScreen), Screens.ShowScreenOnMainLayer<RatingScreen>(static screen => screen.Initialize(openedByPlayer: true))));
        }
        // While the champions pass is closed, the description gets a further line with the rank
        // that opens it, instead of a button. The text must already be set at this point.
        if (champions.IsAccessible) AddWay("CHAMPIONS_TITLE", "items/medal", Palette.Yellow, Open<ChampionsBattlePassScreen>);
        else _description.Text += $"\n{Text("CHAMPIONS_TITLE")}: {Texts.OpensAtRank(GameConstants.ChampionsBpOpenRankNumber)}";
        // Has to follow the last AddWay, as it counts the buttons. Two of them give 500 + 2 * 144
        // + 30 = 818.
        Height = FirstWay + _ways.Children.Count * (WayHeight + Gap) + 30;
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Rays", Rect.At(250, 50, 360, 360)) { new Rays(Palette.Green.Light.Fade(0.4f)) },
        new("Picture", Rect.At(310, 90, 240, 240)) { _picture },
        new("Description", Rect.At(60, 344, 740, 140)) { _description },
        _ways,
    ];

    /// <summary>Over what the player comes from, so that he is back there when he closes it. He may be there already.</summary>
    private void Open<T>() where T : Screen
    {
        if (Screens.Screen<T>() is null) Stage.Errors.Forget(typeof(T).Name, Screens.ShowScreenOnMainLayer<T>());
    }

    /// <summary>It ends soon, so it stands first.</summary>
    private void AddOffer(IdleOfferInfo offer) => AddWay(
        new(Texts.GetLocalization(offers.GetFullData(offer).LocalizationKey).ToUpper(Texts))
        {
            // The slots for currency and price show a clock and the time left. The time is worked
            // out once, when the button is made.
            Picture = "items/offer", Tones = Palette.Orange, Currency = "ui/time", Price = Texts.SetTimeParameter(offers.ActiveEndsAt(offer) - time.Now),
        },
        () => Stage.Errors.Forget(nameof(OfferScreens), offerScreens.Open(offer)));

    private void AddWay(string name, string picture, Tones tones, Action go) => AddWay(new(Text(name).ToUpper(Texts)) { Picture = picture, Tones = tones }, go);

    /// <summary>
    /// The position is computed before the new button joins _ways, so the first lands at 500 and
    /// the second at 644.
    /// </summary>
    private void AddWay(ButtonLook look, Action go) =>
        _ways.Add(Parts.Button(Rect.At(50, FirstWay + _ways.Children.Count * (WayHeight + Gap), 760, WayHeight), look, () =>
        {
            Close();
            go();
        }));
}
