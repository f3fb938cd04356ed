/*
 * Plays co-op battles in the running game after the partner has left, and checks the pause, the
 * popup, the result and the pay. LosePartner starts such a battle and marks the bot that plays the
 * partner as gone. The tests then wait for the popup, press one of its buttons or close the game,
 * and read the outcome from the world, the open screens or the player's data. The player is shared
 * by the helper and the test, and is disposed after each test.
 */
using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.View.Hud;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Ecs;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class PartnerLeavesTests : IDisposable
{
    private readonly Playing.Player _player = Playing.Player.InMenu();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_battle_waits_until_the_player_goes_on_alone()
    {
        var world = LosePartner(ECoopTicketKind.None);
        _player.Wait(2.5f);
        _player.Picture("partner-gone");
        var time = world.First<BattleTime>()!;
        // The battle is already paused at this point, before the popup with its buttons is used,
        // and must stay so until CONTINUE is pressed.
        Assert.True(time.Has<Pause>());
        _player.Wait(1.5f);
        _player.Picture("partner-left");
        // This battle was entered without a ticket, so there is none to keep and the button must
        // be missing.
        Assert.False(_player.Sees("Leave and keep the ticket"));

        _player.Tap("CONTINUE");
        _player.Wait(1);
        Assert.False(time.Has<Pause>());
        // The partner still has mana, but nobody spends it.
        var mana = world.First<Bot>()!.Get<Mana>();
        _player.Wait(10);
        Assert.True(world.First<Bot>()!.Get<Mana>().Value >= mana.Value);
        Assert.False(_player.Sees(nameof(TeammateLeavePopup)));
        Assert.Null(world.First<EndBattleState>());
    }

    [Theory]
    [InlineData("LEAVE", 0)]
    [InlineData("Leave and keep the ticket", 1)]
    public void Whoever_leaves_as_well_has_given_up_and_may_keep_his_ticket(string way, int returned)
    {
        LosePartner(ECoopTicketKind.Golden);
        _player.Wait(4);
        _player.Picture("partner-left-ticket");
        _player.Tap(way);
        _player.WaitUntil(() => _player.Open.OfType<StatisticScreen>().Any(), most: 12);
        // Both buttons count as a defeat. They differ in the ticket alone: 0 golden tickets after
        // LEAVE, 1 after keeping it.
        Assert.Equal(EBattleResultType.LOSE, _player.Get<SceneDataTransfer>().LastBattleResult);
        Assert.Equal(returned, _player.Get<CoopPlayerData>().GoldenTickets);
    }

    /// <param name="closesGame">Whether the player closes the game, instead of pressing the button LEAVE.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_leaves_as_well_is_paid_for_the_waves_that_he_has_held(bool closesGame)
    {
        var world = LosePartner(ECoopTicketKind.None);
        // With wave 3 running, two waves have been held. That is the 2 on the result screen and in
        // the expected pay.
        world.First<CommonWavesData>()!.Get<CommonWavesData>().WaveNumber = 3;
        _player.Wait(4);
        // Read before leaving, because the check at the end compares the gain and not the total.
        var gold = _player.Get<PlayerCurrencyData>().SoftCurrency.Value;
        // Nobody gets to see a result screen here, so the pay must have been booked by the time
        // the game has closed.
        if (closesGame) _player.Loop.Close();
        else
        {
            _player.Tap("LEAVE");
            _player.Continue<StatisticScreen>();
            _player.WaitUntil(() => _player.Open.OfType<ResultScreen>().Any());
            _player.Wait(3);
            _player.Picture("partner-left-paid");
            Assert.True(_player.Sees("Waves: 2"));
            Assert.False(_player.Sees($"Hold until wave {BattleResultData.GetFirstPaidWave(EBattleMode.Coop)} to earn something."));
        }
        // Chapter 1 and stage 1 are those that LosePartner sets up. The multiplier for a first
        // clear belongs to the expected pay although the battle was not won.
        var stage = _player.Get<CoopConfig>().GetCoopStageRewardData(1, 1);
        Assert.Equal(2 * stage.WaveSoft * stage.FirstClearMultiplier, _player.Get<PlayerCurrencyData>().SoftCurrency.Value - gold);
    }

    [Fact]
    public void A_battle_that_ends_meanwhile_is_over()
    {
        var world = LosePartner(ECoopTicketKind.None);
        // Ends the battle right after the partner has gone, before the popup has had time to open.
        // The wait of four seconds below is as long as the one after which other tests find its
        // buttons.
        world.First<Corvane.Battle.Components.Player>()!.Get<PlayerHealthValue>().Value = 0;
        _player.WaitUntil(() => _player.Open.OfType<StatisticScreen>().Any());
        _player.Wait(4);
        Assert.False(_player.Sees(nameof(TeammateLeavePopup)));
    }

    private World LosePartner(ECoopTicketKind ticket)
    {
        // The stage and the ticket have to be in place before the battle is entered. The five
        // seconds after that let it get going before the partner leaves.
        _player.Get<SceneDataTransfer>().SetupCoopData(1, 1, ticket, ELocationType.CoopAirport);
        _player.GoToBattle();
        _player.Wait(5);
        var world = _player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        world.First<Bot>()!.Set<LeaveApproved>();
        world.First<Bot>()!.Set<GiveUp>();
        return world;
    }
}
