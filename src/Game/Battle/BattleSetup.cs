using Corvane.Config.Bots;
using Corvane.Data;

namespace Corvane.Battle;

/// <summary>What a battle is made for: who plays, in which mode, and how hard the waves are.</summary>
/// <param name="Rank">The player's, which decides on the waves.</param>
/// <param name="BotConfig">How the other side plays.</param>
/// <param name="Seed">Decides on every chance in the battle: the same one plays the same battle again.</param>
/// <param name="Stage">In co-op only.</param>
public sealed record BattleSetup(EBattleMode Mode, int Rank, PlayerData User, PlayerData Opponent, BotConfig BotConfig, int Seed, BattleData? Stage = null)
{
    /// <summary>Both sides play the same towers, which are drawn before their eyes.</summary>
    public bool AreClones { get; init; }

    /// <summary>How long both sides are introduced before anything comes. Until then, the other one waits.</summary>
    public float IntroductionSeconds => AreClones ? 4 : 2.5f;

    /// <summary>None where the week's faction changes nothing.</summary>
    public WeekFaction? Faction { get; init; }

    /// <summary>Of a battle for two: the week's faction plays at home.</summary>
    public ELocationType Location => Mode == EBattleMode.TestSite ? ELocationType.TestSite : (ELocationType)(int)(Faction?.Faction ?? EFactionType.None);

    /// <summary>What each side has at the start. Partners can't afford a single visitor.</summary>
    public int Hearts => IsCoop ? 1 : 3;

    /// <summary>What comes between the other player and the battle.</summary>
    public EFakeOnlineType Mood { get; init; }

    /// <summary>The other player seems to sit elsewhere: his connection may be weak, and he may give up.</summary>
    public bool IsOnline { get; init; }

    /// <summary>A newcomer learns the game: nobody is introduced, and all that comes is sent by his teacher.</summary>
    public bool IsLesson { get; init; }

    /// <summary>A developer tries something: the other side stays to the end and says nothing by itself.</summary>
    public bool IsTest { get; init; }

    /// <summary>The other side is the player's partner: both defend one house.</summary>
    public bool IsCoop => Mode == EBattleMode.Coop;
}

/// <summary>The faction that a week favours, and the rule that it changes.</summary>
public sealed record WeekFaction(EFactionType Faction, EFactionModificatorType Modificator);
