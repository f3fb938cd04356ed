using Autofac;
using Corvane.Battle;
using Corvane.Battle.End;
using Corvane.Battle.Lessons;
using Corvane.Battle.Setup;
using Corvane.Battle.View.Board;
using Corvane.Battle.View.Hud;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Engine.Frame;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Ranks;
using Corvane.Meta.TestSite;
using Corvane.Meta.Tutorial.Lesson;
using Corvane.Services.Sound;
using Corvane.Ui;

namespace Corvane.Meta.MatchFlow;

/// <summary>The scene of a battle that the player plays or watches.</summary>
public sealed class BattleScene(
    Matchmaker matchmaker, AbandonedBattle leaving, CoopTicketsService tickets, TestSiteTicketsService testSiteTickets,
    SceneDataTransfer transfer, GameEventsController events, SoundController sounds, Waits waits) : IScene
{
    /// <summary>How many systems of the battle are created in one frame.</summary>
    private const int SystemsInFrame = 30;

    private readonly BattleSetup _setup = matchmaker.TakeBattle();

    public void Install(ContainerBuilder builder)
    {
        builder.RegisterModule(new BattleModule(_setup));
        if (_setup.IsLesson) builder.RegisterType<LessonPlan>().As<IBattleGuide>().SingleInstance();
        builder.RegisterType<BattleEndController>().AsSelf().As<IBattleEnd>().SingleInstance();
        builder.RegisterType<BattleEndScreensLogic>().SingleInstance();
        builder.RegisterType<BattleStatistics>().SingleInstance();
        builder.RegisterType<BattleLooks>().SingleInstance();
        builder.RegisterType<BoardTouch>().AsSelf().AsImplementedInterfaces().SingleInstance();
    }

    public async Task Begin(ILifetimeScope services)
    {
        transfer.GenerateBattleID();
        var battle = services.Resolve<ScopeWorld>();
        if (!_setup.IsLesson) StartAnimation.Announce(battle.World, _setup);
        // In the first battle, the systems' code runs for the first time. That would take too long for a single frame.
        battle.Pause = true;
        foreach (var systems in BattleSchedule.For(_setup.Mode).Chunk(SystemsInFrame))
        {
            await waits.NextFrame();
            BattleSystems.AddTo(battle.World, services, systems);
            battle.World.Systems.Awake();
        }
        await waits.NextFrame();
        // Otherwise, the garbage of all this would be collected while the first enemies come.
        GC.Collect();
        await waits.NextFrame();
        battle.Pause = false;
        // The battle's world is set up in this frame and drawn in the next one, because both together would cause a stutter.
        await waits.NextFrame();
        // A battle that lacks its teams or waves would never end.
        if (battle.World.Systems.IsIncomplete) throw new InvalidOperationException("The battle could not begin.");
        services.Resolve<Screens>().ShowScreenOnMainLayerImmediate<BattleScreen>();
        if (_setup.IsLesson) services.Resolve<Screens>().ShowScreenOnMainLayerImmediate<GameTutorialUI>();
        var (end, statistics) = (services.Resolve<BattleEndController>(), services.Resolve<BattleStatistics>());
        end.Settled.Listen(_ => battle.Pause = true);
        end.Settled.Listen(services.Resolve<BattleEndScreensLogic>().HandleBattleEndScreens);
        end.Settled.Listen(statistics.LogFinish);
        statistics.LogStart();
        events.StartBattle.Raise(new(_setup.User.Deck, _setup.Mode));
        sounds.PlayMusic(ESoundGroup.MUSIC_GAME, ESound.Game_Music, reset: true);
        // Tickets are taken only now, so that a battle that fails to begin costs nothing.
        if (_setup.IsCoop)
        {
            tickets.Spend(transfer.CoopTicket);
            transfer.HasCoopScreenRedirection = true;
        }
        if (_setup.Mode == EBattleMode.TestSite)
        {
            testSiteTickets.Spend(transfer.TestSite!.Stake.Tickets);
            transfer.TestSiteScreenRequest = true;
        }
        else if (!_setup.IsLesson) leaving.Lend(_setup.Mode);
    }
}
