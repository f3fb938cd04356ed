using Autofac;
using Corvane.Battle;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;
using Player = Corvane.Tests.Playing.Player;

namespace Corvane.Tests.Battle;

/// <summary>Tests the frames of the largest battle that can occur, which <see cref="FullBattleSystem"/> makes.</summary>
public sealed class FullBattleTests
{
    /// <summary>Each object that a frame allocates makes the game stutter sooner or later, when the garbage collector removes it.</summary>
    [Fact]
    public void A_frame_makes_no_objects_but_entities()
    {
        using var player = new Player();
        var (world, full) = Fill(player);
        player.WaitUntil(() => full.IsFull, most: 60);
        player.Wait(3);
        player.Picture("full-battle");

        using var canvas = new Canvas(540, 960);
        // An entity takes 176 bytes, and some bring a list along.
        const int mostBytes = 202;
        var least = long.MaxValue;
        for (var round = 0; round < 20 && least > mostBytes; round++)
        {
            var created = world.EntitiesCreated;
            var bytes = Allocations.Of(() => Play(30), rounds: 1);
            least = Math.Min(least, bytes / (world.EntitiesCreated - created));
        }
        Assert.InRange(least, 0, mostBytes);

        full.Shots = 0;
        player.Wait(3);
        Assert.Equal(0, Allocations.Of(() => Play(10)));

        void Play(int frames)
        {
            for (var frame = 0; frame < frames; frame++)
            {
                player.Wait(1 / 60f);
                player.Loop.Draw(canvas.Surface);
            }
        }
    }

    /// <summary>
    /// A frame can be drawn several times: when an image was missing, or when the window asks for it. So drawing must not change anything that the
    /// next drawing depends on.
    /// </summary>
    [Fact]
    [Trait("takes", "long")]
    public void A_frame_that_is_drawn_twice_looks_the_same()
    {
        using var player = new Player();
        Fill(player);
        player.Resize(270, 480);
        using var once = new Canvas(270, 480);
        using var twice = new Canvas(270, 480);
        for (var frame = 0; frame < 200; frame++)
        {
            player.Wait(1 / 60f);
            player.Loop.Draw(once.Surface);
            player.Loop.Draw(twice.Surface);
            Assert.Equal(once.Pixels, twice.Pixels);
        }
    }

    /// <summary>Starts a battle of two bots, and adds the system that makes it as large as possible.</summary>
    private static (World World, FullBattleSystem Full) Fill(Player player)
    {
        var settings = player.Get<DevSettings>();
        settings.StartsInBattle = settings.PlayerAsBot = true;
        player.Start();
        player.WaitUntil(() => player.Sees("Buy"), most: 60);
        var (world, full) = (player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World, new FullBattleSystem());
        world.Systems.Add(full);
        return (world, full);
    }
}
