using Autofac;
using Corvane.Battle;
using Corvane.Battle.Bots;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Ecs;
using Corvane.Meta.Players;
using Corvane.Ui;

namespace Corvane.Dev.Methods;

/// <summary>Changes how bots play, for the developer panel: in the next battles, and at once in the present one.</summary>
public sealed class DebugMethodsBots(
    SceneLoader scenes,
    SceneDataTransfer battle,
    DevSettings settings,
    BotsData bots,
    PlayerRatingData rating,
    PvpPlayersDataBuilder rivals,
    CoopPlayerData coop,
    MetaGameActivityData events)
{
    /// <summary>The difficulty of the bot in the present battle, or else in the next one.</summary>
    public int Difficulty => World?.FindOpponent() is { } rival ? rival.Get<Bot>().BotDifficulty : bots.BotDifficulty.Value;

    /// <summary>The difficulty of the bots in the co-op stage that was played last.</summary>
    public int CoopDifficulty => battle.BattleData is { } last ? coop.GetChapter(last.CoopChapter)?.GetStage(last.CoopStage)?.BotDifficulty ?? 0 : 0;

    public int TestSiteDifficulty => events.TestSiteData.BotDifficulty;

    /// <summary>The rating that the player has won today. Above <see cref="RatingLimit"/>, he meets very hard rivals.</summary>
    public int RatingWonToday
    {
        get => rating.LimitRatingPoints.Value;
        set => rating.LimitRatingPoints.Value = value;
    }

    /// <summary>The rating that the player can win in a day before he meets very hard rivals.</summary>
    public int RatingLimit => rivals.RatingLimit;

    /// <summary>Whether the bots do nothing.</summary>
    public bool StandStill
    {
        get => settings.TurnOffBots;
        set
        {
            settings.TurnOffBots = value;
            Wake();
        }
    }

    /// <summary>Whether a bot plays for the player, too.</summary>
    public bool PlayForPlayer
    {
        get => settings.PlayerAsBot;
        set
        {
            settings.PlayerAsBot = value;
            Wake();
        }
    }

    public EDevBotDecisionTimeType Pace
    {
        get => settings.BotDecisionTimeType;
        set
        {
            settings.BotDecisionTimeType = value;
            Wake();
        }
    }

    /// <summary>How fast the rival decides in the present battle. Null if there is none.</summary>
    public EDevBotDecisionTimeType? RivalPace => World?.FindOpponent() switch
    {
        { } racing when racing.Has<BotDecisionWithUnitCloseness>() => EDevBotDecisionTimeType.Racing,
        { } steady when steady.Has<BotDecisionWithTime>() =>
            steady.Get<BotDecisionWithTime>().MinTime < 1 ? EDevBotDecisionTimeType.Hurry : EDevBotDecisionTimeType.Slowpoke,
        _ => null,
    };

    private World? World => scenes.Current == EScene.Game ? scenes.Services!.Resolve<ScopeWorld>().World : null;

    private void Wake() => World?.WakeBots(scenes.Services!.Resolve<BattleSetup>(), settings);
}
