/*
 * Lays out rewards and their chances in two columns and sizes the popup to fit them. Initialize
 * fills a rows object that exists from construction, and ComposeContent places it below the
 * description.
 */
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Luck.Views;

/// <summary>A popup that lists the possible rewards of a draw with their chances, the most likely first. A tap on one opens its info.</summary>
public sealed class InfoRewardItemsPopup(ItemCards cards, InventoryItemScreenService itemScreens) : FramedPopup(860, 0)
{
    /// <summary>
    /// A step of 290 leaves 18 between rows, and the column pitch of 396 leaves 12 between cells.
    /// </summary>
    private const float CellWidth = 384, CellHeight = 272, Step = 290, Top = 166;

    private readonly SceneObject _rows = new("Rows", Rect.Top(0));

    public void Initialize(IReadOnlyList<(InventoryItem Item, float Probability)> rewards)
    {
        (Title, Mood) = (Text("REWARD_CHANCES"), Palette.Orange);
        // Rounds up to whole rows: 5 rewards need 3, which gives 166 + 3 * 290 + 20 = 1056.
        Height = Top + Step * ((rewards.Count + 1) / 2) + 20;
        foreach (var (i, (item, probability)) in rewards.OrderByDescending(static reward => reward.Probability).Index())
        {
            // Cells fill row by row. Index 3 is in the second column and second row, at 436, 456.
            // A probability of 0.125 is shown as 12.5.
            _rows.Add(new SceneObject("Chance", Rect.At(40 + i % 2 * 396, Top + i / 2 * Step, CellWidth, CellHeight))
            {
                new Visual(new RowLook()),
                new ItemArea(item, itemScreens),
                new SceneObject("Reward", Rect.At(20, 20, 178, 233)) { new Card(cards.LookOf(item)) },
                Parts.Text(Rect.At(206, 86, 168, 100), Texts.Percent((100 * probability).ToString("0.#", Texts)), Lettering.Value(62)),
            });
        }
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
        [Parts.Text(Rect.At(60, 84, 740, 60), Texts.GetLocalization("RANDOM_HERO_SCREEN_DESCRIPTION_KEY"), Lettering.Plain(46, Palette.SecondaryText)), _rows];
}
