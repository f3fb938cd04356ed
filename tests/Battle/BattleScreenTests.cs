/*
 * Plays battles through the real screen with taps, drags and keys, and checks both what is shown
 * and what has happened in the world behind it. The constructor brings a player from the menu into
 * a battle, so each test begins with a fresh one. Input takes effect only when the game runs on,
 * which is why nearly every action is followed by Wait or WaitUntil. Some tests reach into the
 * world to bring about what would be slow or left to chance, such as a certain boss, a frozen
 * tower or a rival who leaves.
 */
using System.Globalization;
using System.Numerics;
using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.View.Board;
using Corvane.Battle.View.Hud;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Ecs;
using Corvane.Engine.Input;
using Corvane.Engine.Platform;
using Corvane.Engine.Worlds;
using Corvane.Services.Analytics;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Xunit;
using Player = Corvane.Tests.Playing.Player;

namespace Corvane.Tests.Battle;

public sealed class BattleScreenTests : IDisposable
{
    private readonly Events _events = new();
    private readonly Player _player;

    public BattleScreenTests()
    {
        _player = Player.InMenu(configure: builder => builder.RegisterInstance<IAnalytics>(_events));
        // Has to be set before the battle begins. The test of giving up counts from this 3 and
        // expects 4 once the battle is over.
        _player.Get<BattleResultsData>().CommonCompletedBattles.Value = 3;
        _player.GoToBattle();
    }

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_battle_is_played_by_mouse()
    {
        var upgrade = _player.Find("Upgrade 1").Get<PointerArea>()!;
        // There is enough mana for the upgrade, but no tower of the kind.
        Assert.False(upgrade.Interactable);
        _player.Wait(0.1f);
        _player.Tap("About 1");
        _player.Wait(0.1f);
        Assert.True(_player.Sees("Buy a tower first"));
        _player.Tap("Buy");
        _player.Tap("Buy");
        _player.Wait(0.1f);
        // There are towers now, but they have cost 10 and 20, so the mana no longer suffices. The
        // button stays off for another reason, and the card has to name the new one.
        Assert.False(upgrade.Interactable);
        _player.Tap("About 1");
        _player.Wait(0.1f);
        Assert.True(_player.Sees("Not enough mana"));
        _player.Picture("refusal");
        _player.Wait(15);
        _player.Picture("battle");

        // Two towers for 10 and 20, and what their kills have paid since.
        Assert.Equal("30", ((ButtonLook)_player.Find("Buy").Get<Button>()!.Look).Price);
        Assert.True(int.Parse(_player.Find("Mana").Get<Label>()!.Text, CultureInfo.InvariantCulture) > 70);

        var hero = _player.Find("Skill").Get<RoundButton>()!;
        Assert.False(hero.Interactable);
        _player.WaitUntil(() => hero.Interactable, most: 30);
        _player.Wait(0.1f);
        _player.Tap("Skill");
        _player.Wait(0.1f);
        _player.Picture("battle-hero");
        Assert.True(hero.IsActive);
    }

    [Fact]
    public void The_rival_begins_when_he_has_been_introduced()
    {
        var rival = _player.Open.OfType<BattleScreen>().Single().World.FindOpponent()!;
        _player.Wait(2.3f);
        // The introduction is still running after 2.3 seconds. The rival may not use that time to
        // get ahead.
        Assert.Equal(0, rival.Get<Team>().BoughtTowers);
        _player.WaitUntil(() => rival.Get<Team>().BoughtTowers > 0);
    }

    [Fact]
    public void The_roulette_stops_at_the_boss_that_comes()
    {
        _player.Wait(0.1f);
        var state = _player.Open.OfType<BattleScreen>().Single().World.First<GameState>()!;
        // The test steps in only after the roulette has drawn its bosses. It then empties the
        // planned waves and names a boss itself, so the roulette has to stop at the boss that
        // really comes and not at one it drew before.
        _player.WaitUntil(() => state.Has<RandomizeBoss>() && state.Get<RandomizeBoss>().SelectedBosses is not null);
        (state.Get<PVPWavesData>().WaveConfigs, _player.Get<DevSettings>().BossId) = ([], "scientist");
        _player.WaitUntil(() => _player.Sees("Doctor Meteor"));
        _player.Picture("battle-roulette");
        _player.WaitUntil(() => !state.Has<RandomizeBoss>());
        Assert.Equal(["scientist"], state.Get<ComingBoss>().PickedBosses.Select(static boss => boss.NameID));

        // The roulette is over, but the boss isn't there yet. A change of the setting still has to
        // reach ComingBoss.
        _player.Get<DevSettings>().BossId = "sumo";
        _player.Wait(0.1f);
        Assert.Equal(["sumo"], state.Get<ComingBoss>().PickedBosses.Select(static boss => boss.NameID));
    }

