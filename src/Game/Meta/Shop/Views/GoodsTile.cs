using Corvane.Data;
using Corvane.Engine;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Shop.Views;

/// <summary>What a tile offers besides its look.</summary>
/// <param name="Price">Nothing for a gift.</param>
public sealed record Goods(GoodsLook Look, InventoryItem? Price = null)
{
    /// <summary>On the upper edge: a discount, or what is left of a stock.</summary>
    public string Badge { get; init; } = "";

    /// <summary>For what comes back: when.</summary>
    public Func<DateTime>? Back { get; init; }

    /// <summary>For a gift that costs a short break.</summary>
    public bool NeedsBreak { get; init; }

    /// <summary>What it is called in the analytics.</summary>
    public string Product { get; init; } = "";

    /// <summary>For what the player can't have yet.</summary>
    public string Lock { get; init; } = "";
}

/// <summary>One thing on a shelf. The whole of it can be tapped, not only its button.</summary>
public sealed class GoodsTile(Checkout checkout, Countdown countdown) : Behaviour
{
    private readonly Visual _face = new(new GoodsLook("", Palette.Blue, "")), _badge = new(new PillLook("", Palette.Orange.Face));
    private readonly Button _button = new(new());
    private readonly PointerArea _area = new();
    private readonly ImpressionItem _impression = new();
    private readonly Label _lock = new("", Lettering.Loud(26, Palette.SoftText));
    private SceneObject _taken = null!, _waits = null!, _free = null!;

    public Signal Clicked { get; } = new();

    /// <summary>What was taken is back.</summary>
    public event Action? Expired;

    public void Show(Goods goods)
    {
        var look = goods.Look with { IsFree = goods.Price is null && !goods.NeedsBreak && !goods.Look.IsOff };
        (_face.Look, _badge.Look, _badge.Object.Active) = (look, new PillLook(goods.Badge, Palette.Orange.Face), goods.Badge.Length > 0);
        _free.Active = look.IsFree;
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

    /// <summary>Falls onto its shelf.</summary>
    public void Drop(float after)
    {
        Object.Alpha = 0;
        var rest = Rect.Position;
        Object.Play(new Sequence().Wait(after)
            .Then(() => Rect.Position = rest + new System.Numerics.Vector2(0, 150))
            .Then(Object.FadeTo(1, 0.1f), Object.MoveTo(rest, 0.32f, Ease.Back)));
    }

    /// <summary>Gives way as if something were taken out.</summary>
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
        Object.Add(new SceneObject("Why not", Rect.Fill()) { new UnlitArea(_area, TellWhy) });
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
            _free = new("Free", Rect.At(width - 8, 8, 0, 0)) { new Marker(new(Palette.Red, "1", 21)) },
        ]);
    }

    /// <summary>When it is back, what opens it, or that the player has it.</summary>
    private void TellWhy()
    {
        foreach (var reason in (SceneObject[])[_waits, _lock.Object, _taken]) reason.Pop(1.2f);
    }
}
