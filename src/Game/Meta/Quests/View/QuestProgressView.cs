using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Quests.View;

/// <summary>How far a quest has come: its bar grows from what the player knew to what is true now.</summary>
public sealed class QuestProgressView(
    Quest quest, QuestEngine engine, QuestTextConverter converter, ItemPictures pictures, LocalizationManager texts) : Behaviour
{
    public const float GrowingSeconds = 2;

    private readonly Bar _bar = new(Palette.Green) { FillSeconds = GrowingSeconds, Value = (float)quest.ShownCount / quest.Target };

    protected override void OnAwake()
    {
        var size = Rect.Height - 40;
        Object.Add(Parts.Show(Rect.At(22, 18, size, size), new QuestIconLook(converter.GetPicture(quest), Palette.Blue)));
        var rewards = QuestRewardRow.Add(Object, Rect.Width - 36, 18, engine.GetRewards(quest.Config), pictures, texts);
        Object.Add(Parts.Sentence(
            Rect.At(size + 46, 8, rewards - size - 56, Rect.Height - 68),
            converter.GetDescription(quest),
            Lettering.Plain(34, SKColors.White),
            TextAlign.Left));
        Object.Add(new SceneObject("Progress", Rect.At(size + 50, Rect.Height - 58, Rect.Width - size - 90, 36)) { _bar });
    }

    protected override void OnStart()
    {
        (_bar.Value, _bar.Text) = (quest.Share, converter.GetProgress(quest));
        if (!quest.IsCompleted) return;
        var done = Parts.Picture(Rect.At(Rect.Height - 92, Rect.Height - 92, 84, 84), "ui/check");
        done.Transform.Scale = 0;
        Object.Add(done);
        done.Play(new Sequence().Wait(GrowingSeconds).Then(done.ScaleTo(1, 0.3f, Ease.Back)));
    }
}
