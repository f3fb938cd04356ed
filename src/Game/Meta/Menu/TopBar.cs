/*
 * Builds the bar once in OnAwake and keeps it current in two ways. Name, picture, gems and the
 * arrow follow observables, while the rating and the marker for new looks are compared with their
 * last shown values in each LateUpdate. The third counter, its tap and the arrow share _shown,
 * which OpenCustomCurrency sets.
 */
using System.Numerics;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Mail;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Mail;
using Corvane.Meta.Passes;
using Corvane.Meta.Players;
using Corvane.Meta.Profile;
using Corvane.Meta.Settings;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using R3;

namespace Corvane.Meta.Menu;

/// <summary>The bar at the top of the menu: the player's picture, name and rating, his currencies, and the button for the settings.</summary>
public sealed class TopBar(
    PlayerAccountData account,
    PlayerCurrencyData currencies,
    PlayerRatingData rating,
    ArrivingRewards arriving,
    MoneyCounters money,
    Counter third,
    InventoryItemsData inventory,
    CurrencyService customCurrencies,
    CustomCurrencyPanel panel,
    MailBoxData letters,
    PlayerAvatarController avatars,
    ChampionsBattlePassController championsPass,
    IWayToMore way,
    Screens screens,
    CanvasVfx vfx,
    LocalizationManager texts) : Behaviour, ILateUpdate
{
    /// <summary>
    /// Where the medals start to fly when gems are spent.
    /// </summary>
    private static readonly Vector2 Gems = new(670, 73);

    private readonly Marker _newLooks = new(new(Palette.Red));
    private readonly Label _points = new("", Lettering.Loud(31, Palette.YellowText)) { Align = TextAlign.Left };
    /// <summary>
    /// The -1 can't be a count of looks, so the first check sets the marker even when there are
    /// none. Gems start at 0, so the first amount that arrives isn't taken for spending.
    /// </summary>
    private int _gems, _rating = -1, _looks = -1;
    private ECustomCurrency _shown;

    protected override void OnAwake()
    {
        var name = new Label("", Lettering.Loud(34)) { Align = TextAlign.Left };
        var avatar = new Visual(new AvatarLook(""));
        // Reads the currency at the time of the tap, so it needn't be set again when a tab changes
        // it. Chips lead to a way to get more; other currencies open the panel.
        third.Tapped = () =>
        {
            if (_shown == ECustomCurrency.Chip) way.Go(new(ECustomCurrency.Chip, 1));
            else panel.Open(_shown);
        };
        Object.Add(new SceneObject("Avatar", Rect.At(24, 24, 322, 110))
        {
            new SinkingArea(() => screens.Open<PlayerAccountScreen>()),
            new Visual(new PanelLook(new(Palette.Rgb(0x4D66BC), Palette.Rgb(0x2B3772))) { Radius = 34, Outline = 5 }),
            new SceneObject("Picture", Rect.At(10, 10, 90, 90)) { avatar },
            new SceneObject("Name", Rect.At(114, 12, 200, 44)) { name },
            Parts.Picture(Rect.At(112, 54, 40, 40), "items/rating-points"),
            new SceneObject("Rating", Rect.At(158, 54, 150, 42)) { _points },
            new SceneObject("New looks", Rect.At(80, 6, 1, 1)) { _newLooks },
        });
        Object.Add(new SceneObject("Money", MoneyCounters.Place) { money });
        Object.Add(new SceneObject("Others", Rect.At(790, 44, 160, 58)) { third });
        // Kept in a variable because the subscription to HasSeveral shows and hides it below.
        var arrow = new SceneObject("All others", Rect.At(801, 102, 138, 52))
        {
            new PointerArea(() => panel.Open(_shown)),
            Parts.Show(Rect.At(41, 6, 56, 32), new PanelLook(Palette.DarkPanel) { Radius = 16, Outline = 5, HasShadow = false }),
            Parts.Show(Rect.At(56, 9, 26, 26), new GlyphLook("arrow-down", SkiaSharp.SKColors.White)),
        };
        Object.Add(arrow);
        Object.Add(new SceneObject("Settings", Rect.At(974, 34, 84, 76))
        {
            new Button(new() { Picture = "ui/settings", Tones = Palette.Blue, Lip = 8 }, () => Forget(OpenSettings())),
        });

        // Covers the whole canvas, so it starts inactive, and is added last to lie over the rest
        // of the bar.
        var others = new SceneObject("Currencies", Rect.At(0, 0, 1080, 1920)) { panel };
        others.Active = false;
        Object.Add(others);

        Watch(account.NameAccount, value => name.Text = value ?? "");
        Watch(avatars.Looks, look => avatar.Look = look);
        Watch(currencies.HardCurrency, ReturnMedals);
        Watch(panel.HasSeveral, several => arrow.Active = several);
        ShowNewLooks();
        // Gives the third counter a currency before a tab has chosen one.
        OpenCustomCurrency(ECustomCurrency.Chip);
    }

    /// <summary>Shows a currency in the third counter. Each tab has its own.</summary>
    public void OpenCustomCurrency(ECustomCurrency currency)
    {
        _shown = currency;
        // Passes a function and not a number, so that the counter can ask for the amount again.
        third.Show(new(currency, 0), () => customCurrencies.GetCurrencyCount(currency));
    }

    public void LateUpdate(float deltaTime)
    {
        ShowNewLooks();
        // The rating goes through the arriving rewards, so the number shown can differ from the
        // stored one while points are on their way.
        var points = arriving.CountArrived(new(EInventoryType.RatingPoints), rating.RatingPoints.Value);
        // Saves making a new string in each frame in which nothing changed.
        if (points == _rating) return;
        _rating = points;
        // Groups the digits without decimals, in the way that the format provider in texts sets.
        _points.Text = points.ToString("N0", texts);
    }

    /// <summary>Opens the settings. If there is an important letter that the player hasn't read, it comes first.</summary>
    private async Task OpenSettings()
    {
        if (letters.FirstImportantUnreadMail is { } letter) await screens.ShowScreenOnMainLayer<MailReadPopup>(popup => popup.Initialize(letter));
        await screens.ShowScreenOnMainLayer<SettingsScreen>();
    }

    private void ShowNewLooks()
    {
        // New pictures and new frames count together: two and one show as 3.
        var count = inventory.NewAvatarsIds.Count + inventory.NewAvatarFramesIds.Count;
        if (count == _looks) return;
        _looks = count;
        _newLooks.Object.Active = count > 0;
        _newLooks.Look = _newLooks.Look with { Text = $"{count}" };
    }

    /// <summary>When the player spends gems, lets the medals fly that he gets for them, if he has the champions pass.</summary>
    private void ReturnMedals(int now)
    {
        // From 500 gems to 420, 80 is passed on for the medals. Nothing flies if the amount grew,
        // the pass isn't accessible or no counter for medals is found.
        if (now < _gems && championsPass.IsAccessible && vfx.FindCounter(new(EInventoryType.Medal)) is { } counter)
            _ = vfx.Emit("items/medal", Gems, counter, _gems - now);
        // Has to follow the comparison, and runs in every case, so that the next spending is
        // measured from the right amount.
        _gems = now;
    }

    /// <summary>
    /// Hands each subscription to Keep, so that observers added here are all held in the same way.
    /// </summary>
    private void Watch<T>(Observable<T> value, Action<T> show) => Keep(value.Subscribe(show));
}
