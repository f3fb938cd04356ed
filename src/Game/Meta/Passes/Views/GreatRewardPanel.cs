/*
 * Shows one upcoming reward of a pass as a tappable panel with a picture, a level and a name. Show
 * decides by the row whether anything has changed, and swaps the content with a short animation.
 * The row is also what a tap reports through OnTapped, so the listener learns which reward is on
 * display.
 */
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>Shows the next great reward that is further down on a pass. A tap leads there.</summary>
public sealed class GreatRewardPanel(ItemPictures pictures, ItemCards cards, LocalizationManager texts) : Behaviour
{
    private const float SwapSeconds = 0.1f;

    private readonly Picture _picture = new("");
    private readonly Label _level = new("", Lettering.Loud(42, Palette.YellowText)) { Align = TextAlign.Left },
        _name = new("", Lettering.Plain(32, SkiaSharp.SKColors.White)) { Align = TextAlign.Left };
    private readonly SceneObject _content = new("Content", Rect.Fill());
    /// <summary>
    /// The row on display, or -1 until the first call of Show.
    /// </summary>
    private int _row = -1;

    /// <summary>Raised when the player taps the panel, with the row of the reward.</summary>
    public event Action<int>? OnTapped;

    public void Show(int row, int level, InventoryItem reward)
    {
        // The row alone identifies the reward, so repeated calls with the same row neither restart
        // the animation nor update the level and the reward.
        if (row == _row) return;
        var isFirst = _row < 0;
        // Set before the animation ends, so a tap during the swap already reports the new row.
        _row = row;
        // The first reward appears at once, as there is no old one to shrink. Later ones shrink
        // the content for 0.1 seconds, change it at scale 0, where the change can't be seen, and
        // grow it back over 0.2 seconds.
        if (isFirst) Fill();
        else _content.Play(new Sequence().Then(_content.ScaleTo(0, SwapSeconds)).Then(Fill).Then(_content.ScaleTo(1, 2 * SwapSeconds, Ease.Back)));

        void Fill() => (_picture.Name, _level.Text, _name.Text) =
            (pictures.Of(reward), $"{texts.GetLocalization("LEVEL_KEY")} {level}".ToUpper(texts), cards.NameOf(reward));
    }

    protected override void OnAwake()
    {
        Object.Add(new PointerArea(() => OnTapped?.Invoke(_row)));
        _content.Add(
        [
            new("Picture", Rect.At(16, -22, 136, 136)) { _picture },
            new("Level", Rect.At(174, 12, 340, 52)) { _level },
            new("Name", Rect.At(176, 62, 340, 44)) { _name },
        ]);
        // The background and the arrow stay outside the content object, so they keep still while a
        // swap scales the reward.
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(new(Palette.Rgb(0x4A63B8), Palette.Rgb(0x232D66))) { Radius = 44 }),
            _content,
            new("Down", Rect.At(526, 25, 68, 68)) { new Visual(new ArrowLook()) },
        ]);
    }

    private sealed record ArrowLook : Look
    {
        public override void Paint(Painter painter)
        {
            // Only the horizontal positions follow the width. The arrow's heights, 18 to 52, are
            // fixed and suit the 68 units of the object that holds this look; there the middle is
            // 34, and the two circles leave a dark ring of 5 units.
            var (canvas, middle) = (painter.Canvas, Width / 2);
            canvas.Fill(Box.Circle(middle, middle, middle), Palette.Ink);
            canvas.Fill(Box.Circle(middle, middle, middle - 5), Palette.Blue.Face);
            canvas.Fill(
                [
                    new(middle - 7, 18), new(middle + 7, 18), new(middle + 7, 34), new(middle + 17, 34), new(middle, 52),
                    new(middle - 17, 34), new(middle - 7, 34),
                ],
                SkiaSharp.SKColors.White);
        }
    }
}
