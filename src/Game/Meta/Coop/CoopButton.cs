using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Coop;

/// <summary>The button on the battle tab that opens the co-op stages. Its badge counts the chests that can be claimed.</summary>
public sealed class CoopButton(CoopProgress progress, Screens screens, LocalizationManager texts) : BattleTabWidget
{
    public override Rect Place => Rect.At(20, 1496, 208, 176);

    public override bool IsShown => progress.IsOpen;

    protected override void OnAwake()
    {
        var look = new ButtonLook(texts.GetLocalization("BUTTON_COOP", "Ui").ToUpper(texts))
        {
            Picture = "ui/coop", Tones = Palette.Blue, Lip = 14, Radius = 44,
        };
        Object.Add(new SceneObject("Co-op", Rect.Fill())
        {
            new Button(look, () => screens.Open<CoopScreen>()),
            new SceneObject("News", Rect.Fill(right: 16)) { new NewsMarker(progress) },
        });
    }
}
