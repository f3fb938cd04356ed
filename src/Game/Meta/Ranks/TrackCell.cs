using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Ranks;

/// <summary>A step of the rating track, with its state for the player.</summary>
/// <param name="Index">The index of the step on the whole track, from 0.</param>
/// <param name="IsNext">Whether the step's gift is the one to claim now.</param>
/// <param name="Now">How much of the line through the step the player's rating fills, from 0 to 1.</param>
/// <param name="Best">How much of the line the best rating of the season fills, from 0 to 1.</param>
public sealed record TrackStep(int Index, SubRatingDataExtended Step, EGiftState State, bool IsNext, float Now, float Best)
{
    public IReadOnlyList<InventoryItem> Gift => Step.Data.InventoryItems;

    /// <summary>The activities that open with the rank. Empty if no rank begins with this step.</summary>
    public IReadOnlyList<UnblockActivityData> Activities { get; init; } = [];

    /// <summary>The towers in the gift that the player has never had. Empty once the gift is open.</summary>
    public IReadOnlyList<InventoryItem> News { get; init; } = [];

    /// <summary>Whether the gift only unlocks towers that the player has unlocked before, in an earlier season.</summary>
    public bool IsKnown { get; init; }

    public int Points => Step.Data.RatingPoints;
}

/// <summary>A row of the rating screen. It raises events for taps, and changes nothing itself.</summary>
public abstract class TrackCell : Behaviour
{
    private const float LineWidth = 60;

    private readonly Visual _line = new(new TrackLineLook(0, 0));

    /// <summary>Raised when the player taps the step, or any part of a gift that he can claim.</summary>
    public event Action<TrackStep>? OnStep;

    /// <summary>Raised when the player taps an item of a gift that he can't claim now.</summary>
    public event Action<TrackStep, InventoryItem>? OnItem;

    /// <summary>Raised when the player taps an activity that he has opened, to go there.</summary>
    public event Action<UnblockActivityData>? OnActivity;

    /// <summary>The step that the row shows. Null for the row of the player.</summary>
    protected TrackStep? Shown { get; private set; }

    public void Fill(TrackStep step)
    {
        Shown = step;
        ShowLine(step.Now, step.Best);
        Show(step);
    }

    protected abstract void Show(TrackStep step);

    /// <summary>Fills the line in this row, for the player's rating and for his best one. Both are shares from 0 to 1.</summary>
    protected void ShowLine(float now, float best) => _line.Look = new TrackLineLook(now, best);

    /// <summary>Adds the line through all steps. It is a little longer than the cell, so that no gap is seen between two cells.</summary>
    protected override void OnAwake() =>
        Object.Add(new SceneObject("Line", new() { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1), SizeDelta = new(LineWidth, 3) }) { _line });

    protected void TapStep()
    {
        if (Shown is not null) OnStep?.Invoke(Shown);
    }

    protected void TapActivity(UnblockActivityData activity)
    {
        if (Shown is { State: EGiftState.Close }) TapStep();
        else OnActivity?.Invoke(activity);
    }

    protected void TapItem(InventoryItem item)
    {
        // A tap on any item of an open gift claims the gift.
        if (Shown is { State: EGiftState.Open }) TapStep();
        else OnItem?.Invoke(Shown!, item);
    }
}
