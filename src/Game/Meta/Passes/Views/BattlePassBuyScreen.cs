using Corvane.Engine.Drawing;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>The popup that offers the golden side of a pass, with its best rewards.</summary>
public sealed class BattlePassBuyScreen : GoldenPassPopup
{
    private const int ShownRewards = 4;

    public void Initialize(SeasonPass pass)
    {
        (Title, Mood) = (Texts.GetLocalization(pass.Premium.Name), Palette.Purple);
        pass.OnOffered();
        Content.Add(
        [
            Parts.Text(Rect.At(50, 624, 400, 80), Text("PASS_SEASON").With(pass.Season).ToUpper(Texts), Lettering.Loud(60), TextAlign.Left),
            Parts.Text(Rect.At(40, 752, 780, 80), Pass("GOLDEN_REWARDS").With(pass.LevelsCount).ToUpper(Texts), Lettering.Loud(54)),
            .. ChooseRewards(pass).Select((reward, i) => ShowReward(reward, Rect.At(44 + i * CardStep, 844, CardWidth, CardHeight))),
        ]);
        var (top, ready) = (1104f, pass.Closed.Count());
        if (ready > 0)
        {
            Content.Add(ReadyLine.Create(top, ready, Texts));
            top += 122;
        }
        AddDeals(pass, top);
    }

    /// <summary>
    /// Chooses the golden rewards that an offer shows: the great ones first, and among them those that the player would get at once.
    /// </summary>
    internal static IEnumerable<InventoryItem> ChooseRewards(SeasonPass pass)
    {
        var ready = pass.Closed.ToHashSet();
        return (from row in Enumerable.Range(0, pass.LevelsCount)
                orderby pass.Config.BPLevels[row].IsSignificantReward descending, ready.Contains(new(row, true)) descending
                select pass.RewardAt(new(row, true))).DistinctBy(static item => (item.InventoryType, item.SubType)).Take(ShownRewards);
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Stage", Rect.At(26, 26, 808, 700))
        {
            new Visual(new StageLook(Palette.Purple)),
            new SceneObject("Rays", Rect.At(6, 6, 796, 580)) { new Rays(Palette.Rgb(0xFFE08A).Fade(0.5f)) { Radius = 560 } },
            Parts.Show(Rect.At(3, 580, 802, 117), new FlatLook(Palette.Rgb(0x3A1680)) { Radius = 38 }),
            Parts.Picture(Rect.At(214, 250, 380, 380), "chests/105-pass-legendary"),
            new SceneObject("Crown", Rect.At(289, 90, 230, 230)) { new Picture("items/premium") { Floats = true } },
            new SceneObject("Ends", Rect.At(520, 602, 256, 70)) { Clock },
        },
        Content,
    ];
}
