using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Places;
using Corvane.Battle.Heroes;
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

    /// <summary>The enemies that walk towards the bot.</summary>
    public Road Own { get; private set; }

    public Road Rival { get; private set; }

    /// <summary>Since the rival's hero has begun to reload.</summary>
    public float TimeSinceRivalHero =>
        _skill.GetTeam(opposite: true) is var rival && rival.Has<HeroSkillLink>() && rival.Get<HeroSkillLink>().HeroSkillEntity is var skill && skill.IsValid()
            ? skill.Get<HeroSkill>().FullReloadTime - skill.GetReloadTimeLeft()
            : 0;

    public void Look(Entity skill, in CommonWavesData waves)
    {
        _skill = skill;
        (Wave, TimeBeforeBoss) = (waves.WaveNumber, waves.TimeBeforeBossPhase);
        (Own, Rival) = (Road.Of(skill.GetTeam()), Road.Of(skill.GetTeam(opposite: true)));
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

    /// <summary>The units on one side. Progress is a share of the road.</summary>
    /// <param name="Boss">The progress of the first boss; none is below 0.</param>
    /// <param name="First">The progress of the first other unit.</param>
    public readonly record struct Road(int Count, float Boss, float First, float Second, bool HasSummons)
    {
        public bool HasBoss => Boss >= 0;

        public static Road Of(Entity team)
        {
            var road = new Road(0, -1, -1, -1, false);
            foreach (var unit in team.Get<TeamUnits>().Units)
            {
                if (!unit.IsValid() || unit.Has<ClearEntity>() || !unit.Has<NormalizedPassedDistance>()) continue;
                var progress = unit.Get<NormalizedPassedDistance>().NormalizedValue;
                road = unit.Has<Boss>()
                    ? road with { Boss = Math.Max(road.Boss, progress) }
                    : new(
                        road.Count + 1, road.Boss, Math.Max(road.First, progress), Math.Max(road.Second, Math.Min(road.First, progress)),
                        road.HasSummons || unit.Has<SummonTag>());
            }
            return road;
        }
    }
}
