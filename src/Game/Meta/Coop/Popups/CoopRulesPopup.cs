/*
 * Shows the co-op rules, two buttons for the lists of buffs and debuffs, and a scrolling list of
 * chapters that fold and unfold. ComposeContent unfolds the current chapter first, then
 * ShowChapters builds the list from _open. Tapping a chapter changes _open and rebuilds the whole
 * list, so the rows never have to be updated in place. Chest rows come from ShowChests and
 * AddChest and open the full chest info when tapped.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards.Chests;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Coop.Popups;

/// <summary>A popup that explains co-op: the rules, the buffs and debuffs, and what the chests of each chapter can contain.</summary>
public sealed class CoopRulesPopup(
    CoopProgress progress, GameConfig config, ChestGenerationService chests, ItemCards cards, ItemPictures pictures) : FramedPopup(990, 1560)
{
    private const float Width = 910, ChapterHeight = 96, LineHeight = 76;

    /// <summary>
    /// Three rows of 118, placed 126 apart from 92 on, end at 462, just above the buttons at 476. A
    /// fourth rule needs the buttons and the list moved down.
    /// </summary>
    private static readonly string[] Rules = ["RULES_1", "RULES_2", "RULES_3"];

    private readonly SceneObject _list = new("Chapters", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 10, Padding = new(12, 10, 12, 24) } };
    /// <summary>
    /// The number of the unfolded chapter, or 0 if all are folded.
    /// </summary>
    private int _open;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("BUTTON_COOP");
        _open = progress.CurrentChapter;
        ShowChapters();
        return
        [
            .. Rules.Select((rule, i) => Parts.Show(
                Rect.At(40, 92 + i * 126, Width, 118),
                new RowLook(),
                Parts.Text(Rect.At(16, 24, 70, 70), $"{i + 1}", Lettering.Loud(54, Palette.YellowText)),
                Parts.Sentence(Rect.At(96, 8, 790, 98), Texts.GetLocalization(rule, "Coop"), Lettering.Plain(36), TextAlign.Left))),
            Parts.Button(
                Rect.At(40, 476, 445, 112),
                new(Texts.GetLocalization("COOP_BUFFS_TITLE").ToUpper(Texts)) { TextSize = 42 },
                () => ShowSurprises(areBad: false)),
            Parts.Button(
                Rect.At(505, 476, 445, 112),
                new(Texts.GetLocalization("COOP_DEBUFFS_TITLE").ToUpper(Texts)) { TextSize = 42, Tones = Palette.Red },
                () => ShowSurprises(areBad: true)),
            new("List", Rect.At(28, 614, Width + 24, 910)) { _list, new ScrollView() },
        ];
    }

    private void ShowSurprises(bool areBad) => OpenAbove<CoopBuffInfoPopup>(popup => popup.Initialize(areBad));

    /// <summary>Creates the list of chapters. One of them can be unfolded to show its chests.</summary>
    private void ShowChapters()
    {
        _list.Clear();
        foreach (var chapter in progress.Chapters)
        {
            var isOpen = chapter == _open;
            var look = ChapterLook.Of(config.CoopConfig.UIConfig.GetChapterUIConfig(chapter)!, Texts, isOpen) with { Radius = 30 };
            _list.Add(new SceneObject($"Chests {chapter}", Rect.At(0, 0, Width, ChapterHeight))
            {
                new Pressable<ChapterLook>(look, () =>
                {
                    // isOpen belongs to the row as it was built. Tapping the open chapter folds
                    // it, and tapping another one moves the unfolding there, so at most one is
                    // open.
                    _open = isOpen ? 0 : chapter;
                    ShowChapters();
                }),
            });
            // Added directly after the chapter's own row, because the column lays out its children
            // in the order of adding.
            if (isOpen) ShowChests(chapter);
        }
    }

    private void ShowChests(int chapter)
    {
        foreach (var stage in progress.GetStages(chapter))
            AddChest(stage.ClearStageChest, stage.Stage, Texts.GetLocalization("COOP_SCREEN_STAGE_TEXT").With(stage.Stage));
        // The chapter chest is read from the last stage and ranked by chapter instead of stage.
        // Last throws if a chapter has no stages.
        AddChest(progress.GetStages(chapter).Last().ClearChapterChest, chapter, "");
    }

    private void AddChest(int type, int rank, string title)
    {
        // The chest is generated only for a preview, so the rewards pool is requested as
        // read-only.
        var chest = chests.GenerateChest(type, rank, rewardsPoolReadOnly: true);
        var line = Parts.Show(
            Rect.At(0, 0, Width, LineHeight),
            new RowLook(),
            Parts.Picture(Rect.At(10, 0, 74, 74), chest.Sprites.IconPreview),
            Parts.Text(Rect.At(90, 18, 130, 40), title, Lettering.Value(30), TextAlign.Left));
        // Contents start after the title, which ends at 90 + 130 = 220, or right after the picture
        // if there is no title.
        var x = title.Length > 0 ? 226f : 100;
        var contents = chest.Describe(cards, Texts)
            .Where(static content => content.Item.InventoryType is EInventoryType.SoftCurrency or EInventoryType.HardCurrency
                or EInventoryType.CharacterCardRarity)
                .ToArray();
        // Spreads the contents over the rest of the row, at most 168 apart. With a title, 684 is
        // left: four contents get 168 each, five get 136.8. With none, the float division gives
        // infinity, the limit applies and the loop does nothing.
        var step = Math.Min(168, (Width - x) / contents.Length);
        foreach (var (item, amount) in contents)
        {
            line.Add(Parts.Picture(Rect.At(x, 14, 46, 46), pictures.Of(item)));
            line.Add(Parts.Text(Rect.At(x + 48, 18, step - 62, 40), amount, Lettering.Plain(27), TextAlign.Left));
            x += step;
        }
        line.Add(new PointerArea(() => OpenAbove<InfoChestScreen>(screen => screen.Initialize(type, rank: rank))));
        _list.Add(line);
    }
}
