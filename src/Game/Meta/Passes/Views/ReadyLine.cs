using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>A line that tells how many golden rewards the player would get at once.</summary>
internal static class ReadyLine
{
    public static SceneObject Create(float top, int count, LocalizationManager texts) => new("Ready", Rect.At(44, top, 772, 96))
    {
        new Visual(new WellLook(new Shade(Palette.Rgb(0xE4F7D8), Palette.Rgb(0xC8EDB4)))),
        Parts.Picture(Rect.At(20, 9, 78, 78), "ui/check"),
        Parts.Text(
            Rect.At(112, 18, 640, 60), texts.GetLocalization("READY_AT_ONCE", "Pass").With(count), Lettering.Plain(44, Palette.Green.Lip), TextAlign.Left),
    };
}
