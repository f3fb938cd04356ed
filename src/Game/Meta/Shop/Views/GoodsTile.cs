using Corvane.Data;
using Corvane.Engine;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Shop.Views;

/// <summary>An item as a shelf offers it.</summary>
/// <param name="Price">The price. Null if it is free.</param>
public sealed record Goods(GoodsLook Look, InventoryItem? Price = null)
{
    /// <summary>A short text on the upper edge, such as a discount or the remaining number. Empty for none.</summary>
    public string Badge { get; init; } = "";

    /// <summary>Returns when an item that was taken is available again. Null if it never is.</summary>
    public Func<DateTime>? Back { get; init; }

    /// <summary>Whether the player has to take a short break to get the free item.</summary>
    public bool NeedsBreak { get; init; }

    /// <summary>The name of the item in the analytics.</summary>
    public string Product { get; init; } = "";

    /// <summary>Why the item is locked, such as the rank that unlocks it. Empty if it isn't.</summary>
    public string Lock { get; init; } = "";
}

/// <summary>A widget that shows an item on a shelf, with the button to buy it. A tap anywhere on it does the same.</summary>
public sealed class GoodsTile(Checkout checkout, Countdown countdown) : Behaviour
{
    private readonly Visual _face = new(new GoodsLook("", Palette.Blue, "")), _badge = new(new PillLook("", Palette.Orange.Face));
    private readonly Marker _marker = new(new(Palette.Red));
    private readonly Button _button = new(new());
    private readonly PointerArea _area = new();
    private readonly ImpressionItem _impression = new();
    private readonly Label _lock = new("", Lettering.Loud(26, Palette.SoftText));
    private SceneObject _taken = null!, _waits = null!;

    public Signal Clicked { get; } = new();

    /// <summary>Raised when the countdown until the item is available again has ended.</summary>
    public event Action? Expired;

    public void Show(Goods goods)
    {
        var look = goods.Look with { IsFree = goods.Price is null && !goods.NeedsBreak && !goods.Look.IsOff };
        (_face.Look, _badge.Look, _badge.Object.Active) = (look, new PillLook(goods.Badge, Palette.Orange.Face), goods.Badge.Length > 0);
        _marker.Object.Active = goods.Price is null && !look.IsOff;
        _marker.Look = goods.NeedsBreak ? new(Palette.Purple, "", 17) : new(Palette.Red, "1", 21);
        _impression.Type = goods.Product;
        _button.Object.Active = _area.Interactable = !look.IsOff;
        _button.Breathes = look.IsFree;
        _button.Look = checkout.PutPrice(new ButtonLook { Tones = goods.Price is null ? Palette.Green : Palette.Blue, Lip = 8, Radius = 20 }, goods.Price) with
        {
            Picture = goods.NeedsBreak ? "ui/time" : null,
        };
        _lock.Text = goods.Lock;
        _waits.Active = look.IsOff && goods.Back is not null;
        _taken.Active = look.IsOff && goods.Back is null && goods.Lock.Length == 0;
        if (goods.Back is { } back) countdown.Until = back;
    }

    /// <summary>Plays the animation in which the item falls onto its shelf.</summary>
    /// <param name="after">How many seconds the animation waits first.</param>
    public void Drop(float after)
    {
        Object.Alpha = 0;
        var rest = Rect.Position;
        Object.Play(new Sequence().Wait(after)
            .Then(() => Rect.Position = rest + new System.Numerics.Vector2(0, 150))
            .Then(Object.FadeTo(1, 0.1f), Object.MoveTo(rest, 0.32f, Ease.Back)));
    }

    /// <summary>Plays a short animation after the item was bought.</summary>
    public void Squash() =>
        Object.Play(new Sequence().Then(Object.ScaleTo(new System.Numerics.Vector2(1.08f, 0.9f), 0.08f)).Then(Object.ScaleTo(1, 0.25f, Ease.Back)));

    protected override void OnAwake()
    {
        _button.Clicked += Clicked.Raise;
        _area.Clicked += Clicked.Raise;
        countdown.Expired += () => Expired?.Invoke();
        var (width, height, edge) = (Rect.Width, GoodsLook.ButtonHeight, GoodsLook.ButtonEdge);
        var (foot, badge) = (Rect.Height - edge - height, Math.Max(124, width * 0.66f));
        Object.Add(_face);
        Object.Add(_area);
        Object.Add(new SceneObject("Why not", Rect.Fill()) { new DisabledButtonArea(_area, TellWhy) });
        Object.Add(_impression);
        Object.Add(
        [
            new("Buy", Rect.At(edge, foot, width - 2 * edge, height)) { _button },
            _taken = Parts.Picture(Rect.At(width / 2 - 33, foot - 6, 66, 66), "ui/check"),
            _waits = new("Waits", Rect.At(edge, foot, width - 2 * edge, height))
            {
                Parts.Picture(Rect.At(-9, 12, 36, 36), "ui/time"),
                new SceneObject("Countdown", Rect.Fill(left: 27, right: -1)) { countdown },
            },
            new("Lock", Rect.At(edge, foot, width - 2 * edge, height)) { _lock },
            new("Badge", Rect.At((width - badge) / 2, -30, badge, 40)) { _badge },
            new("Marker", Rect.At(width - 8, 8, 0, 0)) { _marker },
        ]);
    }

    /// <summary>Called for a tap on an item that can't be bought. Points to the reason: the countdown, the lock or the check mark.</summary>
    private void TellWhy()
    {
        foreach (var reason in (SceneObject[])[_waits, _lock.Object, _taken]) reason.Pop(1.2f);
    }
}
