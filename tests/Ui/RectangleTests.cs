/*
 * Checks that the two components which resize an object always start from the size it had at
 * first, so that repeated calls don't build on each other.
 */
using System.Numerics;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Ui;

public sealed class RectangleTests
{
    /// <summary>
    /// The first width is 200, so 1.5 gives 300, or 200 when the value is clamped to the range from
    /// 0 to 1.
    /// </summary>
    [Theory]
    [InlineData(0.5f, true, 100)]
    [InlineData(1.5f, true, 200)]
    [InlineData(-1, true, 0)]
    [InlineData(1.5f, false, 300)]
    public void A_value_is_shown_as_a_share_of_the_first_width(float value, bool clamped, float expected)
    {
        var bar = new RectTransformScaler();
        var item = new SceneObject("bar", Rect.Centre(200, 30)) { bar };
        // Leaves the bar 20 wide. If the next call started from that width, 0.5 would give 10
        // instead of 100.
        bar.UpdateView(0.1f);

        bar.UpdateView(value, clamped);

        Assert.Equal(new(expected, 30), item.Rect!.Size);
    }

    [Fact]
    public void A_size_is_changed_from_the_first_one_each_time()
    {
        var mutator = new SizeRectTransformMutator();
        var item = new SceneObject("picture", Rect.Centre(100, 100)) { mutator };

        mutator.Mutate(new(3, 3));
        // Starting from the 300 by 300 of the call before, this would end at 600 by 150.
        mutator.Mutate(new(2, 0.5f));

        Assert.Equal(new Vector2(200, 50), item.Rect!.Size);
    }
}
