using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Engine.Chance;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Battle.View.Emoji;

/// <summary>
/// A bot that talks: it may greet, and answers some of what the player says, after a moment of thinking. Its chances are
/// its own, so that a battle goes the same way whatever is said.
/// </summary>
public sealed class BotChat(EmojiBubble bubble, BattleSetup setup, ScopeWorld battle, GameConfig config, ApplicationSettingsData settings, SoundController sounds) : Behaviour, IUpdate
{
    private const float SecondsToGreet = 10;

    private readonly Random _random = new(setup.Seed);
    private bool _isSilent, _greets;
    private float _toGreeting = SecondsToGreet, _toReply, _rest;
    private EmojiItem? _reply;

    private EmojiConfig Talk => config.Get<EmojiConfig>();

    /// <summary>Nobody is there who could say anything.</summary>
    private bool IsAway => battle.World.FindOpponent() is { } team && (team.Has<AfkFlag>() || team.Has<GiveUp>());

    public void Update(float deltaTime)
    {
        if (IsAway)
        {
            _reply = null;
            return;
        }
        _rest -= deltaTime;
        _toGreeting -= deltaTime;
        _toReply -= deltaTime;
        if (_greets && _toGreeting <= 0) Greet(0);
        if (_reply is not { } reply || _toReply > 0) return;
        _reply = null;
        if (!settings.EmojiTalkEnable.Value) return;
        bubble.Show(reply);
        sounds.PlaySound(ESound.UX_Notification_Open);
    }

    public void Answer(EmojiItem said)
    {
        if (_isSilent || IsAway || _rest > 0 || _reply is not null) return;
        // As long as it has not greeted, it only listens for a greeting.
        if (_greets)
        {
            if (Talk.HelloBotBehaviour.EmojiItems.Contains(said)) Greet(Talk.DelayBeforeReply.Draw(_random));
        }
        else if (_random.NextSingle() >= Talk.AnswerPossibility)
        {
            if (_random.NextSingle() < Talk.DelayAfterRejectAnswerPossibility) _rest = Talk.DelayAfterRejectAnswer.Draw(_random);
        }
        else if (Talk.BotEmojiAnswers.FirstOrDefault(answer => answer.PlayerEmoji == said) is { } answer)
            Say(answer.PossibleEmojiReply, Talk.DelayBeforeReply.Draw(_random));
    }

    protected override void OnAwake()
    {
        _isSilent = _random.NextSingle() < Talk.BotSilencePossibility;
        _greets = !_isSilent && _random.NextSingle() < Talk.HelloBotBehaviour.Possibility;
    }

    private void Greet(float delay)
    {
        _greets = false;
        Say(Talk.HelloBotBehaviour.EmojiItems, delay);
    }

    private void Say(IReadOnlyList<EmojiItem> choice, float delay) => (_reply, _toReply) = (_random.RandomElement(choice), delay);
}
