/*
 * Runs a table with two modes that exclude each other: dismantling an item tapped in the gear
 * list, or building items of a piece kind tapped in the stocks. The selection fields hold the
 * whole state; handlers clear them, set one mode and call Change, which redraws through UpdateView
 * and tells listeners. The big button runs Work, which leaves paying and granting to Workshop. It
 * then opens the reward screen, or offers a source for what the player lacks.
 */
using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Sources;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Equipment.Workshops;

/// <summary>The table of the workshop that dismantles an item into pieces, or builds items from pieces.</summary>
public sealed class WorkBenchController(
    Workshop workshop,
    Wardrobe wardrobe,
    PieceItems pieces,
    EquipmentsStateData record,
    InventoryItemScreenService rewards,
    PriceTags prices,
    ItemSources sources,
    InventoryItemsService items,
    ItemPictures pictures,
    UiBaseEquipmentCard card,
    SoundController sounds,
    LocalizationManager texts) : WorkshopTable(texts)
{
    /// <summary>
    /// Card and left stock overlap because only one of them shows at a time. All three places end
    /// at 318 (40 + 278, 60 + 258, 44 + 274), just above the table's edge at 320, so a new height
    /// needs a new top.
    /// </summary>
    private readonly SceneObject _card = new("Item", Rect.At(90, 40, 212, 278)),
        _left = new("Left", Rect.At(62, 60, 270, 258)),
        _right = new("Right", Rect.At(584, 44, 272, 274));
    private readonly SceneObject _arrow = Parts.Show(Rect.At(360, 142, 96, 96), Arrow);
    private readonly Visual _leftStock = new(new StockLook("", "")), _rightStock = new(new StockLook("", ""));
    private readonly Label _hint = new("", Lettering.Loud(40, Palette.SoftText)) { Wraps = true };
    private readonly Button _less = new(new()), _more = new(new()), _go = new(new());
    /// <summary>
    /// At most one of _item and _kind is set. Both are null while the table is empty.
    /// </summary>
    private EquipmentState? _item;
    private EPieceEquipmentType? _kind;
    /// <summary>
    /// Stays 0 unless a kind is chosen, then runs from 1 to Workshop.MostAtOnce.
    /// </summary>
    private int _count;

    public override string Hint => Text("TAKE_APART_HINT");

    /// <summary>Returns the player's gear. Worn items come last, because two taps are enough to dismantle an item.</summary>
    public override IReadOnlyList<EquipmentModel> GetItems() =>
    [
        .. wardrobe.GetItems(item => new(Selected: item == _item))
            .OrderBy(static model => model.ViewState.Applied != EAppliedType.None)
            .ThenByDescending(static model => model.State.Level),
    ];

    public override void Click(EquipmentState item)
    {
        // Drops a chosen kind first, since UpdateView would otherwise show the left stock together
        // with the card.
        Clear();
        _item = item;
        Change();
    }

    public override void Clear() => (_item, _kind, _count) = (null, null, 0);

    public override void UpdateView()
    {
        pieces.UpdateView(_kind);
        Land(_card, _item is not null);
        Land(_left, _kind is not null);
        // The right side shows in both modes, so its Active flag, set here, then decides between
        // the button with its arrow and the hint.
        Land(_right, _item is not null || _kind is not null);
        (_less.Object.Active, _more.Object.Active) = (_kind is not null, _kind is not null);
        (_arrow.Active, _go.Object.Active, _hint.Object.Active) = (_right.Active, _right.Active, !_right.Active);
        if (_item is not null) ShowTakingApart(_item);
        else if (_kind is { } kind) ShowBuilding(kind);
    }

    protected override void OnAwake()
    {
        pieces.Clicked += kind =>
        {
            Clear();
            (_kind, _count) = (kind, 1);
            Change();
        };
        _less.Clicked += () => Count(-1);
        _more.Clicked += () => Count(1);
        _go.Sound = ESound.UX_UpgradeBtn;
        _go.Clicked += Work;
        _hint.Text = Text("BUILD_HINT");
        card.Clicked += PutBack;
        _card.Add(card);
        _left.Add(_leftStock);
        // The stock has no click event of its own, so this area catches the tap that the card
        // reports through Clicked.
        _left.Add(new PointerArea(PutBack));
        _right.Add(_rightStock);
        var table = ComposeTable(114, 570, 320);
        table.Add([_card, _left, _right, _arrow]);
        table.Add(new SceneObject("Less", Rect.At(472, 134, 96, 92)) { _less });
        table.Add(new SceneObject("More", Rect.At(872, 134, 96, 92)) { _more });
        table.Add(new SceneObject("Go", Rect.At(212, 392, 608, 134)) { _go });
        table.Add(new SceneObject("Hint", Rect.At(90, 388, 852, 140)) { _hint });
        Object.Add(new SceneObject("Stocks", Rect.At(14, 8, 1004, PieceItems.Height)) { pieces });
        Object.Add(table);
        // Brings the empty table into its first state: only the hint shows, and OnChanged isn't
        // raised.
        UpdateView();
    }

    /// <summary>Takes everything off the table, because the player has tapped it again.</summary>
    private void PutBack()
    {
        Clear();
        Change();
    }

    private void ShowTakingApart(EquipmentState item)
    {
        card.Init(wardrobe.ModelOf(item));
        var gained = workshop.GetPieces(item);
        _rightStock.Look = new StockLook(pictures.Of(gained), $"×{gained.Count}");
        _go.Look = Big(Text("TAKE_APART")) with { Tones = Palette.Orange };
        (_go.Interactable, _go.Breathes) = (true, false);
    }

    private void ShowBuilding(EPieceEquipmentType kind)
    {
        var price = Workshop.GetBuildingPrice(kind, _count);
        var (needed, gold) = (price[0], prices.Of(price[1]));
        // Changes only the looks. The button stays tappable without enough pieces, because Work
        // then offers a way to get them.
        var hasPieces = record.Pieces[kind] >= needed.Count;
        _leftStock.Look = new StockLook(pictures.Of(needed), $"×{needed.Count}") { IsMissing = !hasPieces };
        _rightStock.Look = new StockLook("items/gift", $"×{_count}") { IsNew = true };
        _less.Interactable = _count > 1;
        // Asks for the pieces of one more item. If an item took 10 pieces and 2 were chosen,
        // needed.Count would be 20 and the player would need 30. Gold isn't counted here; the
        // price on the button shows whether it is enough.
        _more.Interactable = _count < Workshop.MostAtOnce && record.Pieces[kind] >= needed.Count + GameConstants.CountPiecesForCreateEquipment;
        _less.Look = new("−") { Tones = Palette.Blue, Lip = 10, TextSize = 90 };
        _more.Look = _less.Look with { Text = "+" };
        _go.Look = Big(Text("BUILD")) with
        {
            Price = gold.Amount, Currency = gold.Picture, IsAffordable = gold.IsEnough, Tones = hasPieces ? Palette.Green : Palette.Grey,
        };
        (_go.Interactable, _go.Breathes) = (true, hasPieces && gold.IsEnough);
    }

    /// <summary>Changes the number of items to build.</summary>
    private void Count(int step)
    {
        // The limits are kept by the Interactable flags that ShowBuilding sets. The order and
        // marks of the gear list don't depend on the count, so a redraw without OnChanged is
        // enough.
        _count += step;
        UpdateView();
    }

    /// <summary>Dismantles the item on the table, or builds the chosen number of items.</summary>
    private void Work()
    {
        IReadOnlyList<InventoryItem> gained = [];
        if (_item is not null) gained = workshop.TryDismantle(_item) is { } parts ? [parts] : [];
        else if (_kind is { } kind)
        {
            // The list is filled at once, so TryBuild runs a single time and the result outlives
            // Clear.
            gained =
                [.. workshop.TryBuild(kind, _count).Select(static built => new InventoryItem(EInventoryType.Equipment, built.Level, (int)built.EquipmentType))];
            if (gained.Count == 0)
            {
                // With the count in range, an empty result means that CanBuild failed, so First
                // finds a missing part. Pieces come before gold in the price, so they are offered
                // first if both are short. The selection stays for another try.
                Forget(sources.Offer(Workshop.GetBuildingPrice(kind, _count).First(part => !items.HasItem(part))));
                return;
            }
        }
        if (gained.Count == 0) return;
        // Must come before Clear, which forgets whether an item was dismantled.
        if (_item is not null) sounds.PlaySound(ESound.UX_GearApart);
        Clear();
        Change();
        Forget(rewards.OpenRewardScreen(gained));
    }

    private ButtonLook Big(string text) => new(text.ToUpper(Texts)) { Lip = 14, Radius = 44, TextSize = 62 };

    /// <summary>Draws the pieces or items that lie on the table.</summary>
    private sealed record StockLook(string Picture, string Count) : Look
    {
        public bool IsNew { get; init; }

        public bool IsMissing { get; init; }

        public override void Paint(Painter painter)
        {
            var box = new Box(0, 0, Width, Height, 36);
            var tones = IsNew ? Palette.Of(ERarityType.Common) : Palette.Navy;
            painter.Canvas.Fill(box, tones.Face, 6, Palette.Ink);
            painter.Canvas.Glow(Width / 2, Height * 0.42f, Width * 0.45f, SKColors.White.Fade(0.5f), SKColors.White.WithAlpha(0));
            // The stocks start with an empty picture name until a mode is first shown, so there
            // may be nothing to draw.
            if (Picture.Length > 0) painter.Picture(Picture, Width / 2, Height * 0.42f, Height * 0.7f);
            painter.Write(
                Count,
                Width / 2,
                Height - 22,
                IsMissing ? Lettering.Loud(54, Palette.PriceTooHigh, SKColors.White) : Lettering.Loud(54),
                TextAlign.Centre,
                Width - 20);
        }
    }
}
