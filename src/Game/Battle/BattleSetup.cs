using Corvane.Config.Bots;
using Corvane.Config.Waves;
using Corvane.Data;

namespace Corvane.Battle;

/// <summary>What a battle is started with: its mode, both players, and all that decides on the waves and on the bot.</summary>
/// <param name="Rank">The player's rank, which decides on the waves.</param>
/// <param name="User">The player.</param>
/// <param name="Opponent">The bot on the other side: the player's rival, or his partner in co-op.</param>
/// <param name="BotConfig">How the bot plays.</param>
/// <param name="Seed">Seeds all random numbers of the battle, so that it can be played again in the same way.</param>
/// <param name="Stage">The stage of a co-op battle; null in other modes.</param>
public sealed record BattleSetup(EBattleMode Mode, int Rank, PlayerData User, PlayerData Opponent, BotConfig BotConfig, int Seed, BattleData? Stage = null)
{
    /// <summary>Whether both sides play the same towers, which a roulette shows to the player when the battle begins.</summary>
    public bool AreClones { get; init; }

    /// <summary>How long both players are introduced at the start, in seconds. Until then no enemy comes, and the bot does nothing.</summary>
    public float IntroductionSeconds => AreClones ? 4 : 2.5f;

    /// <summary>The faction that the week favours in this battle, with the rule that it changes. Null if nothing is changed.</summary>
    public WeekFaction? Faction { get; init; }

    /// <summary>The scenery of the board: the test site, or the home of the week's faction. In co-op, the chapter decides instead.</summary>
    public ELocationType Location => Mode == EBattleMode.TestSite ? ELocationType.TestSite : (ELocationType)(int)(Faction?.Faction ?? EFactionType.None);

    /// <summary>
    /// The hearts of each side at the start. In co-op it is a single one, so the first enemy that reaches the house ends the battle.
    /// </summary>
    public int Hearts => IsCoop ? 1 : 3;

    /// <summary>Returns how many hearts the enemy takes when it reaches the house: never more than a side has at the start.</summary>
    public int GetHeartsTakenBy(UnitConfig enemy) => Math.Min(enemy.DamagePlayerHp, Hearts);

    /// <summary>How the bot's play is disturbed, as if a person sat on the other side: for example, it seems to lose its connection.</summary>
    public EFakeOnlineType BotDisturbance { get; init; }

    /// <summary>
    /// Whether the battle looks as if it were played online: connections seem weak now and then, and the bot may give up when it is losing.
    /// </summary>
    public bool IsOnline { get; init; }

    /// <summary>Whether this is the lesson of a new player: the tutorial sends all enemies, and nobody is introduced.</summary>
    public bool IsLesson { get; init; }

    /// <summary>
    /// Whether a developer tries something out. The bot then plays to the end and says nothing by itself, and any tower may be placed.
    /// </summary>
    public bool IsTest { get; init; }

    /// <summary>Whether the bot is the player's partner instead of his rival. Partners defend one house together.</summary>
    public bool IsCoop => Mode == EBattleMode.Coop;
}

/// <summary>The faction that a week favours, and the rule that the week changes for it.</summary>
public sealed record WeekFaction(EFactionType Faction, EFactionModificatorType Modificator);
