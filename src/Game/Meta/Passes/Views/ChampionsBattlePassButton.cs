using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Rewards;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Passes.Views;

/// <summary>The panel of the champions pass on the events tab. If the player's rank is too low, it tells when the pass opens.</summary>
public sealed class ChampionsBattlePassButton(
    ChampionsBattlePassController pass,
    PassProgress progress,
    ClockPill clock,
    InventoryItemScreenService itemScreens,
    Screens screens,
    LocalizationManager texts) : EventsPanel
{
    private readonly PointerArea _area = new();

    public override float Height => 316;

    public override int Order => 5;

    protected override void OnAwake()
    {
        var isOpen = pass.IsAccessible;
        clock.Until = () => pass.EndTime;
        Object.Add(_area);
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(new(Palette.Rgb(0xE8A33A), Palette.Rgb(0x7A2A3E))) { Radius = 44 }),
            new("Rays", Rect.At(600, 6, 420, 304)) { new Rays(Palette.Rgb(0xFFE9A0).Fade(0.55f)) { Radius = 210 } },
            new("Picture", Rect.At(690, 34, 250, 250))
            {
                new Picture("activities/8-champions-pass") { Floats = isOpen, Filter = isOpen ? null : Filters.NotAffordable },
            },
            Parts.Text(
                Rect.At(40, 36, 620, 84), texts.GetLocalization("CHAMPIONS_TITLE", "Ui").ToUpper(texts), Lettering.Loud(62, Palette.Gold), TextAlign.Left),
        ]);
        if (!isOpen)
        {
            Object.Add(Parts.Picture(Rect.At(36, 166, 92, 92), "ui/lock"));
            Object.Add(Parts.Sentence(
                Rect.At(146, 162, 480, 100),
                texts.OpensAtRank(GameConstants.ChampionsBpOpenRankNumber),
                Lettering.Loud(40) with { LineHeight = 1 },
                TextAlign.Left));
            _area.Clicked += () => itemScreens.Explain(new(EInventoryType.Medal, 1));
            return;
        }
        _area.Clicked += () => screens.Open<ChampionsBattlePassScreen>();
        Object.Add(new SceneObject("Ends", Rect.At(42, 126, 230, 56)) { clock });
        Object.Add(new SceneObject("Progress", Rect.At(40, 204, 560, 88)) { progress });
        Object.Add(new SceneObject("News", Rect.Fill(10, 10, 10, 10)) { new NewsMarker(pass) });
        progress.Show(pass);
    }
}
