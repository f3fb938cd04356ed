using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Activities.Week;

/// <summary>Shows the next step on the track of the weekly event, the loot on the way to it, and its reward.</summary>
public sealed class WeekProgress(
    MetaGameQuestController week, ArrivingRewards arriving, ItemPictures pictures, LocalizationManager texts) : Behaviour, ILateUpdate, ICounter
{
    private readonly Visual _step = new(new StepCoinLook(1, IsReached: true));
    private readonly Bar _bar = new(Palette.Yellow);
    private readonly Picture _reward = new("") { Floats = true };
    private readonly Label _count = new("", Lettering.Loud(40));
    private readonly SceneObject _next = new("Next reward", new());
    private (int Have, int Need) _loot;

    /// <summary>The reward of the next step. If all rewards are claimed, the last one.</summary>
    public InventoryItem Reward => week.Config.Rewards[Next].Reward;

    private int Next => Math.Min(week.Step, week.Config.Rewards.Count - 1);

    public InventoryTypeData Kind => new InventoryItem(ECustomCurrency.Loot, 0).Kind;

    /// <summary>The bag to which collected loot flies.</summary>
    public SceneObject Target { get; } = Parts.Picture(Rect.At(0, 0, 0, 0), "items/loot");

    public void Show()
    {
        _step.Look = new StepCoinLook(Next + 1, IsReached: true);
        _reward.Name = pictures.Of(Reward);
        _count.Text = ItemCards.CountOf(Reward, texts);
    }

    public void LateUpdate(float deltaTime)
    {
        var (have, need) = week.GetProgress(arriving.CountArrived(Kind, week.Loot));
        if ((have, need) == _loot) return;
        _loot = (have, need);
        (_bar.Value, _bar.Text) = ((float)have / need, texts.Progress(have, need));
    }

    protected override void OnAwake()
    {
        var (width, height) = (Rect.Width, Rect.Height);
        var (coin, bag, reward) = (height * 0.88f, height * 0.76f, height * 0.96f);
        // Keeps the numbers readable on the small card.
        var (left, bar, count) = (height + bag * 0.62f, Math.Max(34, height * 0.4f), Math.Max(38, reward * 0.34f));
        Target.Rect!.Put(new(height * 0.92f, (height - bag) / 2), new(bag, bag));
        _next.Rect!.Put(new(width - reward * 1.2f, (height - reward) / 2), new(reward, reward));
        _next.Add(new SceneObject("Picture", Rect.Fill()) { _reward });
        _next.Add(new SceneObject("Count", Rect.At(reward * 0.2f, reward * 0.98f - count, reward * 0.9f + 10, count)) { _count });
        Object.Add(
        [
            new("Loot", Rect.At(left, (height - bar) / 2, width - left - reward * 1.3f, bar)) { _bar },
            Target,
            new("Step", Rect.At(height * 0.06f, (height - coin) / 2, coin, coin)) { _step },
            _next,
        ]);
        Show();
        LateUpdate(0);
    }
}

/// <summary>Shows the progress of the weekly event at the foot of its card on the events tab.</summary>
public sealed class WeekCardFoot(MetaGameQuestController week, WeekProgress progress) : Hub.ActivityCardFoot
{
    public override IMetaGameActivityController Activity => week;

    public override float Height => 64;

    protected override void OnAwake()
    {
        if (week.IsParticipates) Object.Add(new SceneObject("Progress", Rect.Fill()) { progress });
        Keep(week.Changed.Listen(Show));
    }

    private void Show()
    {
        if (week.IsParticipates && progress.IsAlive) progress.Show();
    }
}
