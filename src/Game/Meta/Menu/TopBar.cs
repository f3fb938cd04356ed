using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Meta.Profile;
using Corvane.Ui;
using Corvane.Ui.Items;
using R3;

namespace Corvane.Meta.Menu;

/// <summary>Who the player is and what he owns.</summary>
public sealed class TopBar(PlayerAccountData account, PlayerCurrencyData currencies, PlayerRatingData rating, AvatarsConfig avatars, Screens screens) : Behaviour
{
    private readonly CompositeDisposable _watching = [];

    protected override void OnAwake()
    {
        var name = new Label("", Lettering.Loud(34)) { Align = TextAlign.Left };
        var points = new Label("", Lettering.Loud(31, Palette.YellowText)) { Align = TextAlign.Left };
        var avatar = new Visual(new AvatarLook(""));
        var profile = new PointerArea();
        profile.Clicked += () => _ = screens.ShowScreenOnMainLayer<EnterNicknameScreen>();
        Object.Add(new SceneObject("Avatar", Rect.At(24, 24, 322, 110))
        {
            profile,
            new Visual(new PanelLook(new(Palette.Rgb(0x4D66BC), Palette.Rgb(0x2B3772))) { Radius = 34, Outline = 5 }),
            new SceneObject("Picture", Rect.At(10, 10, 90, 90)) { avatar },
            new SceneObject("Name", Rect.At(114, 12, 200, 44)) { name },
            Parts.Picture(Rect.At(112, 54, 40, 40), "items/rating-points"),
            new SceneObject("Rating", Rect.At(158, 54, 150, 42)) { points },
        });
        Watch(account.NameAccount, value => name.Text = value ?? "");
        Watch(account.AvatarID.CombineLatest(account.AvatarFrameId, avatars.GetLook), look => avatar.Look = look);
        Watch(rating.RatingPoints, value => points.Text = TextDischargeFormatter.GetFormattedCurrencyText(value));
        AddCurrency("items/soft-currency", 420, 190, currencies.SoftCurrency);
        AddCurrency("items/hard-currency", 666, 170, currencies.HardCurrency);
        Object.Add(new SceneObject("Settings", Rect.At(960, 36, 90, 78))
        {
            new Button(new() { Picture = "ui/settings", Tones = Palette.Blue, Lip = 8 }, () => _ = screens.ShowScreenOnMainLayer<SettingsScreen>()),
        });
    }

    protected override void OnDestroyed() => _watching.Dispose();

    private void AddCurrency(string picture, float x, float width, Observable<int> amount)
    {
        var pill = new Visual(new CurrencyLook(picture, ""));
        Object.Add(new SceneObject(picture, Rect.At(x, 44, width, 58)) { pill });
        Watch(amount, value => pill.Look = ((CurrencyLook)pill.Look) with { Amount = TextDischargeFormatter.GetFormattedCurrencyText(value) });
    }

    private void Watch<T>(Observable<T> value, Action<T> show) => _watching.Add(value.Subscribe(show));
}
