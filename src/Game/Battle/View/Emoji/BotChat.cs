using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.View.Hud;
using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Ecs;
using Corvane.Engine.Chance;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Battle.View.Emoji;

/// <summary>
/// Makes the bot talk: it may greet, answer what the player says after a moment of thinking, and say why it leaves. It has random numbers
/// of its own, so that the battle goes the same way whatever is said.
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

    /// <summary>Whether the connection of either side is weak at the moment. What one side says then doesn't reach the other.</summary>
    private bool IsLineWeak => WeakLineSign.IsWeak(battle.World.First<Player>()) || WeakLineSign.IsWeak(battle.World.FindOpponent());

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
        if (_greets && _toGreeting <= 0 && battle.World.First<EndBattleState>() is null) Greet(0);
        if (!_hasSaidFarewell && team.Has<LeaveApproved>()) SayFarewell(team.Get<LeaveApproved>().Farewell);
        if (_reply is not { } reply || _toReply > 0) return;
        _reply = null;
        if (!settings.EmojiTalkEnable.Value) return;
        bubble.Show(reply);
        sounds.PlaySound(ESound.UX_Notification_Open);
    }

    /// <summary>Makes the bot react to what the player has said.</summary>
    public void Answer(EmojiItem said)
    {
        if (_isSilent || _rest > 0 || _reply is not null || battle.World.FindOpponent() is not { } team || IsAway(team)) return;
        // Before the bot has greeted, it only reacts to a greeting.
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

    /// <summary>Whether nobody is there who could say anything: the bot has left, or is absent.</summary>
    private static bool IsAway(Entity team) => team.Has<AfkFlag>() || team.Has<GiveUp>();

    private void Greet(float delay)
    {
        _greets = false;
        Say(Choose(Talk.HelloBotBehaviour), delay);
    }

    /// <summary>May make the bot say why it leaves. Even one that has been silent until then may do so.</summary>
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
