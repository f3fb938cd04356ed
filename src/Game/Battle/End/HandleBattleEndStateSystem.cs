/*
 * Waits for a GameState that has ended and is not reported yet, then gathers the final board,
 * hearts, damage and wave counts into a BattleResult. Update passes it to battleEnd, marks the
 * state as reported, and requests the pause and the menu music. One CreateResult builds the whole
 * result and calls the other for each team, while the texts for statistics go through Describe.
 * The filters are read within one Update, so the values describe a single moment.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine;
using Corvane.Services.Sound;

namespace Corvane.Battle.End;

/// <summary>Creates the result of a battle that has ended, and hands it over once.</summary>
public sealed class HandleBattleEndStateSystem(IBattleEnd battleEnd, EarlyBattleProfile opening, Errors errors) : EcsSystem
{
    private Filter _ended = null!, _teams = null!, _towers = null!, _units = null!, _skills = null!;

    public override void Awake()
    {
        _ended = World.Filter.With<GameState>().With<EndedGameState>().Without<CalledResultPanel>().Build();
        _teams = World.Filter.With<Team>().With<TowerDamageStatistics>().Build();
        // Towers marked for clearing count neither in a side's total nor in the text about the
        // board.
        _towers = World.Filter.With<Tower>().With<InTeam>().Without<ClearEntity>().Build();
        _units =
            World.Filter.With<Unit>().With<InTeam>().With<PassedDistance>().With<NormalizedPassedDistance>().With<HealthValue>().Without<ClearEntity>().Build();
        _skills = World.Filter.With<HeroSkill>().With<InTeam>().Build();
    }

    public override void Update(float deltaTime)
    {
        if (_ended.First is not { } state) return;
        // This comes first, so that the next frame tries again if it throws.
        battleEnd.ProcessBattleEnd(CreateResult(state));
        // Takes the state out of the _ended filter, so later frames return at once.
        state.Set<CalledResultPanel>();
        state.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
        World.CreateEntity().Set(new PlayMusicRequest { Music = ESound.Menu_Music, Group = ESoundGroup.MUSIC_MENU });
    }

    private BattleResult CreateResult(Entity state)
    {
        var (ended, opponent) = (state.Get<EndedGameState>(), World.FindOpponent()!);
        var teams = new List<TeamBattleResult>();
        // In co-op both sides share one outcome, so UserWon counts for each; comparing with
        // TeamWon would make the partner of a defeated player the winner. The list keeps the order
        // of _teams, and BattleResult reads index 0 as the player and 1 as the bot.
        foreach (var team in _teams) teams.Add(CreateResult(team, state, state.Has<COOPWavesData>() ? ended.UserWon : team == ended.TeamWon));
        // GIVEUP replaces only UserResult; the entry of the player's side stays WON or LOSE.
        // WaveNumber includes the running wave, so an end in wave 5 gives 4, and the lower limit
        // turns the -1 of wave 0 into 0.
        return new()
        {
            UserResult = state.Has<GiveUp>() ? EBattleResultType.GIVEUP : teams[0].Result,
            TeamsResult = teams,
            WavesCount = Math.Max(state.Get<CommonWavesData>().WaveNumber - 1, 0),
            BossId = state.Has<ComingBoss>() && state.Get<ComingBoss>().PickedBosses is [var boss, ..] ? boss.NameID : "not_picked",
            BotDifficulty = opponent.Get<Bot>().BotDifficulty,
            HasPartnerLeft = state.Has<COOPWavesData>() && opponent.Has<GiveUp>(),
            DisableUseBotEmoji = World.First<GiveUp>() is not null || World.First<AfkFlag>() is not null,
            BattleTime = state.Get<BattleTime>().Time,
            PawnsUpgradesCount = state.Get<PawnsUpgradeCount>().UpgradeForEachWave,
            PawnsInstalled = World.Single<PlayerInstalledTowers>().CountByWaves,
            PawnsMerged = World.Single<PlayerMergedTowers>().CountByWaves,
            MobPathProgress = Describe(() => BattleProfile.DescribeProgress(_units)),
            BoardProfile = Describe(() => BattleProfile.DescribeTowers(_towers)),
            EarlyBattleProfile = Describe(opening.ToString),
        };
    }

    /// <summary>
    /// The text of a statistic. If an error occurs, it is logged and the text is empty, since the result must not wait for statistics.
    /// </summary>
    private string Describe(Func<string> profile)
    {
        var text = "";
        errors.Guard("The battle's profile", () => text = profile());
        return text;
    }

    private TeamBattleResult CreateResult(Entity team, Entity state, bool won)
    {
        // The towers are counted up, but skillUses is overwritten, so it expects one hero skill
        // for each side and stays 0 without one.
        var (towers, skillUses) = (0, 0);
        foreach (var tower in _towers)
            if (tower.InSameTeam(team)) towers++;
        foreach (var skill in _skills)
            if (skill.InSameTeam(team)) skillUses = skill.Get<HeroSkill>().UseCount;
        // In co-op a victory in wave 10 gives 10 completed waves, a defeat 9. With the Cosplayer
        // in the deck, damage under ids outside it is added to his: 60 of his own and 40 under
        // such an id give 100. Without him, the side's own dictionary is passed on, not a copy.
        return new()
        {
            Team = team.Get<Team>(),
            TowersDeck = team.Get<TowersDeck>(),
            Talents = [.. team.Get<TowerTypesEntities>().Towers.Select(static type => type.Get<TalentConfigsLinks>().Configs)],
            CheatDamage = team.Get<CheatMultiplyDamage>().BaseMultiply,
            Result = won ? EBattleResultType.WON : EBattleResultType.LOSE,
            UseHeroSkillCount = skillUses,
            LastHearts = team.Get<PlayerHealthValue>().Value,
            WavesCount = state.Get<CommonWavesData>().WaveNumber,
            WavesCompleted = state.Has<COOPWavesData>() ? state.Get<CommonWavesData>().WaveNumber - (won ? 0 : 1) : 0,
            TowerDamages = CountForImitator(team.Get<TowerDamageStatistics>().DamagesByTowerId, team.Get<TowersDeck>().TowersIDs),
            CountTowersOnField = towers,
        };
    }

    /// <summary>Counts damage that was done in the shape of a tower outside the deck for the Cosplayer, who had imitated that tower.</summary>
    private static Dictionary<int, double> CountForImitator(Dictionary<int, double> damages, int[] deck) =>
        !deck.Contains(TowerIds.Cosplayer) ? damages : damages.GroupBy(
            tower => deck.Contains(tower.Key) ? tower.Key : TowerIds.Cosplayer, static tower => tower.Value)
            .ToDictionary(static tower => tower.Key, Enumerable.Sum);
}
