using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Ranks;

/// <summary>A step of the track as the player finds it.</summary>
/// <param name="IsNext">Its gift is the one to take now.</param>
/// <param name="Now">How far the line through it is filled.</param>
/// <param name="Best">How far it once was.</param>
public sealed record TrackStep(int Index, SubRatingDataExtended Step, EGiftState State, bool IsNext, float Now, float Best)
{
    public IReadOnlyList<InventoryItem> Gift => Step.Data.InventoryItems;

    /// <summary>Events and places that open with the rank.</summary>
    public IReadOnlyList<UnblockActivityData> Activities { get; init; } = [];

    /// <summary>Towers of its gift that the player has yet to meet.</summary>
    public IReadOnlyList<InventoryItem> News { get; init; } = [];

    /// <summary>All that it opens is open since an earlier season.</summary>
    public bool IsKnown { get; init; }

    public int Points => Step.Data.RatingPoints;
}

/// <summary>A line of the rating screen. It tells what was tapped, and changes nothing itself.</summary>
public abstract class TrackCell : Behaviour
{
    private const float LineWidth = 60;

    private readonly Visual _line = new(new TrackLineLook(0, 0));

    /// <summary>A step, anywhere beside its rewards.</summary>
    public event Action<TrackStep>? OnStep;

    /// <summary>A reward that can't be taken at the moment.</summary>
    public event Action<TrackStep, InventoryItem>? OnItem;

    /// <summary>The player wants to go to something that he has opened.</summary>
    public event Action<UnblockActivityData>? OnActivity;

    protected TrackStep? Shown { get; private set; }

    public void Fill(TrackStep step)
    {
        Shown = step;
        ShowLine(step.Now, step.Best);
        Show(step);
    }

    protected abstract void Show(TrackStep step);

    protected void ShowLine(float now, float best) => _line.Look = new TrackLineLook(now, best);

    /// <summary>A little longer than the cell, so that no seam is seen.</summary>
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
        // Whatever is touched of an open gift, the player wants to have it.
        if (Shown is { State: EGiftState.Open }) TapStep();
        else OnItem?.Invoke(Shown!, item);
    }
}
