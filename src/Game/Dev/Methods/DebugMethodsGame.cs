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

/// <summary>The side of the battle that a developer changes.</summary>
public enum EDevTeam
{
    Player = 0,
    Bot = 1,
    All = 2,
}

/// <summary>Changes the present battle, for the developer panel. While the battle is paused, its units and towers can't be changed.</summary>
public sealed class DebugMethodsGame(
    ScopeWorld battle, LessonBattle lesson, Clock clock, GameEventsController events, DeckStateData decks, DevSettings settings, ResourcesConfig resources)
{
    /// <summary>Whether the battle is set up, so that both sides can play.</summary>
    public bool HasBegun => lesson.HasBegun;

    private World World => battle.World;

    private bool IsPaused => World.First<GameState>() is not { } state || state.Has<Pause>();

    public void KillAllMobs()
    {
        if (IsPaused) return;
        foreach (var unit in World.Filter.With<Unit>().With<HealthValue>().Without<ClearEntity>().Build()) unit.Get<HealthValue>().Value = -1;
        World.First<GameState>()!.Remove<FightBossPhase>();
    }

    /// <summary>Wins the battle, with all that follows from that, such as rewards.</summary>
    public void Win()
    {
        KillAllMobs();
        if (HasBegun) lesson.Win();
    }

    /// <summary>Tells quests, tournaments and offers that the player has won a battle, while this one goes on.</summary>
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

    /// <summary>
    /// Skips the remaining usual units of the wave, so that the boss comes: the one that the developer has chosen, if there is one.
    /// </summary>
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

    /// <summary>Removes all units and starts the first wave again.</summary>
    public void ResetWaves() => RunWave(1);

    /// <summary>Removes all units and starts the wave with this number, from 1 on.</summary>
    public void RunWave(int number)
    {
        if (EndWave(number - 1) is { } state) state.Get<PVPWavesData>().WaveConfigs = [];
    }

    /// <summary>Removes all units and starts a wave of the developer's own. The usual second wave follows.</summary>
    public void RunWave(IReadOnlyList<WaveConfig> sides)
    {
        if (EndWave(0) is not { } state) return;
        lesson.StartWave(sides);
        state.Set(new ComingBoss { PickedBosses = [sides[0].AvailableBosses[0]] });
    }

    /// <summary>Removes all units and starts only the boss of a wave of the developer's own.</summary>
    public void RunBoss(IReadOnlyList<WaveConfig> sides)
    {
        if (EndWave(0) is not null) lesson.StartBosses(sides);
    }

    /// <summary>Makes the bot give up.</summary>
    public void BotLeave()
    {
        if (Team(EDevTeam.Bot) is { } bot && !bot.Has<GiveUp>()) bot.Set<GiveUp>();
    }

    public bool HasCoopPowerup(PowerupKind kind) => FindPowerup(kind) is not null;

    /// <summary>Starts a co-op surprise, or ends it if it is active. Only for co-op battles.</summary>
    public void SwitchCoopPowerup(PowerupKind kind)
    {
        if (FindPowerup(kind) is { } running) running.Set<ClearEntity>();
        else World.CreatePowerup(kind);
    }

    public void ClearAllCoopPowerups()
    {
        foreach (var powerup in World.Filter.With<Powerup>().Without<ClearEntity>().Build()) powerup.Set<ClearEntity>();
    }

    /// <summary>The time since the wave began.</summary>
    public TimeSpan WaveTime => TimeSpan.FromSeconds(World.First<CommonWavesData>()?.Get<CommonWavesData>().TimeSinceStartWave ?? 0);

    /// <summary>How much damage each tower of a side's deck has done so far.</summary>
    public IEnumerable<(int Tower, double Damage)> GetDamages(EDevTeam team) =>
        Teams(team).SelectMany(static side =>
            side.Get<TowersDeck>().TowersIDs.Select(tower => (tower, side.Get<TowerDamageStatistics>().DamagesByTowerId.GetValueOrDefault(tower))));

    /// <summary>The factor by which a side's damage is multiplied, so that the battle stays close.</summary>
    public float GetHandicap(EDevTeam team) => Team(team)?.Get<CheatMultiplyDamage>().CurrentMultiply ?? 1;

    public void ClearDamageStatistic()
    {
        foreach (var side in Teams(EDevTeam.All)) side.Get<TowerDamageStatistics>().DamagesByTowerId.Clear();
    }

    public void AddMana(int count, EDevTeam team)
    {
        foreach (var one in Teams(team)) one.Get<Mana>().Value = Math.Max(0, one.Get<Mana>().Value + count);
    }

    /// <summary>Puts up a tower on every free place of a board, or only on <paramref name="cell"/> if it is given. It costs no mana.</summary>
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

    /// <summary>The id of the tower that both sides get whenever they buy one, whatever their decks hold. −1 for the towers of their decks.</summary>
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

    /// <summary>The towers on both boards.</summary>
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

    /// <summary>Removes the tower on a place, or puts one up there if the place is free.</summary>
    public void SwitchPlace(TowerConfig tower, int tier, EDevTeam team, (int X, int Y) cell)
    {
        if (FindTower(team, cell) is { } standing) Destroy(standing);
        else FillBoard(tower, tier, team, cell);
    }

    /// <summary>The id and the tier of the tower on a place. Null if the place is free.</summary>
    public (int Tower, int Tier)? GetTower(EDevTeam team, (int X, int Y) cell) =>
        FindTower(team, cell) is { } tower ? (tower.Get<TowerTypeId>().Id, tower.Get<TowerTier>().Tier) : null;

    /// <summary>Makes the skills of all heroes ready.</summary>
    public void ReadyHero()
    {
        if (IsPaused) return;
        foreach (var skill in World.Filter.With<HeroSkill>().Build()) skill.Get<HeroSkill>().LeftTime = 0;
        foreach (var skill in World.Filter.With<HeroSkillCooldown>().Build()) skill.Get<HeroSkillCooldown>().RemainingTime = -1;
    }

    /// <summary>Makes the skills of all towers ready.</summary>
    public void ReadyTowers()
    {
        if (IsPaused) return;
        foreach (var skill in World.Filter.With<SkillCountDown>().Build()) skill.Get<SkillCountDown>().RemainingTime = 0;
    }

    public void ChangeTimeScale(float scale) => clock.TimeScale = Math.Clamp(scale, 0, 10);

    /// <summary>Removes all units and ends the wave, so that the one after <paramref name="number"/> comes next.</summary>
    /// <returns>The entity with the state of the waves. Null if the battle is paused, or has no rival's waves.</returns>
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
