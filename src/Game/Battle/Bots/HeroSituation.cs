using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Bots;

/// <summary>What a bot knows about the battle when it decides whether to use its hero's skill.</summary>
internal sealed class HeroSituation
{
    private Entity _skill = null!;

    public int Level => _skill.Get<HeroLevel>().Level;

    /// <summary>The seconds that the skill takes to reload.</summary>
    public float ReloadTime => _skill.Get<HeroSkill>().FullReloadTime;

    public int Wave { get; private set; }

    /// <summary>The seconds until the boss phase of the wave. Below 0, it has begun.</summary>
    public float TimeBeforeBoss { get; private set; }

    public bool IsCoop { get; private set; }

    /// <summary>The units on the bot's road, including those on the shared part of a co-op road.</summary>
    public Road Own { get; private set; }

    /// <summary>The units that are only on the other side's road.</summary>
    public Road Rival { get; private set; }

    /// <summary>The units on the other side's road, including those on the shared part of a co-op road.</summary>
    public Road Others { get; private set; }

    /// <summary>How far the last unit has come that is only on the bot's road, as a share. 1 if there is none.</summary>
    public float LastAlone { get; private set; }

    /// <summary>The seconds since the other side's hero has used the skill. Null if that side has no hero.</summary>
    public float? TimeSinceOtherHero =>
        _skill.GetTeam(opposite: true) is var other && other.Has<HeroSkillLink>() && other.Get<HeroSkillLink>().HeroSkillEntity is var skill && skill.IsValid()
            ? skill.Get<HeroSkill>().FullReloadTime - skill.Get<HeroSkill>().LeftTime
            : null;

    /// <summary>Reads how the battle stands now.</summary>
    /// <param name="skill">The skill of the bot's hero.</param>
    public void Look(Entity skill, in CommonWavesData waves, bool isCoop)
    {
        (_skill, IsCoop) = (skill, isCoop);
        (Wave, TimeBeforeBoss) = (waves.WaveNumber, waves.TimeBeforeBossPhase);
        (Own, Rival, Others, LastAlone) = (Road.Empty, Road.Empty, Road.Empty, 1);
        Count(skill.GetTeam(), isOwn: true);
        Count(skill.GetTeam(opposite: true), isOwn: false);
    }

    /// <summary>Whether the bot's board has a place with a box of the Pilot in this phase.</summary>
    /// <param name="phase">1 for a closed box, 2 for an open one, 0 for a place without a box.</param>
    public bool HasPlaceWithBox(int phase)
    {
        foreach (var place in _skill.GetTeam().Get<TeamTowerPlaces>().TowerPlaces)
        {
            var box = place.GetTowerPlaceEffect(typeof(PilotSupportBoxTowerPlaceEffect)) as PilotSupportBoxTowerPlaceEffect;
            if ((box?.PhaseNumber ?? 0) == phase) return true;
        }
        return false;
    }

    public override string ToString() =>
        $"wave {Wave}, {TimeBeforeBoss:0} s before the boss, {TimeSinceOtherHero:0} s after the other hero, own {Own}, rival's {Rival}";

    private void Count(Entity team, bool isOwn)
    {
        foreach (var unit in team.Get<TeamUnits>().Units)
        {
            if (!unit.IsValid() || unit.Has<ClearEntity>() || !unit.Has<NormalizedPassedDistance>()) continue;
            var isShared = unit.Has<CommonUnit>();
            // A shared unit is in the lists of both teams.
            if (isShared && unit.GetTeam() != team) continue;
            if (isOwn || isShared) Own = Own.With(unit);
            else Rival = Rival.With(unit);
            if (!isOwn || isShared) Others = Others.With(unit);
            else if (!unit.Has<Boss>()) LastAlone = Math.Min(LastAlone, unit.Get<NormalizedPassedDistance>().NormalizedValue);
        }
    }

    /// <summary>The units on a road. How far they have come is a share of the road.</summary>
    /// <param name="Count">The number of units, without bosses.</param>
    /// <param name="Boss">How far the first boss has come. Below 0 if there is none.</param>
    /// <param name="First">How far the first of the other units has come. Below 0 if there is none.</param>
    /// <param name="Second">How far the second of the other units has come. Below 0 if there is none.</param>
    /// <param name="HasSummons">Whether a boss has called any of the units.</param>
    public readonly record struct Road(int Count, float Boss, float First, float Second, bool HasSummons)
    {
        public bool HasBoss => Boss >= 0;

        public static Road Empty { get; } = new(0, -1, -1, -1, false);

        public Road With(Entity unit)
        {
            var progress = unit.Get<NormalizedPassedDistance>().NormalizedValue;
            return unit.Has<Boss>()
                ? this with { Boss = Math.Max(Boss, progress) }
                : new(Count + 1, Boss, Math.Max(First, progress), Math.Max(Second, Math.Min(First, progress)), HasSummons || unit.Has<SummonTag>());
        }
    }
}
