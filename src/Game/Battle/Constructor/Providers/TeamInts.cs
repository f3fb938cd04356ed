using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class CostNextTowerValueProvider : IIntValueProvider
{
    public IEntityProvider? ToInTeamEntityProvider { get; init; }

    public int GetValue(Entity entity) => entity is null ? 0 : ToInTeamEntityProvider.GetValidEntity(entity).CostNextTower();
}

/// <summary>The level of a card in the deck of the entity's team, or of the other one.</summary>
public sealed class TeamTowerLevelProvider : IIntValueProvider
{
    public required IIntValueProvider TowerIdProvider { get; init; }
    public bool OppositeTeam { get; init; }

    public int GetValue(Entity entity) => entity is null ? 1 : entity.GetTeam(OppositeTeam).GetTowerLevelByID(TowerIdProvider.GetValue(entity));
}

/// <summary>The mana upgrades of a kind of tower in the entity's team, or in the other one.</summary>
public sealed class TeamTowerUpgradeLevelProvider : IIntValueProvider
{
    public required IIntValueProvider TowerIdProvider { get; init; }
    public bool OtherTeam { get; init; }

    public int GetValue(Entity entity) => entity is null ? 1 : entity.GetTeam(OtherTeam).GetTowerUpgrade(TowerIdProvider.GetValue(entity));
}

public sealed class TowerUpgradeLevelByIdProvider : IIntValueProvider
{
    public required IIntValueProvider TowerIdProvider { get; init; }

    public int GetValue(Entity entity) => entity is null ? 1 : entity.GetTeam().GetTowerUpgrade(TowerIdProvider.GetValue(entity));
}

/// <summary>What the next mana upgrade costs, asked of the team's entity for the kind of tower.</summary>
public sealed class TowerPriceProvider : IIntValueProvider
{
    private TowersConfig _towersConfig = null!;

    public void OnBuild(IBuildContext context) => _towersConfig = context.Storage.GameConfig.TowersConfig;

    public int GetValue(Entity entity)
    {
        var level = entity.Get<UpgradeLevel>().Level;
        return level is >= 1 and <= GameConstants.MaxTowerUpgradeLevel ? _towersConfig.CostTowerUpgrade[level - 1] : 0;
    }
}

/// <summary>The hearts that a unit costs when it gets through.</summary>
public sealed class UnitDamageHpProvider : IIntValueProvider
{
    /// <summary>Otherwise the entity is asked for its own kind.</summary>
    public UnitConfig? UnitConfig { get; init; }

    public int GetValue(Entity entity) => (UnitConfig ?? entity.Get<UnitConfigLink>().Config).DamagePlayerHp;
}

/// <summary>The mana for a kill in the running wave.</summary>
public sealed class UnitMutagenRewardInitializeProvider : IIntValueProvider
{
    private ManaConfig _manaConfig = null!;
    private Filter _waves = null!;

    public bool InitializeAsBoss { get; init; }

    public void OnBuild(IBuildContext context)
    {
        _manaConfig = context.Storage.GameConfig.ResourcesConfig.ManaConfig;
        _waves = context.Filter.With<CommonWavesData>().Build();
    }

    public int GetValue(Entity entity)
    {
        if (_waves.First is not { } waves) return 0;
        var wave = waves.Get<CommonWavesData>().WaveNumber;
        return InitializeAsBoss ? _manaConfig.GetBossReward(wave) : _manaConfig.GetUnitReward(wave);
    }
}

/// <summary>The hearts that the entity's team has left.</summary>
public sealed class HeartsProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity is null ? 0 : entity.GetTeam().Get<PlayerHealthValue>().Value;
}

/// <summary>The hearts that enemies have taken from the entity's team.</summary>
public sealed class LostHeartsProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity is null ? 0 : entity.GetTeam().Get<PlayerHealthValue>().Taken;
}
