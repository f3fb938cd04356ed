/*
 * Checks that CommonMetaObjectPool hands out the view returned last, refuses one that is returned
 * twice, and keeps returned views alive when their former parent is destroyed.
 */
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Ui;

public sealed class CommonMetaObjectPoolTests
{
    [Fact]
    public void The_view_given_back_last_is_used_first_and_never_by_two()
    {
        using var player = new Player();
        using var pool = new CommonMetaObjectPool();
        var template = new Template("card", static () => new("card", Rect.Centre(10, 10)));
        var (list, next) = (new SceneObject("list", Rect.Fill()), new SceneObject("next", Rect.Fill()));
        player.Loop.Stage.Root.Add(list);
        player.Loop.Stage.Root.Add(next);
        var (first, second) = (pool.GetObject(template, list), pool.GetObject(template, list));

        pool.PushObject(template, first);
        pool.PushObject(template, second);
        // The refused return must leave no trace, or first would be handed out twice below.
        Assert.Throws<InvalidOperationException>(() => pool.PushObject(template, first));
        // Views that still hung on the list would be destroyed along with it. The wait gives that
        // time to happen.
        list.Destroy();
        player.Wait(0.1f);

        Assert.Equal([second, first], [pool.GetObject(template, next), pool.GetObject(template, next)]);
        Assert.Equal([second, first], next.Children);
        Assert.True(first.ActiveInHierarchy);
    }
}
