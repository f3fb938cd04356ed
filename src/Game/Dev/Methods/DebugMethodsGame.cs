using Corvane.Battle.Powerups;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Lessons;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Coop;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Ecs;
using Corvane.Engine.Frame;

namespace Corvane.Dev.Methods;

public enum EDevTeam
{
    Player = 0,
    Bot = 1,
    All = 2,
}

/// <summary>What developers do to the battle that is played. A battle that stands still keeps its units and towers.</summary>
public sealed class DebugMethodsGame(
    ScopeWorld battle, LessonBattle lesson, Clock clock, GameEventsController events, DeckStateData decks, DevSettings settings, ResourcesConfig resources)
{
    /// <summary>Both sides stand.</summary>
    public bool HasBegun => lesson.HasBegun;

    private World World => battle.World;

    private bool IsPaused => World.First<GameState>() is not { } state || state.Has<Pause>();

    public void KillAllMobs()
    {
        if (IsPaused) return;
        foreach (var unit in World.Filter.With<Unit>().With<HealthValue>().Without<ClearEntity>().Build()) unit.Get<HealthValue>().Value = -1;
        World.First<GameState>()!.Remove<FightBossPhase>();
    }

    /// <summary>A real win, with all that follows from it.</summary>
    public void Win()
    {
        KillAllMobs();
        if (HasBegun) lesson.Win();
    }

    /// <summary>Quests, tournaments and offers count a won battle, while this one goes on.</summary>
    public void FakeWin()
    {
        if (Team(EDevTeam.Player) is not { } player) return;
        var wave = World.First<CommonWavesData>() is { } state ? state.Get<CommonWavesData>().WaveNumber : 0;
        events.OnEndBattle.Raise(new(EBattleResultType.WON, EBattleMode.Pvp, decks.CurrentDeck.TowerIds, 0, wave, (int)player.Get<PlayerHealthValue>().Value));
    }

    public void Lose()
    {
        if (Team(EDevTeam.Player) is { } player) player.Get<PlayerHealthValue>().Value = 0;
    }

    /// <summary>The usual units of the wave are skipped. Whoever was chosen as the next boss comes already.</summary>
    public void RunBoss()
    {
        if (World.First<PVPWavesData>() is not { } state || IsPaused || !state.Get<PVPWavesData>().HasWave || WaveTime == TimeSpan.Zero) return;
        if (settings.BossId is { } boss) state.Set(new ComingBoss { PickedBosses = [resources.UnitsConfigs.FindByName(boss)] });
        settings.BossId = null;
        var wave = state.Get<PVPWavesData>();
        foreach (var side in World.Filter.With<PVPUnitSpawn>().With<InTeam>().Build())
            side.Get<PVPUnitSpawn>().UnitSpawnedByCurve = (int)wave.WaveConfigs[side.Get<InTeam>().Team.Id].CurveUnitSpawn.Last.Value;
        state.Get<CommonWavesData>().TimeSinceStartWave = wave.LastUnitTime + 1;
    }

    /// <summary>The first wave comes again, on an empty road.</summary>
    public void ResetWaves() => RunWave(1);

    /// <summary>Any wave, from 1, on an empty road.</summary>
    public void RunWave(int number)
    {
        if (EndWave(number - 1) is { } state) state.Get<PVPWavesData>().WaveConfigs = [];
    }

    /// <summary>A wave that stands in no table, on an empty road. The usual second one follows.</summary>
    public void RunWave(IReadOnlyList<WaveConfig> sides)
    {
        if (EndWave(0) is not { } state) return;
        lesson.StartWave(sides);
        state.Set(new ComingBoss { PickedBosses = [sides[0].AvailableBosses[0]] });
    }

    /// <summary>Only the boss of such a wave.</summary>
    public void RunBoss(IReadOnlyList<WaveConfig> sides)
    {
        if (EndWave(0) is not null) lesson.StartBosses(sides);
    }

    /// <summary>The other side has had enough.</summary>
    public void BotLeave()
    {
        if (Team(EDevTeam.Bot) is { } bot && !bot.Has<GiveUp>()) bot.Set<GiveUp>();
    }

    public bool HasCoopPowerup(PowerupKind kind) => FindPowerup(kind) is not null;

    /// <summary>Begins it, or ends the one that works already. Only co-op battles know them.</summary>
    public void SwitchCoopPowerup(PowerupKind kind)
    {
        if (FindPowerup(kind) is { } running) running.Set<ClearEntity>();
        else World.CreatePowerup(kind);
    }

    public void ClearAllCoopPowerups()
    {
        foreach (var powerup in World.Filter.With<Powerup>().Without<ClearEntity>().Build()) powerup.Set<ClearEntity>();
    }

    /// <summary>Since the wave began.</summary>
    public TimeSpan WaveTime => TimeSpan.FromSeconds(World.First<CommonWavesData>()?.Get<CommonWavesData>().TimeSinceStartWave ?? 0);

    /// <summary>What each tower of a side's deck has taken from its enemies so far.</summary>
    public IEnumerable<(int Tower, double Damage)> GetDamages(EDevTeam team) =>
        Teams(team).SelectMany(static side =>
            side.Get<TowersDeck>().TowersIDs.Select(tower => (tower, side.Get<TowerDamageStatistics>().DamagesByTowerId.GetValueOrDefault(tower))));

    /// <summary>By how much the side's damage is multiplied, so that the battle stays close.</summary>
    public float GetHandicap(EDevTeam team) => Team(team)?.Get<CheatMultiplyDamage>().CurrentMultiply ?? 1;

    public void ClearDamageStatistic()
    {
        foreach (var side in Teams(EDevTeam.All)) side.Get<TowerDamageStatistics>().DamagesByTowerId.Clear();
    }

    public void AddMana(int count, EDevTeam team)
    {
        foreach (var one in Teams(team)) one.Get<Mana>().Value = Math.Max(0, one.Get<Mana>().Value + count);
    }

    /// <summary>Puts the tower on every free place of a board, or on one of them, for nothing.</summary>
    public void FillBoard(TowerConfig tower, int tier, EDevTeam team, (int X, int Y)? cell = null)
    {
        if (IsPaused) return;
        foreach (var one in Teams(team))
            foreach (var place in one.Get<TeamTowerPlaces>().TowerPlaces)
            {
                if (place.TowerOnPlace() is not null || cell is var (x, y) && place != one.Get<TeamTowerPlaces>().TowerPlaces[x, y]) continue;
                var request = World.RaiseEvent(new InstallTowerOnPlaceRequest());
                request.Set(place.Get<InTeam>());
                request.Set(new TowerTypeId { Id = tower.Id });
                request.Set(new TowerTier { Tier = tier });
                request.Set(new TargetEntity { Target = place });
            }
    }

    /// <summary>What both sides get for their mana from now on, whatever their decks hold. −1 leaves it to the decks.</summary>
    public int TowerToBuy
    {
        get => World.First<GameState>() is { } state && state.Has<ExactTowerTypeToBuy>() ? state.Get<ExactTowerTypeToBuy>().Id : -1;
        set
        {
            if (World.First<GameState>() is not { } state) return;
            if (value < 0) state.Remove<ExactTowerTypeToBuy>();
            else state.Set(new ExactTowerTypeToBuy { Id = value });
        }
    }

    /// <summary>What stands on both boards.</summary>
    public IEnumerable<SavedTower> ReadBoards()
    {
        foreach (var team in new[] { EDevTeam.Player, EDevTeam.Bot })
        {
            for (var x = 0; x < GameConstants.TowerPlacesCols; x++)
                for (var y = 0; y < GameConstants.TowerPlacesRows; y++)
                    if (GetTower(team, (x, y)) is var (tower, tier)) yield return new(team, x, y, tower, tier);
        }
    }

    public void DestroyAllTowers()
    {
        foreach (var tower in World.Filter.With<Tower>().Build()) Destroy(tower);
    }

    /// <summary>What stands on a place goes; on a free one the tower is put up.</summary>
    public void SwitchPlace(TowerConfig tower, int tier, EDevTeam team, (int X, int Y) cell)
    {
        if (FindTower(team, cell) is { } standing) Destroy(standing);
        else FillBoard(tower, tier, team, cell);
    }

    /// <summary>The kind and the tier of what stands on a place.</summary>
    public (int Tower, int Tier)? GetTower(EDevTeam team, (int X, int Y) cell) =>
        FindTower(team, cell) is { } tower ? (tower.Get<TowerTypeId>().Id, tower.Get<TowerTier>().Tier) : null;

    public void ReadyHero()
    {
        if (IsPaused) return;
        foreach (var skill in World.Filter.With<HeroSkill>().Build()) skill.Get<HeroSkill>().LeftTime = 0;
        foreach (var skill in World.Filter.With<HeroSkillCooldown>().Build()) skill.Get<HeroSkillCooldown>().RemainingTime = -1;
    }

    public void ReadyTowers()
    {
        if (IsPaused) return;
        foreach (var skill in World.Filter.With<SkillCountDown>().Build()) skill.Get<SkillCountDown>().RemainingTime = 0;
    }

    public void ChangeTimeScale(float scale) => clock.TimeScale = Math.Clamp(scale, 0, 10);

    /// <returns>Nothing where no rival's waves come, or while the battle stands still.</returns>
    private Entity? EndWave(int number)
    {
        if (World.First<PVPWavesData>() is not { } state || IsPaused) return null;
        lesson.DriveAway();
        state.Remove<FightBossPhase>();
        state.Remove<PreFightBossPhase>();
        state.Remove<RandomizeBoss>();
        state.Remove<RandomizeBossCompleted>();
        state.Get<CommonWavesData>() = new() { WaveNumber = number };
        return state;
    }

    private Entity? Team(EDevTeam team) => Teams(team).FirstOrDefault();

    private Entity? FindPowerup(PowerupKind kind)
    {
        foreach (var powerup in World.Filter.With<Powerup>().Without<ClearEntity>().Build())
            if (powerup.Get<Powerup>().Kind == kind) return powerup;
        return null;
    }

    private Entity? FindTower(EDevTeam team, (int X, int Y) cell) => Team(team)?.Get<TeamTowerPlaces>().TowerPlaces[cell.X, cell.Y].TowerOnPlace();

    private void Destroy(Entity tower)
    {
        if (!IsPaused) World.RaiseEvent(new RemoveTowerEvent()).Set(new TargetEntity { Target = tower });
    }

    private IEnumerable<Entity> Teams(EDevTeam team)
    {
        if (World.First<Player>() is not { } player) yield break;
        if (team != EDevTeam.Bot) yield return player;
        if (team != EDevTeam.Player) yield return player.GetTeam(opposite: true);
    }
}
