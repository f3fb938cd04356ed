using System.Numerics;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records.TestSite;
using Corvane.Engine.Animation;
using Corvane.Engine.Frame;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Dna;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Menu;

/// <summary>A panel below the top bar that lists what the player has of all currencies besides gold and gems.</summary>
public sealed class CustomCurrencyPanel(
    CurrencyService currencies,
    TestSitePlayerData testSite,
    DnaController lab,
    ItemPictures pictures,
    Screens screens,
    GameLoop loop,
    LocalizationManager texts) : Behaviour
{
    private const float Width = 560;

    private static readonly ECustomCurrency[] Currencies = Enum.GetValues<ECustomCurrency>();

    private readonly SceneObject _list = new(
        "List", new() { AnchorMin = Vector2.One, AnchorMax = Vector2.One, Pivot = Vector2.One, Position = new(-24, -146), SizeDelta = new(Width, 0) })
    {
        new Column { FitsContent = true, Spacing = 10, Padding = new(20, 24, 20, 24) },
    };
    private readonly ReactiveProperty<ECustomCurrency> _asked = new();

    /// <summary>
    /// Whether the panel has more than one row: the player has another currency besides chips. Currencies that he doesn't have are left out.
    /// </summary>
    public Observable<bool> HasSeveral =>
        Observable.CombineLatest(Currencies.Where(static currency => currency != ECustomCurrency.Chip).Select(GetOwned))
            .Select(static counts => counts.Any(static count => count > 0));

    /// <summary>Opens the panel.</summary>
    /// <param name="asked">The currency that is listed even if the player has none of it.</param>
    public void Open(ECustomCurrency asked)
    {
        _asked.Value = asked;
        Object.Active = true;
        _list.Transform.LocalScale = new(1, 0.6f, 1);
        _list.Play(_list.ScaleTo(1, 0.2f, Ease.Back));
    }

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Outside", Rect.Fill()) { new PointerArea(() => Object.Active = false) });
        Object.Add(_list);
        var ground = new SceneObject("Ground", Rect.Fill())
        {
            new Visual(new PanelLook { Radius = 40 }),
            new PointerArea(),
            new LayoutElement { Ignored = true },
        };
        _list.Add(ground);
        foreach (var currency in Currencies) _list.Add(RowOf(currency));
        // If a popup lies over the panel, the key closes only that.
        Keep(loop.KeyPressed.Listen(key =>
        {
            if (key == Key.Escape && screens.Screen<MainScreen>() is { IsCovered: false }) Object.Active = false;
        }));
    }

    private SceneObject RowOf(ECustomCurrency currency)
    {
        var item = new InventoryItem(currency, 0);
        var count = new Label("", Lettering.Loud(38, Palette.YellowText)) { Align = TextAlign.Right };
        var row = new SceneObject($"{currency}", Rect.At(0, 0, Width - 40, 76))
        {
            new PointerArea(() => Forget(currency == ECustomCurrency.XDna && lab.Access.IsAccessible
                ? screens.ShowScreenOnMainLayer<DnaBoosterScreen>()
                : screens.ShowScreenOnMainLayer<InfoCurrencyScreen>(info => info.Initialize(item)))),
            Parts.Picture(Rect.At(0, 0, 76, 76), pictures.Of(item)),
            Parts.Text(
                Rect.At(92, 10, 290, 56),
                texts.GetLocalization(GameConstantsWord.GetInventoryItemLocalizationKey(item.InventoryType, item.SubType)),
                Lettering.Loud(32),
                TextAlign.Left),
            new SceneObject("Count", Rect.At(402, 10, 110, 56)) { count },
        };
        Keep(GetOwned(currency).CombineLatest(_asked, static (owned, asked) => (owned, asked)).Subscribe(now =>
        {
            count.Text = texts.Amount(now.owned);
            row.Active = now.owned > 0 || now.asked == currency;
        }));
        return row;
    }

    /// <summary>How much the player has of a currency. The test site keeps the count of its tokens itself.</summary>
    private Observable<int> GetOwned(ECustomCurrency currency) =>
        currency == ECustomCurrency.TesterToken ? testSite.TesterTokens : currencies.GetReactiveCurrency(currency);
}
