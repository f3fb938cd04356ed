using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Ranks;

/// <summary>The row of a gift on the rating screen. Gifts are on the left and the right of the line by turns.</summary>
public sealed class GiftCell(ItemCards cards, ItemPictures pictures, LocalizationManager texts) : TrackCell
{
    public const float Height = 200;

    private const float Width = 420, PanelHeight = 172;

    private readonly Visual _panel = new(new GiftLook(EGiftState.Close, false, false)), _points = new(PillLook.Step("", false));
    private readonly Label _name = new("", Lettering.Loud(36)) { Wraps = true };
    private readonly Picture _state = new("ui/lock");
    private readonly SceneObject _things = new("Things", Rect.At(0, 0, 190, PanelHeight));
    private readonly Button _claim = new(new(""));
    private SceneObject _gift = null!, _new = null!;

    protected override void OnAwake()
    {
        base.OnAwake();
        _claim.Clicked += TapStep;
        _claim.Breathes = true;
        // On the picture, because the sign would cover the name in some languages.
        _new = Parts.Show(Rect.At(0, 0, 182, PanelHeight), new CornerSignLook(texts.GetLocalization("NEW", "Ui").ToUpper(texts)));
        _gift = new("Gift", Rect.At(0, 0, Width, PanelHeight))
        {
            new PointerArea(TapStep),
            _panel,
            new SceneObject("Rays", Rect.At(8, -6, 180, 180)) { new Rays(SKColors.White.Fade(0.32f), 12) },
            _things,
            new SceneObject("Name", new()) { _name },
            new SceneObject("State", Rect.At(262, 82, 72, 72)) { _state },
            new SceneObject("Claim", Rect.At(190, 92, 216, 64)) { _claim },
            _new,
        };
        Object.Add(_gift);
        Object.Add(new SceneObject("Points", Rect.At(480, (Height - 48) / 2, 120, 48)) { _points });
    }

    /// <summary>Lets the gift jump, to tell the player that he has to claim it before the one that he has tapped.</summary>
    public void Beckon() => _gift.Pop(1.2f, seconds: 0.6f);

    protected override void Show(TrackStep step)
    {
        var isLeft = step.Index % 2 == 1;
        Object.Name = $"Gift {step.Points}";
        _gift.Rect!.Put(new(isLeft ? 60 : 600, (Height - PanelHeight) / 2), new(Width, PanelHeight));
        _panel.Look = new GiftLook(step.State, isLeft, step.IsNext);
        _points.Look = PillLook.Step(step.Points.ToString("N0", texts), step.Now >= 0.5f);
        _name.Text = step.Gift switch
        {
            [] => "",
            _ when InventoryItem.IsUnblockReward(step.Gift) => texts.GetLocalization("IN_CHESTS", "Ranks"),
            [var first, ..] => cards.NameOf(first),
        };
        _state.Name = step.State == EGiftState.Got || step.IsKnown ? "ui/check" : "ui/lock";
        _claim.Object.Active = step.IsNext;
        // A gift that only unlocks cards pays nothing, so its button says "OK" in place of "claim".
        var claim = InventoryItem.IsUnblockReward(step.Gift) ? texts.GetLocalization("BUTTON_OK", "Ui") : texts.GetLocalization("CLAIM_KEY");
        _claim.Look = new(claim.ToUpper(texts)) { Lip = 9, Radius = 26, TextSize = 40 };
        _new.Active = step.News.Count > 0;
        _state.Object.Active = step.State != EGiftState.Open;
        // A gift that is open, but not next, has nothing below its name, so the name is in the middle.
        _name.Rect.Put(new(196, step.State == EGiftState.Open && !step.IsNext ? 47 : 2), new(204, 78));
        ShowThings(step.Gift);
    }

    private void ShowThings(IReadOnlyList<InventoryItem> gift)
    {
        _things.Clear();
        var (columns, size) = gift.Count switch { 1 => (1, 150f), 2 => (2, 86f), _ => (3, 62f) };
        // Two items have counts, which need space between them. More items are only pictures, which may touch.
        var (rows, step) = ((gift.Count + columns - 1) / columns, columns == 2 ? 90 : size * 0.9f);
        var countWidth = columns == 2 ? 88 : 120;
        foreach (var (i, item) in gift.Index())
        {
            var (row, column) = Math.DivRem(i, columns);
            var thing = Parts.Picture(
                Rect.At((columns == 2 ? 94 : 98) + (column - (columns - 1) / 2f) * step - size / 2, 82 + (row - (rows - 1) / 2f) * step - size / 2, size, size),
                pictures.Of(item));
            thing.Add(new PointerArea(() => TapItem(item)));
            if (ItemCards.CountOf(item, texts) is { Length: > 0 } count)
                thing.Add(Parts.Text(
                    Rect.At((size - countWidth) / 2, size - 34, countWidth, 44),
                    columns == 2 ? count.TrimStart('×') : count,
                    Lettering.Loud(gift.Count == 1 ? 38 : 32),
                    TextAlign.Centre));
            _things.Add(thing);
        }
    }
}
