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

/// <summary>The level of a tower's card in the deck of a side. It is 1 if the deck lacks the card.</summary>
public sealed class TeamTowerLevelProvider : IIntValueProvider
{
    public required IIntValueProvider TowerIdProvider { get; init; }
    /// <summary>Whether the deck of the other side counts. If false, it is that of the entity's own side.</summary>
    public bool OppositeTeam { get; init; }

    public int GetValue(Entity entity) => entity is null ? 1 : entity.GetTeam(OppositeTeam).GetTowerLevelByID(TowerIdProvider.GetValue(entity));
}

/// <summary>The upgrade level of a kind of tower on a side, which is bought with mana during the battle.</summary>
public sealed class TeamTowerUpgradeLevelProvider : IIntValueProvider
{
    public required IIntValueProvider TowerIdProvider { get; init; }
    /// <summary>Whether the other side counts. If false, it is the entity's own.</summary>
    public bool OtherTeam { get; init; }

    public int GetValue(Entity entity) => entity is null ? 1 : entity.GetTeam(OtherTeam).GetTowerUpgrade(TowerIdProvider.GetValue(entity));
}

/// <summary>The upgrade level of a kind of tower on the entity's own side, which is bought with mana during the battle.</summary>
public sealed class TowerUpgradeLevelByIdProvider : IIntValueProvider
{
    public required IIntValueProvider TowerIdProvider { get; init; }

    public int GetValue(Entity entity) => entity is null ? 1 : entity.GetTeam().GetTowerUpgrade(TowerIdProvider.GetValue(entity));
}

/// <summary>The mana for the next upgrade of a kind of tower. The entity must be the one that stands for the kind.</summary>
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

/// <summary>How many hearts a unit costs if it reaches the end of the road.</summary>
public sealed class UnitDamageHpProvider : IIntValueProvider
{
    /// <summary>The kind of unit. If null, it is that of the current entity.</summary>
    public UnitConfig? UnitConfig { get; init; }

    public int GetValue(Entity entity) => (UnitConfig ?? entity.Get<UnitConfigLink>().Config).DamagePlayerHp;
}

/// <summary>The mana for killing a unit of the current wave.</summary>
public sealed class UnitMutagenRewardInitializeProvider : IIntValueProvider
{
    private ManaConfig _manaConfig = null!;
    private Filter _waves = null!;

    /// <summary>Whether the unit is a boss.</summary>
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

/// <summary>How many hearts the entity's side has left.</summary>
public sealed class HeartsProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity is null ? 0 : entity.GetTeam().Get<PlayerHealthValue>().Value;
}

/// <summary>How many hearts enemies have taken from the entity's side.</summary>
public sealed class LostHeartsProvider : IIntValueProvider
{
    public int GetValue(Entity entity) => entity is null ? 0 : entity.GetTeam().Get<PlayerHealthValue>().Taken;
}
