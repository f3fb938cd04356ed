using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Passes;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Dna;

/// <summary>The way to the lab, and how long its season lasts.</summary>
public sealed class DnaButton(DnaController lab, BattlePassController season, Countdown countdown, Screens screens, LocalizationManager texts) : EventsPanel
{
    private readonly PointerArea _area = new();

    public override float Height => 170;

    public override int Order => 20;

    protected override void OnAwake()
    {
        var isOpen = lab.Access.IsAccessible;
        _area.Clicked += () =>
        {
            if (lab.Access.IsAccessible) Stage.Errors.Forget("DNA lab", screens.ShowScreenOnMainLayer<DnaBoosterScreen>());
        };
        Object.Add(_area);
        Object.Add(new Visual(new PanelLook(isOpen ? new(Palette.Rgb(0x3FB0A8), Palette.Rgb(0x1E5F8E)) : Palette.Grey.Face) { Radius = 40 }));
        Object.Add(Parts.Picture(Rect.At(30, 10, 150, 150), "activities/7-dna", isOpen ? null : Filters.NotFound));
        Object.Add(Parts.Text(Rect.At(210, 26, 560, 70), texts.GetLocalization("DNA_TITLE", "Ui").ToUpper(texts), Lettering.Loud(58), TextAlign.Left));
        if (isOpen)
        {
            countdown.Until = season.SeasonEndTime;
            countdown.Align = TextAlign.Left;
            Object.Add(new SceneObject("Season", Rect.At(212, 100, 500, 44)) { countdown });
        }
        else Object.Add(Parts.Text(Rect.At(212, 100, 500, 44), lab.Access.AccessDescription, Lettering.Loud(34, Palette.YellowText), TextAlign.Left));
        Object.Add(new SceneObject("News", Rect.Fill(6, 6, 6, 6)) { new NewsMarker(lab) });
    }
}
