using Corvane.Engine.Layout;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Items;

/// <summary>Lets the entries of a list bounce in one after the other when its page is shown again.</summary>
public sealed class ItemsBounceAnimator(ScrollView? scroll = null) : Behaviour
{
    private int _run;

    /// <summary>The seconds before the first entry bounces in.</summary>
    public float DelayStartAnimation { get; init; } = 0.5f;

    public float DelayBetweenCards { get; init; } = 0.03f;

    /// <summary>
    /// Scrolls to the top, hides the entries and lets them bounce in one after the other. If they were still doing so, they begin anew.
    /// </summary>
    public void StartItemsAnimation(IEnumerable<ICardAnimator> items)
    {
        if (scroll is not null) scroll.NormalizedPosition = 1;
        Forget(Bounce([.. items], ++_run));
    }

    private async Task Bounce(ICardAnimator[] items, int run)
    {
        foreach (var item in items) item.SetNormal(false);
        if (await Stage.Waits.RealSeconds(DelayStartAnimation, this)) return;
        foreach (var item in items)
        {
            // A later call has hidden the entries again, and shows them itself.
            if (run != _run) return;
            item.SetCollectionBounce();
            if (await Stage.Waits.Seconds(DelayBetweenCards, this)) return;
        }
    }
}
