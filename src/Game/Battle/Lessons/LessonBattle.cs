using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Config.Waves;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Lessons;

/// <summary>All that the tutorial can read and change in the battle of a lesson.</summary>
public sealed class LessonBattle(ScopeWorld battle)
{
    private bool _stands;

    /// <summary>Whether both sides are set up.</summary>
    public bool HasBegun => World.First<Player>()?.Has<TeamTowerPlaces>() == true && World.First<GameState>() is not null;

    /// <summary>The player's mana.</summary>
    public float Mana
    {
        get => User.Get<Mana>().Value;
        set => User.Get<Mana>().Value = value;
    }

    /// <summary>Whether the player is dragging a tower.</summary>
    public bool IsDragging => World.First<IsDragged>() is not null;

    /// <summary>How many towers the player has bought.</summary>
    public int Bought => User.Get<Team>().BoughtTowers;

    /// <summary>How many merges the player has done.</summary>
    public int Merged => User.Get<PlayerMergedTowers>().CountByWaves.Sum();

    /// <summary>How many hearts the player has left.</summary>
    public int Hearts => User.Get<PlayerHealthValue>().Value;

    /// <summary>The seconds since the present wave began.</summary>
    public float WaveTime => State.Get<CommonWavesData>().TimeSinceStartWave;

    /// <summary>Whether the player has won. Null as long as the battle isn't decided.</summary>
    public bool? PlayerWon => State.Has<EndBattleState>() ? State.Get<EndBattleState>().PlayerWon : null;

    /// <summary>Whether some time has passed since the battle was decided, so that the tutorial can go on.</summary>
    public bool HasCalmedDown => State.Has<EndBattleState>() && State.Get<EndBattleState>().TimeFromEndBattle > 1.7f;

    private World World => battle.World;

    private Entity User => World.First<Player>()!;

    private Entity State => World.First<GameState>()!;

    public bool HasTower(BoardCell place) => User.Get<TeamTowerPlaces>().GetPlace(place)!.Has<BusyPlace>();

    public int GetUpgrade(int towerId) => User.GetTowerUpgrade(towerId);

    /// <summary>Keeps the battle from ending once it is decided, until <see cref="End"/> is called.</summary>
    public void HoldEnd() => State.Set<WaitGameEndCheck>();

    /// <summary>Lets the battle end. If it isn't decided yet, the player wins.</summary>
    public void End()
    {
        Win();
        State.Remove<WaitGameEndCheck>();
    }

    /// <summary>Makes the player win, unless the battle is decided already.</summary>
    public void Win()
    {
        if (!State.Has<EndBattleState>())
            State.Set(new EndBattleState { PlayerWon = true, PlayerTeam = User, OpponentTeam = User.GetTeam(opposite: true) });
    }

    /// <summary>
    /// Pauses the wave and removes all enemies, while the tutorial explains something. The player can still do what he is allowed to.
    /// </summary>
    public void Stop()
    {
        if (_stands || PlayerWon is not null) return;
        _stands = true;
        DriveAway();
        State.Set(new PauseEnableRequest { Movable = true });
    }

    /// <summary>Ends the pause of <see cref="Stop"/>.</summary>
    public void GoOn()
    {
        if (!_stands) return;
        _stands = false;
        State.Set<PauseDisableRequest>();
    }

    /// <summary>Starts the next wave.</summary>
    /// <param name="sides">The enemies on each side's road, the player's first.</param>
    public void StartWave(IReadOnlyList<WaveConfig> sides)
    {
        ref var waves = ref State.Get<PVPWavesData>();
        waves.WaveConfigs = [.. sides];
        State.Set(new CommonWavesData
        {
            WaveNumber = State.Get<CommonWavesData>().WaveNumber + 1, LastMobSpawnTime = waves.LastUnitTime, LastMobSpawnTimeForBossPhase = waves.LastUnitTime,
        });
        World.RaiseEvent(new NextWaveEvent());
    }

    /// <summary>Starts a wave in which only the first boss comes.</summary>
    /// <param name="sides">The wave on each side's road, the player's first.</param>
    public void StartBosses(IReadOnlyList<WaveConfig> sides)
    {
        StartWave(sides);
        State.Get<CommonWavesData>().TimeSinceStartWave = State.Get<PVPWavesData>().LastUnitTime;
        State.Set<FightBossPhase>();
        State.Set(new ComingBoss { PickedBosses = [sides[0].AvailableBosses[0]] });
        World.CreateEntity().Set(new PlayMusicRequest { Music = ESound.Boss_Music, Group = ESoundGroup.MUSIC_BOSS });
    }

    /// <summary>Sets whether the mana that an enemy pays appears above it when it is killed.</summary>
    public void ShowRewards(bool areShown)
    {
        if (areShown) User.Set<ShowManaRewardOnUnits>();
        else User.Remove<ShowManaRewardOnUnits>();
    }

    /// <summary>Removes all enemies in a puff of smoke, together with the shots in the air.</summary>
    public void DriveAway()
    {
        foreach (var shot in World.Filter.With<Projectile>().Without<ClearEntity>().Build()) shot.Set<ClearEntity>();
        foreach (var unit in World.Filter.With<Unit>().With<TransformComponent>().Without<ClearEntity>().Build())
        {
            World.CreateVfx(VfxIds.UnitDie, unit.Get<TransformComponent>().Position);
            unit.Set<ClearEntity>();
        }
    }

    /// <summary>Sets the rival's mana, and by that how many towers his bot can buy.</summary>
    public void SetRivalMana(int mana) => User.GetTeam(opposite: true).Get<Mana>().Value = mana;

    /// <summary>Places a tower of this type on the rival's board. He pays its price.</summary>
    public void BuyForRival(int towerId)
    {
        var rival = User.GetTeam(opposite: true);
        if (rival.Get<TeamTowerPlaces>().GetEmptyPlace() is not { } place) return;
        var request = World.RaiseEvent(new InstallTowerOnPlaceRequest { TowerIsBought = true });
        request.Set(rival.Get<InTeam>());
        request.Set(new TowerTypeId { Id = towerId });
        request.Set(new TargetEntity { Target = place });
    }

    /// <summary>Lets the rival's bot play from now on.</summary>
    public void LetRivalPlay() => User.GetTeam(opposite: true).Remove<GiveUp>();
}
