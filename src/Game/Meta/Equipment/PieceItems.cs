/*
 * Shows the player's stock of gear pieces as a row of tiles, one for each kind except Random, each
 * with a bar that fills up to the number needed to build an item. The row creates its tiles once,
 * and UpdateView copies the counts from the shared record into them. Nothing here listens to that
 * record, so whoever changes it has to call UpdateView again. Taps on a tile are passed on through
 * Clicked with the tile's kind.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Equipment;

/// <summary>A widget with the player's pieces for each kind of gear, and how many an item needs.</summary>
public sealed class PieceItems(EquipmentsStateData record, ItemPictures pictures, LocalizationManager texts) : Behaviour
{
    public const float Height = 66;

    private const float Width = 1004, ItemWidth = 236;

    private readonly PieceItemUi[] _items =
    [
        .. Enum.GetValues<EPieceEquipmentType>().Where(static kind => kind != EPieceEquipmentType.Random)
            .Select(kind => new PieceItemUi(kind, pictures.Of(new(EInventoryType.EquipmentPiece, 0, (int)kind)), texts)),
    ];

    public event Action<EPieceEquipmentType>? Clicked;

    /// <param name="chosen">The kind that is about to be built, which gets a frame. Null for none.</param>
    public void UpdateView(EPieceEquipmentType? chosen = null)
    {
        foreach (var item in _items) item.Show(record.Pieces[item.Kind], item.Kind == chosen);
    }

    protected override void OnAwake()
    {
        for (var i = 0; i < _items.Length; i++)
        {
            var item = _items[i];
            item.Clicked += () => Clicked?.Invoke(item.Kind);
            // Spreads the tiles so that the last one ends at Width. With four tiles the step is
            // (1004 - 236) / 3 = 256, which leaves gaps of 20. The division needs at least two
            // kinds.
            Object.Add(new SceneObject($"{item.Kind} parts", Rect.At(i * (Width - ItemWidth) / (_items.Length - 1), 0, ItemWidth, Height)) { item });
        }
        UpdateView();
    }
}

/// <summary>A widget with the number of pieces for one kind of gear.</summary>
public sealed class PieceItemUi(EPieceEquipmentType kind, string picture, LocalizationManager texts) : PointerArea
{
    private static readonly PanelLook Poor = new(Palette.DarkPanel) { Radius = 33, Outline = 5, HasShadow = false };
    private static readonly PanelLook Rich = Poor with { Face = new(Palette.Green.Lip, Palette.Rgb(0x1C5A10)) };

    private readonly Visual _ground = new(Poor);
    private readonly Bar _bar = new(Palette.Blue);
    /// <summary>
    /// Sticks out 14 beyond the tile on each side. Its radius of 47 is the ground's 33 plus these
    /// 14, so the corners run parallel.
    /// </summary>
    private readonly SceneObject _rim = Parts.Show(Rect.Fill(-14, -14, -14, -14), new FlatLook(Palette.Yellow.Face) { Radius = 47 });

    public EPieceEquipmentType Kind => kind;

    public void Show(int count, bool isChosen)
    {
        const int needed = GameConstants.CountPiecesForCreateEquipment;
        var isEnough = count >= needed;
        _ground.Look = isEnough ? Rich : Poor;
        _rim.Active = isChosen;
        _bar.Tones = isEnough ? Palette.Green : Palette.Blue;
        // Without the cast, the integer division would give 0 until the bar is full. The bar stops
        // at 1, while the text goes on to show the real count.
        _bar.Value = Math.Min(1, count / (float)needed);
        _bar.Text = $"{texts.Amount(count)}/{needed}";
    }

    protected override void OnAwake()
    {
        _rim.Active = false;
        Object.Add(_rim);
        Object.Add(new SceneObject("Ground", Rect.Fill()) { _ground });
        Object.Add(new SceneObject("Stock", Rect.At(62, 16, Rect.Width - 80, 34)) { _bar });
        Object.Add(Parts.Picture(Rect.At(-16, -14, 90, 90), picture));
    }
}