    [Fact]
    public void Who_has_no_tower_is_told_until_he_buys_one()
    {
        _player.WaitUntil(() => _player.Sees("Hint"), most: 15);
        // The hint must not go away by itself: after six more seconds it is still there.
        _player.Wait(6);
        _player.Picture("battle-hint");
        Assert.True(_player.Sees("Hint"));
        // It doesn't come back while he chooses what to say.
        _player.Tap("Talk");
        // As long as the hint may take to come back once the panel is closed, so its absence here
        // is due to the panel.
        _player.Wait(6);
        Assert.False(_player.Sees("Hint"));
        _player.Tap("Outside");
        _player.WaitUntil(() => _player.Sees("Hint"), most: 6);
        _player.Tap("Buy");
        _player.Wait(0.1f);
        Assert.False(_player.Sees("Hint"));
    }

    [Fact]
    public void The_board_answers_to_every_touch()
    {
        var world = _player.Open.OfType<BattleScreen>().Single().World;
        var tower = Buy();
        var home = tower.Get<TransformComponent>().Position;
        // From the world to the window. The world has its origin in the middle of a stage of 1080
        // by 1920 and counts upwards, while the pointer counts downwards in a window of half that
        // size. A tower at (0, 0) is thus at (540, 960) on the stage and at (270, 480) in the
        // window.
        var place = new Vector2(540 + home.X * BattleLooks.WorldUnit, 960 - home.Y * BattleLooks.WorldUnit) / 2;
        // The touch begins and ends before the next frame.
        _player.Loop.PointerDown(place);
        _player.Loop.PointerUp(place);
        _player.WaitUntil(() => world.First<TowerClickEvent>() is not null, most: 0.1f);

        // A tower that is taken by its hat doesn't jump. If the finger slips, the tower is still nearest to its own place.
        _player.Wait(0.5f);
        // 0.4 units of the world above the middle of the tower, halved for the window. Y gets
        // smaller because the pointer counts from the top.
        var hat = place with { Y = place.Y - 0.4f * BattleLooks.WorldUnit / 2 };
        _player.Loop.PointerDown(hat);
        _player.Wait(0.1f);
        Assert.Equal(home, tower.Get<TransformComponent>().Position);
        _player.Loop.PointerMove(hat with { Y = hat.Y - 12 });
        _player.Wait(0.1f);
        // The finger has moved 12 pixels of the window, which are 24 on the stage. The tower moves
        // by just that, without the distance between its middle and the hat.
        Assert.InRange(tower.Get<TransformComponent>().Position.Y - home.Y, 0.1f, 0.4f);
        _player.Loop.PointerUp(hat with { Y = hat.Y - 12 });

        _player.Wait(0.5f);
        _player.Loop.PointerDown(place);
        _player.Wait(0.1f);
        // Almost at the lower edge of the window, which is 960 high.
        _player.Loop.PointerMove(place with { Y = 940 });
        _player.Wait(0.1f);
        _player.Picture("battle-held");
        // The tower follows the finger, but doesn't disappear behind the panel.
        Assert.InRange(tower.Get<TransformComponent>().Position.Y, -3, -2.7f);
        _player.Loop.PointerUp(place with { Y = 940 });
        _player.Wait(0.1f);
        // There is no place for a tower down there, so it goes back to its own.
        Assert.Equal(home, tower.Get<TransformComponent>().Position);

        // Within one frame, the finger moves and lets go. The tower has to be at the new place before it is dropped.
        _player.Loop.PointerDown(place);
        _player.Wait(0.1f);
        _player.Loop.PointerMove(place with { Y = 200 });
        _player.Loop.PointerUp(place with { Y = 200 });
        // Just one frame, so that the press was seen before, but the move and the release arrive
        // together.
        _player.Wait(1 / 60f);
        // 200 in the window is 400 on the stage, which is 560 above the middle at 960.
        Assert.Equal((960 - 400) / BattleLooks.WorldUnit, tower.Get<TransformComponent>().Position.Y, 0.01);

        // Buys a tower and waits until it can be touched. The component needs its full name, since
        // Player means the player of the tests here.
        Entity Buy()
        {
            _player.Tap("Buy");
            _player.Wait(0.5f);
            return world.First<Corvane.Battle.Components.Player>()!.Get<Team>().Towers[0];
        }
    }

