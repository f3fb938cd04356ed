using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Tests.Battle;

/// <summary>
/// Turns a battle into the largest one that can occur, to measure the speed of the game: both boards are full of towers of all tiers, with 150
/// enemies and 100 shots. No enemy dies or reaches the end of its road, so the battle never ends.
/// </summary>
public sealed class FullBattleSystem : EcsSystem
{
    private const int Units = 150, FramesBetweenUnits = 8;

    private static readonly string[] Kinds = ["walker", "sprinter", "rhino", "manaSnail", "brain", "shouter"];

    private Filter _teams = null!, _units = null!, _shots = null!, _weapons = null!;
    private int _frame;

    /// <summary>Whether all enemies have come. That takes a while.</summary>
    public bool IsFull { get; private set; }

    /// <summary>How many shots are kept in the air. If 0, no tower shoots.</summary>
    public int Shots { get; set; } = 100;

    public override void Awake()
    {
        _teams = World.Filter.With<Team>().With<PlayerHealthValue>().Build();
        _units = World.Filter.With<Unit>().With<HealthValue>().With<MoveSpeed>().Build();
        _shots = World.Filter.With<Projectile>().Build();
        _weapons = World.Filter.With<AttackTimer>().Build();
        foreach (var team in _teams) FillBoard(team);
    }

    public override void Update(float deltaTime)
    {
        World.Single<CommonWavesData>().TimeSinceStartWave = 0;
        foreach (var team in _teams)
        {
            // Without mana, a bot leaves its board as it is.
            team.Get<Mana>().Value = 0;
            team.Get<PlayerHealthValue>().Value = 3;
            if (_units.Count < Units && _frame % FramesBetweenUnits == 0) SendUnit(team, Kinds[_frame / FramesBetweenUnits % Kinds.Length]);
        }
        _frame++;
        IsFull |= _units.Count >= Units;
        foreach (var unit in _units)
        {
            unit.Get<HealthValue>() = new() { StartValue = 1e9f, Value = 1e9f };
            // The enemies walk until they are spread over the road, and then hardly move.
            unit.Get<MoveSpeed>().Speed = IsFull ? 0.01f : 1;
        }
        foreach (var weapon in _weapons)
            if (Shots == 0) weapon.Get<AttackTimer>().Timer = 1;
            else if (_shots.Count < Shots) weapon.Get<AttackTimer>().Timer = 0;
    }

    /// <summary>Fills the board of a side. There are no two equal towers, so that a bot can't merge any.</summary>
    private void FillBoard(Entity team)
    {
        var (places, deck) = (team.Get<TeamTowerPlaces>().TowerPlaces, team.Get<TowersDeck>().TowersIDs);
        for (var column = 0; column < GameConstants.TowerPlacesCols; column++)
            for (var row = 0; row < GameConstants.TowerPlacesRows; row++)
            {
                var request = World.RaiseEvent(new InstallTowerOnPlaceRequest());
                request.Set(team.Get<InTeam>());
                request.Set(new TowerTypeId { Id = deck[column] });
                request.Set(new TowerTier { Tier = 1 + (column + 2 * row) % GameConstants.MaxTierTower });
                request.Set(new TargetEntity { Target = places[column, row] });
            }
    }

    private void SendUnit(Entity team, string name)
    {
        var request = World.RaiseEvent(new SpawnUnitRequest { SpawnOnSameTeam = true });
        request.Set(new UnitConfigLink { Config = Content.Config.ResourcesConfig.UnitsConfigs.FindByName(name) });
        request.Set(team.Get<InTeam>());
    }
}
