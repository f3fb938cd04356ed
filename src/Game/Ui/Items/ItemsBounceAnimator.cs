using Corvane.Engine.Layout;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Items;

/// <summary>Lets the entries of a list bounce in one after the other when its page is shown again.</summary>
public sealed class ItemsBounceAnimator(ScrollView? scroll = null) : Behaviour
{
    private int _run;

    /// <summary>Seconds before the first bounce.</summary>
    public float DelayStartAnimation { get; init; } = 0.5f;

    public float DelayBetweenCards { get; init; } = 0.03f;

    /// <summary>Begins anew when an earlier wave is still under way.</summary>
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
            // The next wave has hidden them again, and shows them itself.
            if (run != _run) return;
            item.SetCollectionBounce();
            if (await Stage.Waits.Seconds(DelayBetweenCards, this)) return;
        }
    }
}
