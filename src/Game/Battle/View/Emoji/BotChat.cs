using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Ecs;
using Corvane.Engine.Chance;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Battle.View.Emoji;

/// <summary>
/// A bot that talks: it may greet, answers some of what the player says after a moment of thinking, and says why it leaves. Its
/// chances are its own, so that a battle goes the same way whatever is said.
/// </summary>
public sealed class BotChat(
    EmojiBubble bubble,
    BattleSetup setup,
    ScopeWorld battle,
    GameConfig config,
    BotEmojiValidator emojis,
    ApplicationSettingsData settings,
    SoundController sounds) : Behaviour, IUpdate
{
    private const float SecondsToGreet = 10;

    private readonly Random _random = new(setup.Seed);
    private bool _isSilent, _greets, _hasSaidFarewell;
    private float _toGreeting = SecondsToGreet, _toReply, _rest;
    private EmojiItem? _reply;

    private EmojiConfig Talk => config.Get<EmojiConfig>();

    /// <summary>What one side says doesn't reach the other.</summary>
    private bool IsLineWeak => battle.World.First<BadInternet>() is { } team && team.Get<BadInternet>().IsActive;

    public void Update(float deltaTime)
    {
        if (battle.World.FindOpponent() is not { } team) return;
        if (IsAway(team))
        {
            _reply = null;
            return;
        }
        _rest -= deltaTime;
        _toGreeting -= deltaTime;
        _toReply -= deltaTime;
        if (_greets && _toGreeting <= 0) Greet(0);
        if (!_hasSaidFarewell && team.Has<LeaveApproved>()) SayFarewell(team.Get<LeaveApproved>().Farewell);
        if (_reply is not { } reply || _toReply > 0) return;
        _reply = null;
        if (!settings.EmojiTalkEnable.Value) return;
        bubble.Show(reply);
        sounds.PlaySound(ESound.UX_Notification_Open);
    }

    public void Answer(EmojiItem said)
    {
        if (_isSilent || _rest > 0 || _reply is not null || battle.World.FindOpponent() is not { } team || IsAway(team)) return;
        // As long as it has not greeted, it only listens for a greeting.
        if (_greets)
        {
            if (Talk.HelloBotBehaviour.EmojiItems.Contains(said)) Greet(Talk.DelayBeforeReply.Draw(_random));
        }
        else if (!IsLineWeak) Reply(said);
    }

    private void Reply(EmojiItem said)
    {
        if (_random.NextSingle() >= Talk.AnswerPossibility)
        {
            if (_random.NextSingle() < Talk.DelayAfterRejectAnswerPossibility) _rest = Talk.DelayAfterRejectAnswer.Draw(_random);
        }
        else if (Talk.BotEmojiAnswers.FirstOrDefault(answer => answer.PlayerEmoji == said) is { } answer)
            Say(_random.RandomElement(answer.PossibleEmojiReply), Talk.DelayBeforeReply.Draw(_random));
    }

    protected override void OnAwake()
    {
        _isSilent = _random.NextSingle() < Talk.BotSilencePossibility;
        _greets = !_isSilent && !setup.IsTest && _random.NextSingle() < Talk.HelloBotBehaviour.Possibility;
    }

    /// <summary>Nobody is there who could say anything.</summary>
    private static bool IsAway(Entity team) => team.Has<AfkFlag>() || team.Has<GiveUp>();

    private void Greet(float delay)
    {
        _greets = false;
        Say(Choose(Talk.HelloBotBehaviour), delay);
    }

    /// <summary>Even those who never say anything may do so now.</summary>
    private void SayFarewell(EFarewell farewell)
    {
        _hasSaidFarewell = true;
        if (farewell == EFarewell.None) return;
        var behaviour = farewell == EFarewell.Leave ? Talk.LeaveBehaviour : Talk.TiltBehaviour;
        if (_random.NextSingle() < behaviour.Possibility) Say(Choose(behaviour), 0);
    }

    private EmojiItem? Choose(EmojiBehaviour behaviour) => emojis.GetRandomAvailableEmojiItem(behaviour.EmojiItems, setup.Opponent.PremiumStatus, _random);

    private void Say(EmojiItem? emoji, float delay) => (_reply, _toReply) = (emoji, delay);
}
