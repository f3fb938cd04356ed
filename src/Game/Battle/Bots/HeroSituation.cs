using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Bots;

/// <summary>What a bot looks at before it calls its hero.</summary>
internal sealed class HeroSituation
{
    private Entity _skill = null!;

    public int Level => _skill.Get<HeroLevel>().Level;

    public float ReloadTime => _skill.Get<HeroSkill>().FullReloadTime;

    public int Wave { get; private set; }

    /// <summary>Less than 0 when it has begun.</summary>
    public float TimeBeforeBoss { get; private set; }

    public bool IsCoop { get; private set; }

    /// <summary>The enemies that walk towards the bot, those on the shared part of a co-op road among them.</summary>
    public Road Own { get; private set; }

    /// <summary>All that do not walk towards the bot.</summary>
    public Road Rival { get; private set; }

    /// <summary>All that the bot does not face alone.</summary>
    public Road Others { get; private set; }

    /// <summary>The progress of the last enemy that only the bot faces; 1 if there is none.</summary>
    public float LastAlone { get; private set; }

    /// <summary>Since the other player's hero has begun to reload.</summary>
    public float? TimeSinceOtherHero =>
        _skill.GetTeam(opposite: true) is var other && other.Has<HeroSkillLink>() && other.Get<HeroSkillLink>().HeroSkillEntity is var skill && skill.IsValid()
            ? skill.Get<HeroSkill>().FullReloadTime - skill.Get<HeroSkill>().LeftTime
            : null;

    public void Look(Entity skill, in CommonWavesData waves, bool isCoop)
    {
        (_skill, IsCoop) = (skill, isCoop);
        (Wave, TimeBeforeBoss) = (waves.WaveNumber, waves.TimeBeforeBossPhase);
        (Own, Rival, Others, LastAlone) = (Road.Empty, Road.Empty, Road.Empty, 1);
        Count(skill.GetTeam(), isOwn: true);
        Count(skill.GetTeam(opposite: true), isOwn: false);
    }

    /// <param name="phase">Of the box on the place; 0 for none.</param>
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
            if (isOwn || isShared) Own = Own.With(unit);
            else Rival = Rival.With(unit);
            if (!isOwn || isShared) Others = Others.With(unit);
            else if (!unit.Has<Boss>()) LastAlone = Math.Min(LastAlone, unit.Get<NormalizedPassedDistance>().NormalizedValue);
        }
    }

    /// <summary>The units on one side. Progress is a share of the road.</summary>
    /// <param name="Boss">The progress of the first boss; none is below 0.</param>
    /// <param name="First">The progress of the first other unit.</param>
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
