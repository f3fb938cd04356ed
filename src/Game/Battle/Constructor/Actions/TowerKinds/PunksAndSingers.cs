using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Sets the phase of a Punk: 1 without other Punks beside it, 3 with Punks on all four sides, otherwise 2.</summary>
public sealed class UpdatePunkPhaseANodeConfig : ActionNodeConfig
{
    /// <summary>How many Punks stand beside the tower.</summary>
    public required IIntValueProvider IntValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.SetTowerPhase(IntValueProvider.GetValue(entity) switch { 4 => 3, >= 1 => 2, _ => 1 });
}

/// <summary>
/// Raises a Punk's chance of critical hits for each Punk beside it that has Punks on all four sides. For other towers, the children are
/// skipped.
/// </summary>
public sealed class UpdatePunkBuffStateANodeConfig : ActionNodeConfig
{
    private const int Surrounded = 3;

    protected override Entity? Next(Entity entity)
    {
        if (!entity.IsValid() || !entity.Has<NcNeighbours>() || entity.MainAbility<Punk>() is not { } ability) return null;

        var count = 0;
        foreach (var neighbour in new Selection(entity.Get<NcNeighbours>().PlusNeighbours))
            if (IsSurrounded(neighbour) && neighbour.MainAbility<Punk>() is not null) count++;
        ability.ReplaceBuff<PunkCritChanceBuff>(count == 0 ? null : new() { Value = ability.Get<Punk>().AddCritChanceBuff * count });
        return entity;
    }

    /// <summary>Whether the tower is in the phase of a Punk with others on all four sides. A tower that is leaving the board doesn't count.</summary>
    private static bool IsSurrounded(Entity tower) =>
        tower.IsValid() && !tower.Has<ClearEntity>() && tower.Has<TowerPhase>() && tower.Get<TowerPhase>().Phase == Surrounded;
}

/// <summary>Base class of steps that set the phase of a Singer. Singers attack only beside the road, and not while their skill is active.</summary>
public abstract class SingerStateConfig : ActionNodeConfig
{
    private const int Singing = 1, InSkill = 2, Resting = 3;

    private EBattleMode _mode;
    private Filter _skills = null!;

    public required IFloatValueProvider SingerAoeRangeProvider { get; init; }

    /// <summary>Describes the entities that exist as long as a skill of Singers is active.</summary>
    protected abstract FilterBuilder MatchSkills(FilterBuilder filter);

    protected sealed override void OnBuild(IBuildContext context) =>
        (_mode, _skills) = (context.Storage.BattleMode, MatchSkills(context.Filter).Without<ClearEntity>().Build());

    protected sealed override void Act(Entity entity)
    {
        var ability = entity.MainAbility<Singer>()!;
        var phase = entity.GetCell().IsNearbyUnitPath(_mode) ? Singing : Resting;
        foreach (var skill in _skills)
            if (skill.InSameTeam(entity)) phase = InSkill;

        ability.Get<Singer>().CurrentAoeRadius = SingerAoeRangeProvider.GetValue(entity);
        if (phase != Singing) ability.Remove<AttackTimer>();
        else if (!ability.Has<AttackTimer>()) ability.Set(new AttackTimer { Timer = ability.Get<AttackInterval>().Interval });
        entity.SetTowerPhase(phase);
    }
}

public sealed class UpdateSingerTowerStateANodeConfig : SingerStateConfig
{
    protected override FilterBuilder MatchSkills(FilterBuilder filter) => filter.With<SingerSkillTag>().With<NcActiveSkillTimer>().With<InTeam>();
}

public sealed class InitializeSingerAbilityANodeConfig : SingerStateConfig
{
    protected override FilterBuilder MatchSkills(FilterBuilder filter) => filter.With<UsingSingerSkillInTeamFlag>().With<UsingSingerSkillFlagInitialized>();
}
