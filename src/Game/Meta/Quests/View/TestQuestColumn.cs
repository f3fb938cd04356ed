/*
 * Builds a quest's column in one pass on waking, in one of three forms: a check picture once the
 * reward is taken, a claim button when the quest is ready, or else the rewards above a progress
 * bar. It changes no quest data itself. Taps leave only through the two events, so the owner has
 * to act on them, and nothing here redraws the column when the quest changes later.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Quests.View;

/// <summary>A column that shows one of the three small test quests.</summary>
public sealed class TestQuestColumn(
    Quest quest, int number, QuestEngine engine, QuestTextConverter converter, ItemPictures pictures, LocalizationManager texts) : Behaviour
{
    public const float Height = 330;

    public event Action? Claimed;

    public event Action<InventoryItem>? Asked;

    protected override void OnAwake()
    {
        // A taken reward is tested before IsReady further down, so a quest that is both shows the
        // check and can't be claimed again here.
        var (width, isTaken) = (Rect.Width, quest.Record.RewardState == EGiftState.Got);
        Object.Add(Parts.Show(Rect.Fill(), new QuestRowLook(quest.IsReady ? EQuestState.Ready : EQuestState.UnderWay)));
        Object.Add(Parts.Show(Rect.At(18, 18, 56, 48), new StepLook(number, isTaken, IsNow: !isTaken)));
        Object.Add(Parts.Show(Rect.At((width - 96) / 2, 20, 96, 96), new QuestIconLook(converter.GetPicture(quest), Palette.Blue)));
        Object.Add(Parts.Sentence(Rect.At(12, 124, width - 24, 76), converter.GetDescription(quest), Lettering.Plain(29, Palette.PaperText)));
        if (isTaken) Object.Add(Parts.Picture(Rect.At((width - 90) / 2, 216, 90, 90), "ui/check"));
        else if (quest.IsReady)
        {
            // The area raises the same event as the button, so a tap beside the button claims too.
            Object.Add(new PointerArea(() => Claimed?.Invoke()));
            Object.Add(new SceneObject("Claim", Rect.At(20, 226, width - 40, 70))
            {
                new Button(new(texts.GetLocalization("CLAIM_KEY").ToUpper(texts)) { Lip = 9, TextSize = 42 }, () => Claimed?.Invoke()) { Breathes = true },
            });
        }
        else
        {
            var progress = new SceneObject("Progress", Rect.At(20, 272, width - 40, 32))
            {
                new Bar(Palette.Green) { Value = quest.Share, Text = converter.GetProgress(quest) },
            };
            // An unfinished quest has nothing to claim, so a tap only makes its bar jump.
            Object.Add(new PointerArea(() => progress.Pop(1.06f)));
            AddRewards(width);
            Object.Add(progress);
        }
    }

    private void AddRewards(float width)
    {
        const float size = 46;
        var rewards = engine.GetRewards(quest.Config);
        // The rewards share the width left between margins of 20. With a width of 340 and three
        // rewards, each gets 100, of which 100 - 46 - 8 = 46 is left for the count. Without
        // rewards the loop doesn't run, so the quotient is never used.
        var room = (width - 40) / rewards.Count;
        foreach (var (i, item) in rewards.Index())
        {
            Object.Add(new SceneObject($"{item}", Rect.At(20 + i * room, 208, room, size))
            {
                new PointerArea(() => Asked?.Invoke(item)),
                Parts.Picture(Rect.At(6, 0, size, size), pictures.Of(item)),
                Parts.Text(Rect.At(size + 8, 2, room - size - 8, size - 4), ItemCards.CountOf(item, texts).TrimStart('×'), Lettering.Loud(32), TextAlign.Left),
            });
        }
    }
}