    [Fact]
    public void Heroes_and_frozen_towers_tell_that_it_is_too_early()
    {
        _player.Wait(0.5f);
        _player.Tap("Buy");
        _player.Tap("Buy");
        _player.Wait(1);
        _player.Tap("No skill");
        _player.Wait(0.1f);
        _player.Picture("refusal-hero");
        Assert.True(_player.Sees("Not yet!"));
        _player.WaitUntil(() => !_player.Sees("Not yet!"), most: 2);

        var towers = _player.Get<ScopeWorld>().World.First<Corvane.Battle.Components.Player>()!.Get<Team>().Towers;
        // Makes both towers the same kind, so that only the ice can be the reason for the refusal.
        towers[1].Set(towers[0].Get<TowerTypeId>());
        towers[1].Set<FrozenTowerState>();
        _player.Drag(PlaceOf(towers[0]), PlaceOf(towers[1]));
        _player.Wait(0.1f);
        _player.Picture("refusal-merge");
        Assert.True(_player.Sees("Not yet!"));
        // The refusal has to appear where the tower was dropped, not where it was picked up.
        Assert.Equal(PlaceOf(towers[1]).X, Player.PlaceOf(_player.Find("Refusal at the pointer")).X, 1f);

        // ToStage counts from the lower edge, but Drag and Player.PlaceOf count from the upper
        // one. These are units of the stage and aren't halved, unlike those for PointerDown.
        Vector2 PlaceOf(Entity tower)
        {
            var place = _player.Find("Board").Get<WorldCamera>()!.ToStage(tower.Get<TransformComponent>().Position);
            return new(place.X, 1920 - place.Y);
        }
    }

    [Fact]
    public void Thefts_are_told_and_added_up()
    {
        _player.Wait(0.5f);
        var team = _player.Get<ScopeWorld>().World.First<Corvane.Battle.Components.Player>()!;
        // The second theft comes while the first is still shown, so the message has to grow to 46
        // + 68 = 114 instead of starting again with 68.
        foreach (var loot in (int[])[46, 68])
        {
            team.Get<Mana>().Stolen += loot;
            _player.Wait(0.3f);
        }
        Assert.True(_player.Sees("−114"));
    }

    [Fact]
    public void Who_gives_up_has_lost()
    {
        var battles = _player.Get<BattleResultsData>();
        _player.Wait(0.5f);
        _player.Loop.KeyDown(Key.Escape);
        _player.Wait(1);
        Assert.True(_player.Sees("CANCEL"));
        // The first Escape asks whether to give up, the second takes the question back. The battle
        // goes on, so the count is still 3.
        _player.Loop.KeyDown(Key.Escape);
        _player.Wait(2);
        Assert.Equal(3, battles.CommonCompletedBattles.Value);

        _player.Tap("Give up");
        _player.Wait(1);
        _player.Picture("surrender");
        _player.Tap("OK");
        for (var i = 0; i < 4; i++)
        {
            _player.Wait(0.2f);
            _player.Tap(270, 780);
        }
        // These taps were meant for the battle.
        Assert.Equal(3, battles.CommonCompletedBattles.Value);
        _player.WaitUntil(() => battles.CommonCompletedBattles.Value == 4);
        Assert.NotEqual(EBattleResultType.WON, _player.Get<SceneDataTransfer>().LastBattleResult);
        // Compares the whole list, so an end that is reported twice would fail, too.
        Assert.Equal(["battle_start", "battle_finish giveup"], _events.OfBattles);
    }

    [Fact]
    public void A_rival_who_does_not_come_back_has_left()
    {
        var rival = _player.Get<ScopeWorld>().World.FindOpponent()!;
        rival.Set(new AfkFlag { IsDisconnected = true });
        _player.Wait(0.1f);
        Assert.True(_player.Sees("Reconnecting…"));
        rival.Remove<AfkFlag>();
        rival.Set<GiveUp>();
        _player.Wait(0.1f);
        Assert.True(_player.Sees("Your rival has left"));
    }

    [Fact]
    public void Players_talk_unless_it_is_muted()
    {
        _player.Tap("Talk");
        _player.Wait(0.5f);
        _player.Picture("emoji-panel");
        _player.Tap("Well played!");
        _player.Wait(0.5f);
        _player.Picture("emoji-said");
        Assert.True(_player.Sees("Phrase"));
        _player.Wait(2);
        Assert.False(_player.Sees("Phrase"));

        _player.Tap("Talk");
        _player.Wait(0.5f);
        // The panel is open, but the tap still reaches the button: it closes the panel and buys.
        // The price shows it, as the first tower costs 10 and the second 20.
        _player.Tap("Buy");
        _player.Wait(0.1f);
        Assert.False(_player.Sees("Emoji panel"));
        Assert.Equal("20", ((ButtonLook)_player.Find("Buy").Get<Button>()!.Look).Price);

        _player.Tap("Talk");
        _player.Wait(0.5f);
        _player.Loop.KeyDown(Key.Escape);
        _player.Wait(1);
        // Escape closes just the panel. If it went on to the battle, the question about giving up
        // would be open now.
        Assert.False(_player.Sees("Emoji panel") || _player.Sees("CANCEL"));

        _player.Tap("Talk");
        _player.Wait(0.5f);
        _player.Tap("Mute");
        _player.Wait(0.2f);
        _player.Tap("Talk");
        _player.Wait(0.5f);
        // Muting turns off the player's own emojis as well, and it is kept in the settings, not
        // just in this panel.
        Assert.False(_player.Find("Emoji 5").Get<Button>()!.Interactable);
        Assert.False(_player.Get<ApplicationSettingsData>().EmojiTalkEnable.Value);
    }

