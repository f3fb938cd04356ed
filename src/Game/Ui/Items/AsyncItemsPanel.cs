namespace Corvane.Ui.Items;

/// <summary>A panel for a long list. It creates the views one after the other, so that the page opens without a stall.</summary>
public sealed class AsyncItemsPanel(Func<ItemView> createView) : ItemsPanel(createView)
{
    private int _loading;

    /// <summary>The seconds before the first view is created.</summary>
    public float CreatedStartDelay { get; init; } = 0.3f;

    /// <summary>The seconds between one new view and the next.</summary>
    public float CreateItemDelay { get; init; } = 0.03f;

    /// <summary>Whether all entries have their views.</summary>
    public bool DidAsyncLoaded => Views.Count == Model.Count;

    protected override void InitView()
    {
        _loading++;
        var isFirst = Views.Count == 0;
        for (var i = 0; i < Views.Count; i++) Show(i);
        if (!DidAsyncLoaded) Forget(Load(_loading, isFirst ? CreatedStartDelay : 0));
    }

    private async Task Load(int loading, float delay)
    {
        if (delay > 0 && await Stage.Waits.Seconds(delay, this)) return;
        while (loading == _loading && !DidAsyncLoaded)
        {
            if (Show(Views.Count) is IBounceAnimator { } view) view.SetCollectionBounce();
            if (await Stage.Waits.Seconds(CreateItemDelay, this)) return;
        }
    }
}
