using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Quests.View;

/// <summary>Shows a quest with a progress bar, which grows from the progress that the player has last seen to the current one.</summary>
public sealed class QuestProgressView(
    Quest quest, QuestEngine engine, QuestTextConverter converter, ItemPictures pictures, LocalizationManager texts) : Behaviour
{
    public const float GrowingSeconds = 2;
    private const float WidthOfOneRow = 800, RewardsHeight = 58;

    private readonly int _known = quest.ShownCount;
    private readonly Bar _bar = new(Palette.Green) { FillSeconds = GrowingSeconds, Value = (float)quest.ShownCount / quest.Target };

    /// <summary>
    /// Whether the view is too narrow for one row. Then the rewards get a row of their own, so that the description stays readable.
    /// </summary>
    private bool IsNarrow => Rect.Width < WidthOfOneRow;

    private float Bottom => IsNarrow ? Rect.Height - RewardsHeight : Rect.Height;

    protected override void OnAwake()
    {
        var size = Bottom - 40;
        Object.Add(Parts.Show(Rect.At(22, 18, size, size), new QuestIconLook(converter.GetPicture(quest), Palette.Blue)));
        if (QuestTextConverter.GetBadge(quest) is { } badge) Object.Add(Parts.Picture(Rect.At(-8, -12, 72, 72), badge));
        var rewards = QuestRewardRow.Add(
            Object, Rect.Width - 36, IsNarrow ? Bottom - 10 : 18, engine.GetRewards(quest.Config), pictures, texts);
        Object.Add(Parts.Sentence(
            Rect.At(size + 46, 8, (IsNarrow ? Rect.Width - 26 : rewards) - size - 56, Bottom - 68),
            converter.GetDescription(quest),
            Lettering.Plain(34, SKColors.White) with { LineHeight = 1 },
            TextAlign.Left));
        Object.Add(new SceneObject("Progress", Rect.At(size + 50, Bottom - 58, Rect.Width - size - 90, 36)) { _bar });
    }

    protected override void OnStart()
    {
        _bar.Value = quest.Share;
        Object.Play(Moves.Number(
            () => _known, count => _bar.Text = texts.Progress((int)MathF.Round(count), quest.Target), quest.Count, GrowingSeconds, Ease.Out));
        if (!quest.IsCompleted) return;
        var done = Parts.Picture(Rect.At(Bottom - 92, Bottom - 92, 84, 84), "ui/check");
        done.Transform.Scale = 0;
        Object.Add(done);
        done.Play(new Sequence().Wait(GrowingSeconds).Then(done.ScaleTo(1, 0.3f, Ease.Back)));
    }
}
