using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Equipment;

/// <summary>A widget that shows one of the hero's slots for gear, with the item that he wears there.</summary>
public sealed class EquipmentSlot(EPieceEquipmentType kind) : PointerArea, IDraw
{
    private static readonly PictureArt Arrow = new("ui/up-arrow", 76);

    private SlotLook _look = new(kind, null, ERarityType.Common, "");
    private bool _canRise;

    /// <summary>Returns the name of the sign for a kind of gear.</summary>
    public static string GlyphOf(EPieceEquipmentType kind) => $"slot-{kind.ToString().ToLowerInvariant()}";

    /// <summary>Shows the item in the slot.</summary>
    /// <param name="canRise">Whether the item can be upgraded or merged now; an arrow shows that.</param>
    public void Show(EquipmentConfig config, int level, string levelText, bool canRise)
    {
        var rarity = EquipmentHelper.GetRarityType(level);
        Put(new(kind, config.Art, rarity, levelText));
        _canRise = canRise;
    }

    /// <summary>Shows the slot without an item.</summary>
    /// <param name="canFill">Whether the player has an item for the slot; a plus sign shows that.</param>
    public void ShowEmpty(bool canFill)
    {
        Put(new(kind, null, ERarityType.Common, "") { CanFill = canFill });
        _canRise = false;
    }

    public void Draw(Painter painter)
    {
        painter.Draw(_look = (SlotLook)_look.Fit(Rect.Width, Rect.Height));
        if (!_canRise) return;
        var lift = 6 * MathF.Abs(Stage.Clock.RealTime.Swing(4));
        painter.Draw(Arrow, Rect.Width - 14, 22 - lift);
    }

    private void Put(SlotLook look)
    {
        // An item that was just put on pops, so that the player notices it.
        if (look.Picture is not null && look.Picture != _look.Picture && IsWorking) Object.Pop(1.25f);
        _look = look;
    }

    private sealed record SlotLook(EPieceEquipmentType Kind, string? Picture, ERarityType Rarity, string Level) : Look
    {
        public bool CanFill { get; init; }

        protected override (float Sides, float Below) Overhang => (12, 22);

        public override void Paint(Painter painter)
        {
            var (canvas, tones, box) = (painter.Canvas, Palette.Of(Rarity), new Box(0, 0, Width, Height, 34));
            canvas.Fill(box.Inflate(6), Palette.Ink);
            if (Picture is null)
            {
                canvas.Fill(box, Palette.DarkPanel);
                canvas.Line(box, 3, new(SKColors.Black.Fade(0.35f), SKColors.White.Fade(0.2f)));
                painter.Draw(new GlyphLook(GlyphOf(Kind), SKColors.White.Fade(0.35f)) { Width = 88, Height = 88 }, Width / 2 - 44, Height * 0.44f - 44);
                if (!CanFill) return;
                canvas.Fill(Box.Circle(Width / 2, Height - 8, 30), Palette.Ink);
                canvas.Fill(Box.Circle(Width / 2, Height - 8, 25), Palette.Green.Face);
                canvas.Fill(Box.Centred(Width / 2, Height - 8, 28, 8, 3), SKColors.White);
                canvas.Fill(Box.Centred(Width / 2, Height - 8, 8, 28, 3), SKColors.White);
                return;
            }
            canvas.Fill(box, new(tones.Shine, tones.Full));
            canvas.Fill(box.Inflate(-8), tones.Face);
            canvas.Glow(Width / 2, Height * 0.42f, Width * 0.5f, SKColors.White.Fade(0.6f), SKColors.White.WithAlpha(0));
            painter.Picture(Picture, Width / 2, Height * 0.43f, Width * 0.8f);
            var pill = Box.Centred(Width / 2, Height - 14, 108, 40, 20);
            canvas.Fill(pill, tones.Lip, 5, Palette.Ink);
            painter.Write(Level, pill.CentreX, pill.CentreY + 10, Lettering.Value(29, SKColors.White), TextAlign.Centre, pill.Width - 14);
        }
    }
}
