namespace Corvane.Ui.Items;

/// <summary>A long list that opens without a stall: views that are not there yet come one after the other.</summary>
public sealed class AsyncItemsPanel(Func<ItemView> createView) : ItemsPanel(createView)
{
    private int _loading;

    /// <summary>Seconds before the first view.</summary>
    public float CreatedStartDelay { get; init; } = 0.3f;

    /// <summary>Seconds after each view.</summary>
    public float CreateItemDelay { get; init; } = 0.03f;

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
