/*
 * Supplies floats that have to be searched for: some on an entity itself, among its buffs and
 * delayed trees, others in filters over further entities of the battle. The providers with filters
 * create them in OnBuild, so that has to run before GetValue; until then the filter fields are
 * null. GetValue walks the filter again on each call, so the result follows the current state of
 * the battle. A search without a match gives a neutral number instead of failing: 0 for amounts
 * and times, 1 for the factor.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Delays;
using Corvane.Battle.Effects;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Providers;

/// <summary>What the entity's first buff of a kind says; without one it is 0.</summary>
public class BuffValueProvider<T>(Func<T, float> read) : IFloatValueProvider where T : struct, IBuff
{
    /// <summary>
    /// A result of 0 is ambiguous: either there is no such buff, or the buff itself holds 0.
    /// </summary>
    public float GetValue(Entity entity) => entity.GetBuff<T>() is { } buff ? read(buff) : 0;
}

public sealed class UnitArmorBuffValueProvider() : BuffValueProvider<NcUnitArmorBuff>(buff => buff.ArmorValue);

public sealed class ShamanWindMissChanceProvider() : BuffValueProvider<NcShamanWindBuff>(buff => buff.MissChance);

public sealed class ShamanWindBuffTimeProvider : IFloatValueProvider
{
    public required IEntityProvider EntityProvider { get; init; }

    /// <summary>
    /// The current entity is only the input for EntityProvider; the buff is looked up on the entity
    /// that this returns.
    /// </summary>
    public float GetValue(Entity entity) => EntityProvider.GetEntity(entity).GetBuff<NcShamanWindBuff>()?.Timer ?? 0;
}

/// <summary>How long until the entity's first delayed tree of this kind is performed.</summary>
public sealed class RemainingTimeDelayEffectProvider<T> : IFloatValueProvider where T : class, IDelayEffectData
{
    public float GetValue(Entity entity) => entity.TryGetDelayEffect<T>(out var effect) ? effect.RemainingDelay : 0;
}

public sealed class RemainingStunTimeProvider : IFloatValueProvider
{
    /// <summary>
    /// Gives the same result as RemainingTimeDelayEffectProvider with StunDelayEffectData as its
    /// type.
    /// </summary>
    public float GetValue(Entity entity) => entity.TryGetDelayEffect<StunDelayEffectData>(out var effect) ? effect.RemainingDelay : 0;
}

/// <summary>How long the skill of this tower in the team stays active.</summary>
public sealed class ActiveSkillTimeProvider : IFloatValueProvider
{
    private Filter _skills = null!;

    public required int TowerId { get; init; }

    /// <summary>
    /// GetValue reads the timer and the type id without checking for them, so the filter must
    /// require both. Entities marked with ClearEntity don't count.
    /// </summary>
    public void OnBuild(IBuildContext context) => _skills = context.Filter
        .With<TowerSkillTag>().With<NcActiveSkillTimer>().With<InTeam>().With<TowerTypeId>().Without<ClearEntity>().Build();

    public float GetValue(Entity entity)
    {
        // The first match wins, so if a team had two active skills of this tower, the order of the
        // filter would decide.
        foreach (var skill in _skills)
            if (skill.Get<TowerTypeId>().Id == TowerId && skill.InSameTeam(entity)) return skill.Get<NcActiveSkillTimer>().Time;
        return 0;
    }
}

/// <summary>A factor on the time that tower skills take.</summary>
public sealed class ScientistSkillTimeBuffProvider : IFloatValueProvider
{
    private Filter _talents = null!;

    public void OnBuild(IBuildContext context) =>
        _talents = context.Filter.With<ScientistTalent_3_1_NewMethod>().With<InTeam>().Without<ClearEntity>().Build();

    public float GetValue(Entity entity)
    {
        // The buff is the share of time saved: 0.2 gives a factor of 0.8. Without the talent, the
        // factor 1 leaves a time as it is.
        foreach (var talent in _talents)
            if (talent.InSameTeam(entity)) return 1 - talent.Get<ScientistTalent_3_1_NewMethod>().SkillTimeBuff;
        return 1;
    }
}

/// <summary>How far along its team's path the entity lies.</summary>
public sealed class PassedDistanceByPositionProvider : IFloatValueProvider
{
    private Filter _paths = null!;

    public required float Tolerance { get; init; }

    public void OnBuild(IBuildContext context) => _paths = context.Filter.With<UnitPath>().With<InTeam>().Build();

    public float GetValue(Entity entity)
    {
        // Only the first matching path is measured; later ones aren't tried, whatever distance it
        // returns.
        foreach (var path in _paths)
            if (path.InSameTeam(entity, withoutCommon: true))
                return path.Get<UnitPath>().GetDistanceByPoint(entity.Get<PositionComponent>().Position, Tolerance);
        return 0;
    }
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
        // The skill is checked before the mode, so its range also replaces the co-op one. Only the
        // chosen provider is asked.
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
        // The two filters differ only in the wave component. GetValue tells the modes apart by
        // which filter has an entity, and tries PvP first.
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
            // The team id is used here without a range check, so it must have a wave config.
            return waves.WaveConfigs[TeamIdProvider.GetValue(entity)].GetUnitHpAtTime(time);
        }
        // An id outside the wave's groups gives 0 here: with three groups, id 3 finds nothing.
        return _coop.First?.Get<COOPWavesData>().WaveData.ElementAtOrDefault(TeamIdProvider.GetValue(entity))?.Group.HP ?? 0;
    }
}
