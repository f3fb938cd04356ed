using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Battle.Weapons;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A factor on the duration of stuns, by the laboratory bonus of the entity's side. It is 1 if there is no bonus.</summary>
public sealed class ModifiedStunDurationProvider : IFloatValueProvider
{
    public float GetValue(Entity entity) => PropsModificator.GetStunDurationModificator(entity);
}

/// <summary>How many seconds the hero's skill takes to recharge, including the laboratory bonus of the entity's side.</summary>
public sealed class HeroSkillCountDownTimeProvider : IFloatValueProvider
{
    public required HeroConfig HeroConfig { get; init; }

    public float GetValue(Entity entity) => PropsModificator.GetModifiedHeroSkillReloadTime(entity, HeroConfig.AbilityReloadTime);
}

/// <summary>A factor on the time that skills of towers take to recharge. It is below 1 if the side's Scientist has the talent for it.</summary>
public sealed class ScientistSkillTimeBuffProvider : IFloatValueProvider
{
    public float GetValue(Entity entity) =>
        entity.GetTeam().GetTowerType(TowerIds.Scientist) is { } kind && kind.Has<ScientistTalent_3_1_NewMethod>()
            ? 1 - kind.Get<ScientistTalent_3_1_NewMethod>().SkillTimeBuff
            : 1;
}

/// <summary>How many more seconds the skill of a kind of tower is active on the entity's side. It is 0 if it isn't active.</summary>
public sealed class ActiveSkillTimeProvider : IFloatValueProvider
{
    public required int TowerId { get; init; }

    public float GetValue(Entity entity) =>
        entity.GetTeam().GetTowerType(TowerId) is { } kind && kind.Has<NcActiveSkillTimer>() ? kind.Get<NcActiveSkillTimer>().Time : 0;
}

/// <summary>How far along its side's road the entity lies, in world units. It is 0 if it doesn't lie on the road.</summary>
public sealed class PassedDistanceByPositionProvider : IFloatValueProvider
{
    /// <summary>How far beside the road still counts as on it.</summary>
    public required float Tolerance { get; init; }

    public float GetValue(Entity entity) =>
        entity.GetTeam().Get<UnitPath>().GetDistanceByPoint(entity.Get<PositionComponent>().Position, Tolerance);
}

/// <summary>The radius in which a Singer's song works. It depends on the battle mode, and on whether the skill is active.</summary>
public sealed class SingerAoeRangeProvider : IFloatValueProvider
{
    private const int SkillPhase = 2;
    private bool _isCoop;

    /// <summary>The phase of the Singer. It is 2 while the skill is active.</summary>
    public required IIntValueProvider Phase { get; init; }
    public required IFloatValueProvider DefaultRangeProvider { get; init; }
    public required IFloatValueProvider CoopRangeProvider { get; init; }
    public required IFloatValueProvider ActiveSkillRangeProvider { get; init; }

    public void OnBuild(IBuildContext context) => _isCoop = context.Storage.BattleMode == EBattleMode.Coop;

    public float GetValue(Entity entity)
    {
        var range = Phase.GetValue(entity) == SkillPhase ? ActiveSkillRangeProvider : _isCoop ? CoopRangeProvider : DefaultRangeProvider;
        return range.GetValue(entity);
    }
}

/// <summary>The health of a usual unit that joins the current wave now.</summary>
public sealed class UnitHealthInitializeProvider : IFloatValueProvider
{
    private Filter _pvp = null!, _coop = null!;
    private bool _isTutorial;

    /// <summary>The side whose wave counts: 0 is the player's. In co-op it is the index of a group in the wave.</summary>
    public required IIntValueProvider TeamIdProvider { get; init; }

    public void OnBuild(IBuildContext context)
    {
        _isTutorial = context.Storage.Tutorial.IsGameTutorial;
        _pvp = context.Filter.With<GameState>().With<PVPWavesData>().With<CommonWavesData>().Build();
        _coop = context.Filter.With<GameState>().With<COOPWavesData>().With<CommonWavesData>().Build();
    }

    public float GetValue(Entity entity)
    {
        if (_pvp.First is { } pvp)
        {
            ref var waves = ref pvp.Get<PVPWavesData>();
            if (!waves.HasWave) return 0;
            // In the tutorial health doesn't grow with time, because new players need time to read.
            var time = _isTutorial ? 0 : pvp.Get<CommonWavesData>().TimeSinceStartWave;
            return waves.WaveConfigs[TeamIdProvider.GetValue(entity)].GetUnitHpAtTime(time);
        }
        return _coop.First?.Get<COOPWavesData>().WaveData.ElementAtOrDefault(TeamIdProvider.GetValue(entity))?.Group.HP ?? 0;
    }
}