    [Theory]
    [InlineData(0, 0)]
    // On its hat, and on its number.
    [InlineData(0, 0.5f)]
    [InlineData(0.4f, -0.4f)]
    public void A_hand_that_leaves_at_once_still_takes_the_tower_it_came_down_on(float x, float y)
    {
        _player.Tap("Buy");
        _player.Wait(1);
        var world = _player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        var tower = world.First<Corvane.Battle.Components.Player>()!.Get<Team>().Towers[0].Get<TransformComponent>().Position;
        var place = _player.Find("Board").Get<WorldCamera>()!.ToStage(tower + new Vector3(x, y, 0));
        _player.Loop.PointerDown(new(place.X / 2, 960 - place.Y / 2));
        // Jumps 80 units of the stage to the side before the next frame. The game must look for
        // the tower where the pointer came down, not where it is when the frame begins.
        _player.Loop.PointerMove(new(place.X / 2 + 40, 960 - place.Y / 2));
        _player.Wait(0.1f);
        Assert.Equal(1, world.Filter.With<IsDragged>().Build().Count);
    }

    /// <summary>
    /// The case without the panel proves that the same touch does take the tower. Otherwise the 0
    /// of the other case could come from a touch that missed.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void Nobody_drags_a_tower_through_the_open_emojis(bool isOpen, int expected)
    {
        _player.Tap("Buy");
        _player.Wait(0.5f);
        if (isOpen) _player.Tap("Talk");
        _player.Wait(0.5f);
        var world = _player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        var tower = world.First<Corvane.Battle.Components.Player>()!.Get<Team>().Towers[0].Get<TransformComponent>().Position;
        var place = _player.Find("Board").Get<WorldCamera>()!.ToStage(tower);
        _player.Loop.PointerDown(new(place.X / 2, 960 - place.Y / 2));
        _player.Wait(0.1f);
        Assert.Equal(expected, world.Filter.With<IsDragged>().Build().Count);
    }

    [Fact]
    public void Who_begins_at_once_sees_his_tower()
    {
        var name = _player.Get<PlayerAccountData>().NameAccount.Value!;
        _player.Wait(0.5f);
        var introduction = _player.Find(name).Rect!;
        // The middle of the name lies in the left half of the stage, which is 1080 wide, so half a
        // second is enough for it to come into view.
        Assert.InRange(Vector2.Transform(default, introduction.ToRoot).X, 0, 540);
        _player.Tap("Buy");
        _player.Wait(0.4f);
        // A purchase ends the introduction early, so that it doesn't cover the new tower.
        Assert.False(_player.Sees(name));
    }

    [Fact]
    public void Who_hesitates_is_shown_what_he_can_do()
    {
        _player.WaitUntil(() => _player.Sees("Buy a new tower"), 20);
        _player.Tap("Buy");
        _player.Wait(0.1f);
        Assert.False(_player.Sees("Buy a new tower"));
    }

    [Fact]
    public void A_held_card_is_explained()
    {
        _player.Wait(1);
        // In a battle, a short tap on such a card tells why it can't be upgraded, so the
        // explanation needs a long press. The boss below opens with a tap.
        _player.LongPress("About 21");
        _player.Wait(1);
        _player.Picture("wiki-tower");
        Assert.True(_player.Sees("SPARKY"));
        _player.Tap("Close");
        _player.Wait(10);
        Assert.False(_player.Sees("SPARKY"));
        _player.Tap("First boss");
        _player.Wait(1);
        _player.Picture("wiki-boss");
        Assert.True(_player.Sees("WikiScreen"));
    }

    private sealed class Events : IAnalytics
    {
        public List<string> OfBattles { get; } = [];

        public void LogEvent(string eventName, params IEnumerable<(string Key, object? Value)> parameters)
        {
            // Keeps the name of the event and adds the value of "result" if there is one:
            // "battle_start" stays as it is, while the end becomes "battle_finish giveup". Other
            // events are ignored.
            if (eventName is "battle_start" or "battle_finish")
                OfBattles.Add(string.Join(' ', [eventName, .. parameters.Where(static one => one.Key == "result").Select(static one => one.Value)]));
        }
    }
}
