/*
 * Explains one summon tab in a popup that is built in two steps. ComposeContent lays out the fixed
 * parts, and Initialize then writes the rules and adds one card for each tower in the tab's
 * history. Initialize needs ComposeContent to have run, because that creates _empty. The numbers
 * in the rules come from the same config that CardSummon draws with, so both change together.
 */
using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Summon.Views;

/// <summary>A popup that explains the rules of a summon, and lists all cards that the player has received from it.</summary>
public sealed class MetaGameSummonInfoScreen(
    CardSummon summon, LegendCardGenerationForMetaActivitySummon legends, ItemCards cards, InventoryItemScreenService itemScreens) : FramedPopup(940, 1400)
{
    /// <summary>
    /// Caps the label only: 999 cards show as ×999, and 1000 as ×999+.
    /// </summary>
    private const int MostShown = 999;

    private readonly Label _rules = new("", Lettering.Plain(36)) { Wraps = true };
    private readonly Grid _grid = new() { Cell = new(194, 254), Spacing = new(18, 24), Padding = new(14, 16, 14, 40), Columns = 4, FitsContent = true };
    private readonly SceneObject _list = new("List", Rect.Top(0));
    private SceneObject _empty = null!;

    /// <summary>
    /// Adds to the list without clearing it, so it expects one call per popup.
    /// </summary>
    public void Initialize(ESummonTabCode tab)
    {
        var (config, isCommon) = (summon.Config, tab == ESummonTabCode.Common);
        (Title, Ends) = (Text("SUMMON_TITLE"), legends.End);
        // Each pair of chances adds up to 100. If LegendaryInCommonPercent is 5, the text gets 95
        // for epic and then 5 for legendary.
        _rules.Text = isCommon
            ? Text("SUMMON_INFO_COMMON").With(config.BetterEvery, config.BestEvery, 100 - config.LegendaryInCommonPercent, config.LegendaryInCommonPercent)
            : Text("SUMMON_INFO").With(
                config.BetterEvery, config.BestEvery, config.FeaturedPercent, Texts.GetLocalization(legends.Of(tab).NameKey), 100 - config.FeaturedPercent);
        var history = summon.GetHistory(tab);
        _empty.Active = history.Count == 0;
        foreach (var (tower, count) in history)
        {
            var item = new InventoryItem(EInventoryType.CharacterCard, count, tower);
            _list.Add(new SceneObject(cards.NameOf(item), new())
            {
                new Card(cards.LookOf(item) with { Level = count > MostShown ? $"×{MostShown}+" : $"×{count}" }),
                new ItemArea(item, itemScreens),
            });
        }
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _list.Add(_grid);
        _empty = Parts.Sentence(Rect.At(110, 760, 720, 120), Text("SUMMON_INFO_EMPTY"), Lettering.Plain(40, Palette.SecondaryText));
        return
        [
            Parts.Show(Rect.At(34, 84, 872, 240), new RowLook()),
            new("Rules", Rect.At(64, 96, 812, 210)) { _rules },
            Parts.Text(Rect.At(60, 340, 820, 60), Text("SUMMON_INFO_CARDS"), Lettering.Plain(38, Palette.SecondaryText)),
            _empty,
            new("View", Rect.At(28, 410, 884, 950)) { new ScrollView(), _list },
        ];
    }
}
