using Corvane.Battle.Components;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;

namespace Corvane.Battle.End;

/// <summary>How a battle ended, for both sides.</summary>
public sealed class BattleResult
{
    /// <summary>The player's result. Unlike the result of his side, it distinguishes giving up from other defeats.</summary>
    public required EBattleResultType UserResult { get; init; }

    /// <summary>The results of both sides, the player's first.</summary>
    public required IReadOnlyList<TeamBattleResult> TeamsResult { get; init; }

    /// <summary>How many waves were completed.</summary>
    public int WavesCount { get; init; }

    /// <summary>The name of the last wave's first boss, or "not_picked" if there was none yet.</summary>
    public string BossId { get; init; } = "not_picked";

    public int BotDifficulty { get; init; }

    /// <summary>Whether the partner left a co-op battle before its end.</summary>
    public bool HasPartnerLeft { get; init; }

    /// <summary>Whether the bot keeps silent on the result screen, since the player or the bot gave up or was absent at the end.</summary>
    public bool DisableUseBotEmoji { get; init; }

    /// <summary>The length of the battle in seconds.</summary>
    public float BattleTime { get; init; }

    /// <summary>How many upgrades the player bought in each wave.</summary>
    public IReadOnlyList<int> PawnsUpgradesCount { get; init; } = [];
    /// <summary>How many towers the player placed in each wave.</summary>
    public IReadOnlyList<int> PawnsInstalled { get; init; } = [];
    /// <summary>How many merges the player did in each wave.</summary>
    public IReadOnlyList<int> PawnsMerged { get; init; } = [];

    /// <summary>How far the enemies had come on both sides, as a text for statistics.</summary>
    public string MobPathProgress { get; init; } = "";

    /// <summary>Which towers stood on both sides at the end, as a text for statistics.</summary>
    public string BoardProfile { get; init; } = "";

    /// <summary>What happened in each ten seconds of the battle, as a text for statistics. Only filled at rank 1, against a rival.</summary>
    public string EarlyBattleProfile { get; init; } = "";

    /// <summary>The part of the result that the rest of the game is told.</summary>
    public BattleResultData Summarize(EBattleMode mode)
    {
        var user = GetUserResult();
        return new(UserResult, mode, user.TowersDeck.TowersIDs, user.TowerDamages.Values.Sum(), user.WavesCount, user.LastHearts)
        {
            HasPartnerLeft = HasPartnerLeft,
        };
    }

    public TeamBattleResult GetUserResult() => TeamsResult[0];

    public TeamBattleResult GetBotResult() => TeamsResult[1];
}

/// <summary>How a battle ended for one side.</summary>
public sealed class TeamBattleResult
{
    public required Team Team { get; init; }

    public required TowersDeck TowersDeck { get; init; }

    /// <summary>The talents of each tower, by slot of the deck.</summary>
    public required IReadOnlyList<IReadOnlyList<TalentConfig>> Talents { get; init; }

    public required EBattleResultType Result { get; init; }

    /// <summary>The factor on the side's damage, see <see cref="PlayerData.CheatMultiplyDamage"/>.</summary>
    public float CheatDamage { get; init; }

    public int UseHeroSkillCount { get; init; }

    public int LastHearts { get; init; }

    /// <summary>The number of the wave in which the battle ended.</summary>
    public int WavesCount { get; init; }

    /// <summary>How many waves of a co-op stage were completed; 0 in other modes.</summary>
    public int WavesCompleted { get; init; }

    /// <summary>How much damage each tower type did to enemies, by tower id.</summary>
    public required IReadOnlyDictionary<int, double> TowerDamages { get; init; }

    public int CountTowersOnField { get; init; }

    /// <summary>What the side gets for the battle. Empty until the rewards are worked out.</summary>
    public List<BattleReward> BattleRewards { get; } = [];

    public int HeroId => Team.PlayerData.HeroId;

    public int HeroLevel => Team.PlayerData.HeroLvl;
}

/// <summary>Receives the result of a battle when it has ended.</summary>
public interface IBattleEnd
{
    void ProcessBattleEnd(BattleResult result);
}
