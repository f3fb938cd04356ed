using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Battle.Weapons;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>What the team's bonus makes of a stun: a factor on its time.</summary>
public sealed class ModifiedStunDurationProvider : IFloatValueProvider
{
    public float GetValue(Entity entity) => PropsModificator.GetStunDurationModificator(entity);
}

public sealed class HeroSkillCountDownTimeProvider : IFloatValueProvider
{
    public required HeroConfig HeroConfig { get; init; }

    public float GetValue(Entity entity) => PropsModificator.GetModifiedHeroSkillReloadTime(entity, HeroConfig.AbilityReloadTime);
}

/// <summary>A factor on the time that tower skills take to recharge.</summary>
public sealed class ScientistSkillTimeBuffProvider : IFloatValueProvider
{
    public float GetValue(Entity entity) =>
        entity.GetTeam().GetTowerType(TowerIds.Scientist) is { } kind && kind.Has<ScientistTalent_3_1_NewMethod>()
            ? 1 - kind.Get<ScientistTalent_3_1_NewMethod>().SkillTimeBuff
            : 1;
}

/// <summary>How long the team's skill of this kind of tower stays active.</summary>
public sealed class ActiveSkillTimeProvider : IFloatValueProvider
{
    public required int TowerId { get; init; }

    public float GetValue(Entity entity) =>
        entity.GetTeam().GetTowerType(TowerId) is { } kind && kind.Has<NcActiveSkillTimer>() ? kind.Get<NcActiveSkillTimer>().Time : 0;
}

/// <summary>How far along its team's road the entity lies.</summary>
public sealed class PassedDistanceByPositionProvider : IFloatValueProvider
{
    public required float Tolerance { get; init; }

    public float GetValue(Entity entity) =>
        entity.GetTeam().Get<UnitPath>().GetDistanceByPoint(entity.Get<PositionComponent>().Position, Tolerance);
}

/// <summary>How far the Singer is heard: by the mode, and further during the skill.</summary>
public sealed class SingerAoeRangeProvider : IFloatValueProvider
{
    private const int SkillPhase = 2;
    private bool _isCoop;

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

/// <summary>The health of a unit that comes into the running wave now.</summary>
public sealed class UnitHealthInitializeProvider : IFloatValueProvider
{
    private Filter _pvp = null!, _coop = null!;
    private bool _isTutorial;

    /// <summary>The side whose wave counts.</summary>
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
            // Health doesn't grow while a newcomer reads.
            var time = _isTutorial ? 0 : pvp.Get<CommonWavesData>().TimeSinceStartWave;
            return waves.WaveConfigs[TeamIdProvider.GetValue(entity)].GetUnitHpAtTime(time);
        }
        return _coop.First?.Get<COOPWavesData>().WaveData.ElementAtOrDefault(TeamIdProvider.GetValue(entity))?.Group.HP ?? 0;
    }
}
