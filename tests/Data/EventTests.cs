/*
 * Checks how events reach their listeners, both through Signal and through the reactive values of
 * the records. The listeners write what they hear into one list, so its content and order show who
 * was called. Where a listener fails, the loop of a Player runs the change, and that player
 * decides whether the error is logged or thrown.
 */
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using R3;
using Xunit;

namespace Corvane.Tests.Data;

public sealed class EventTests
{
    private readonly List<string> _heard = [];

    [Fact]
    public void A_failing_listener_silences_nobody()
    {
        // With throwOnError off, the error goes to the log, where the test can look for it, and
        // the listener after the failing one still gets its 5.
        using var player = new Player(throwOnError: false);
        var happened = new Signal<int>();
        happened.Listen(value => _heard.Add($"first {value}"));
        happened.Listen(_ => throw new InvalidOperationException("on purpose"));
        happened.Listen(value => _heard.Add($"last {value}"));

        player.Loop.Do(() => happened.Raise(5));

        Assert.Equal(["first 5", "last 5"], _heard);
        Assert.Contains(player.Log.Lines, static line => line.Contains("on purpose", StringComparison.Ordinal));
    }

    [Fact]
    public void Listeners_may_come_and_go_while_the_event_is_raised()
    {
        var happened = new Signal();
        // The first listener uses both variables, so they need a value before it is created. It
        // reads them only when the event is raised, and by then both are set.
        IDisposable once = null!, next = null!;
        once = happened.Listen(() =>
        {
            _heard.Add("once");
            once.Dispose();
            next.Dispose();
            happened.Listen(() => _heard.Add("new"));
        });
        next = happened.Listen(() => _heard.Add("ended by the one before"));
        happened.Listen(() => _heard.Add("always"));

        // The listener that is disposed during the raise is no longer called, although its turn
        // had not come. The one added meanwhile has to wait for the next raise, where it comes
        // last.
        happened.Raise();
        Assert.Equal(["once", "always"], _heard);
        happened.Raise();
        Assert.Equal(["once", "always", "always", "new"], _heard);
    }

    [Fact]
    public void A_failing_subscriber_is_in_the_log_of_its_own_game()
    {
        using var strict = new Player();
        using var game = new Player(throwOnError: false);
        var money = game.Get<PlayerCurrencyData>().SoftCurrency;
        // A reactive property hands its current value to a new subscriber at once. Skip(1) drops
        // it, so only the change to 5 is heard.
        money.Skip(1).Subscribe(_ => throw new InvalidOperationException("on purpose"));
        money.Skip(1).Subscribe(value => _heard.Add($"{value}"));
        // The loop that runs the change decides where the error goes, not the owner of the value:
        // the same money, changed in the strict player's loop, throws below.
        game.Loop.Do(() => money.Value = 5);

        Assert.Equal(["5"], _heard);
        Assert.Contains(game.Log.Lines, line => line.StartsWith("error", StringComparison.Ordinal) && line.Contains("on purpose", StringComparison.Ordinal));
        Assert.DoesNotContain(strict.Log.Lines, line => line.Contains("on purpose", StringComparison.Ordinal));

        // If a game throws its errors, they reach the code that has changed the value.
        Assert.Throws<InvalidOperationException>(() => strict.Loop.Do(() => money.Value = 6));
    }

    [Fact]
    public void What_a_behaviour_keeps_ends_with_its_object()
    {
        using var player = new Player();
        var happened = new Signal();
        var item = new SceneObject("Listener") { new Listener(happened, _heard) };
        // Adding the object to the stage wakes the behaviour, which then starts to listen. The
        // first raise is therefore heard without waiting for a frame.
        player.Loop.Stage.Root.Add(item);
        happened.Raise();
        item.Destroy();
        // Lets the loop run on after Destroy before the second raise, which nobody may hear any
        // more.
        player.Wait(0.02f);
        happened.Raise();

        Assert.Equal(["heard"], _heard);
    }

    private sealed class Listener(Signal happened, List<string> heard) : Behaviour
    {
        protected override void OnAwake() => Keep(happened.Listen(() => heard.Add("heard")));
    }
}
