using Corvane.Battle.Components;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;

namespace Corvane.Battle.End;

/// <summary>How a battle ended, for both sides.</summary>
public sealed class BattleResult
{
    /// <summary>The player's own; whoever gives up has his own kind of defeat.</summary>
    public required EBattleResultType UserResult { get; init; }

    /// <summary>The player's side first.</summary>
    public required IReadOnlyList<TeamBattleResult> TeamsResult { get; init; }

    /// <summary>Waves that were over.</summary>
    public int WavesCount { get; init; }

    /// <summary>The name of the last wave's first boss.</summary>
    public string BossId { get; init; } = "not_picked";

    public int BotDifficulty { get; init; }

    /// <summary>In co-op, the other player didn't stay to the end.</summary>
    public bool HasPartnerLeft { get; init; }

    /// <summary>Somebody has left before the end: there is nobody to comment on it.</summary>
    public bool DisableUseBotEmoji { get; init; }

    /// <summary>In seconds.</summary>
    public float BattleTime { get; init; }

    /// <summary>The player's upgrades, purchases and merges, by wave.</summary>
    public IReadOnlyList<int> PawnsUpgradesCount { get; init; } = [];
    public IReadOnlyList<int> PawnsInstalled { get; init; } = [];
    public IReadOnlyList<int> PawnsMerged { get; init; } = [];

    /// <summary>How far the enemies had come on both sides, in percent; for statistics.</summary>
    public string MobPathProgress { get; init; } = "";

    /// <summary>Which towers stood on both sides; for statistics.</summary>
    public string BoardProfile { get; init; } = "";

    /// <summary>How a beginner has played; for statistics.</summary>
    public string EarlyBattleProfile { get; init; } = "";

    /// <summary>What everybody may know of it.</summary>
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

public sealed class TeamBattleResult
{
    public required Team Team { get; init; }

    public required TowersDeck TowersDeck { get; init; }

    /// <summary>By slot of the deck.</summary>
    public required IReadOnlyList<IReadOnlyList<TalentConfig>> Talents { get; init; }

    public required EBattleResultType Result { get; init; }

    /// <summary>The side's handicap on its damage.</summary>
    public float CheatDamage { get; init; }

    public int UseHeroSkillCount { get; init; }

    public int LastHearts { get; init; }

    /// <summary>The wave in which the battle ended.</summary>
    public int WavesCount { get; init; }

    /// <summary>Of a co-op stage; other battles have no last wave to count towards.</summary>
    public int WavesCompleted { get; init; }

    /// <summary>By tower id.</summary>
    public required IReadOnlyDictionary<int, double> TowerDamages { get; init; }

    public int CountTowersOnField { get; init; }

    /// <summary>What the battle pays, once it is known.</summary>
    public List<BattleReward> BattleRewards { get; } = [];

    public int HeroId => Team.PlayerData.HeroId;

    public int HeroLevel => Team.PlayerData.HeroLvl;
}

/// <summary>Who takes the result out of the battle.</summary>
public interface IBattleEnd
{
    void ProcessBattleEnd(BattleResult result);
}
