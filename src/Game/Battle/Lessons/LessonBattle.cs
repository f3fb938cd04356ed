using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Config.Waves;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Lessons;

/// <summary>What a teacher sees of a lesson's battle, and what he can do to it. He knows nothing of its world.</summary>
public sealed class LessonBattle(ScopeWorld battle)
{
    private bool _stands;

    /// <summary>Both sides stand.</summary>
    public bool HasBegun => World.First<Player>()?.Has<TeamTowerPlaces>() == true && World.First<GameState>() is not null;

    public float Mana
    {
        get => User.Get<Mana>().Value;
        set => User.Get<Mana>().Value = value;
    }

    /// <summary>The player has a tower in his hand.</summary>
    public bool IsDragging => World.First<IsDragged>() is not null;

    public int Bought => User.Get<Team>().BoughtTowers;

    public int Merged => User.Get<PlayerMergedTowers>().CountByWaves.Sum();

    public int Hearts => User.Get<PlayerHealthValue>().Value;

    /// <summary>Seconds since the present wave began.</summary>
    public float WaveTime => State.Get<CommonWavesData>().TimeSinceStartWave;

    /// <summary>Null as long as both sides have hearts.</summary>
    public bool? PlayerWon => State.Has<EndBattleState>() ? State.Get<EndBattleState>().PlayerWon : null;

    /// <summary>The last second of a battle is over.</summary>
    public bool HasCalmedDown => State.Has<EndBattleState>() && State.Get<EndBattleState>().TimeFromEndBattle > 1.7f;

    private World World => battle.World;

    private Entity User => World.First<Player>()!;

    private Entity State => World.First<GameState>()!;

    public bool HasTower(BoardCell place) => User.Get<TeamTowerPlaces>().GetPlace(place)!.Has<BusyPlace>();

    public int GetUpgrade(int towerId) => User.GetTowerUpgrade(towerId);

    /// <summary>The result is not handed over before the teacher says so.</summary>
    public void HoldEnd() => State.Set<WaitGameEndCheck>();

    /// <summary>The result is handed over. Whoever has not won yet does.</summary>
    public void End()
    {
        Win();
        State.Remove<WaitGameEndCheck>();
    }

    public void Win()
    {
        if (!State.Has<EndBattleState>())
            State.Set(new EndBattleState { PlayerWon = true, PlayerTeam = User, OpponentTeam = User.GetTeam(opposite: true) });
    }

    /// <summary>No wave goes on, and no enemy stays: towers would shoot at him through all that is said. The player can still do what he may.</summary>
    public void Stop()
    {
        if (_stands || PlayerWon is not null) return;
        _stands = true;
        DriveAway();
        State.Set(new PauseEnableRequest { Movable = true });
    }

    public void GoOn()
    {
        if (!_stands) return;
        _stands = false;
        State.Set<PauseDisableRequest>();
    }

    public void StartWave(IReadOnlyList<WaveConfig> sides)
    {
        ref var waves = ref State.Get<PVPWavesData>();
        waves.WaveConfigs = [.. sides];
        State.Set(new CommonWavesData
        {
            WaveNumber = State.Get<CommonWavesData>().WaveNumber + 1, LastMobSpawnTime = waves.LastUnitTime, LastMobSpawnTimeForBossPhase = waves.LastUnitTime,
        });
        World.RaiseEvent(new NextWaveEvent { WaveConfigs = waves.WaveConfigs });
    }

    /// <summary>A wave that consists of its first boss.</summary>
    public void StartBosses(IReadOnlyList<WaveConfig> sides)
    {
        StartWave(sides);
        State.Get<CommonWavesData>().TimeSinceStartWave = State.Get<PVPWavesData>().LastUnitTime;
        State.Set<FightBossPhase>();
        State.Set(new ComingBoss { PickedBosses = [sides[0].AvailableBosses[0]] });
        World.CreateEntity().Set(new PlayMusicRequest { Music = ESound.Boss_Music, Group = ESoundGroup.MUSIC_BOSS });
    }

    /// <summary>Over whoever is stopped stands what he pays.</summary>
    public void ShowRewards(bool areShown)
    {
        if (areShown) User.Set<ShowManaRewardOnUnits>();
        else User.Remove<ShowManaRewardOnUnits>();
    }

    /// <summary>All enemies on the roads go up in smoke, and what flies at them vanishes.</summary>
    public void DriveAway()
    {
        foreach (var shot in World.Filter.With<Projectile>().Without<ClearEntity>().Build()) shot.Set<ClearEntity>();
        foreach (var unit in World.Filter.With<Unit>().With<TransformComponent>().Without<ClearEntity>().Build())
        {
            World.CreateVfx(VfxIds.UnitDie, unit.Get<TransformComponent>().Position);
            unit.Set<ClearEntity>();
        }
    }

    /// <summary>The rival has just enough for these towers, and does nothing else.</summary>
    public void SetRivalMana(int mana) => User.GetTeam(opposite: true).Get<Mana>().Value = mana;

    /// <summary>The rival gets a tower of this kind, and pays for it like everybody.</summary>
    public void BuyForRival(int towerId)
    {
        var rival = User.GetTeam(opposite: true);
        if (rival.Get<TeamTowerPlaces>().GetEmptyPlace() is not { } place) return;
        var request = World.RaiseEvent(new InstallTowerOnPlaceRequest { TowerIsBought = true });
        request.Set(rival.Get<InTeam>());
        request.Set(new TowerTypeId { Id = towerId });
        request.Set(new TargetEntity { Target = place });
    }

    /// <summary>Whether the rival's bot plays.</summary>
    public void LetRivalPlay(bool plays)
    {
        var rival = User.GetTeam(opposite: true);
        if (plays) rival.Remove<GiveUp>();
        else rival.Set<GiveUp>();
    }
}
