using Corvane.Battle.Components;
using Corvane.Battle.Heroes;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine;

namespace Corvane.Battle.Bots;

/// <summary>Decides when a bot uses its hero's skill. Like a player, the bot then needs a moment to press the button.</summary>
public sealed class BaseHeroLogicSystem(Random random, DevSettings settings, BattleSetup setup, ILogger logger) : EntitySystem
{
    private readonly HeroSituation _situation = new();

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<HeroSkill>().With<InTeam>().Without<BotPerformDelay>().Without<IsHeroSkillForbidden>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (settings.TurnOffBots
            || !entity.GetTeam().Has<Bot>()
            || entity.GetTeam().HasStoppedPlaying()
            || entity.GetReloadTimeLeft() > 0
            || World.First<EndBattleState>() is not null) return;
        _situation.Look(entity, World.Single<CommonWavesData>(), setup.IsCoop);
        var hero = entity.Get<HeroSkill>().Config;
        if (!HeroRules.IsTime(hero.Id, _situation)) return;
        entity.Set(new BotPerformDelay { Value = hero.AbilityBotDelayTime.Draw(random) });
        if (settings.BotLogs) logger.Print($"Bot -> {(entity.GetTeam().Has<Player>() ? "P" : "B")} -> Hero {hero.Key}: {_situation}");
    }
}

/// <summary>
/// Uses the skill of a bot's hero when its <see cref="BotPerformDelay"/> is over. The delay stands still while no enemy is on the road, so
/// that the skill isn't wasted.
/// </summary>
public sealed class BotHeroSkillTimeDelaySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<HeroSkill>().With<BotPerformDelay>().Without<IsHeroSkillForbidden>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.GetTeam().HasStoppedPlaying())
        {
            entity.Remove<BotPerformDelay>();
            return;
        }
        if (!HasEnemies(entity)) return;
        ref var delay = ref entity.Get<BotPerformDelay>();
        if (delay.Value > 0)
        {
            delay.Value -= deltaTime;
            return;
        }
        entity.RequestSkill();
        entity.Remove<BotPerformDelay>();
    }

    /// <summary>Whether there is an enemy on the bot's road. The Racketeer also lives on those of the other side.</summary>
    private static bool HasEnemies(Entity skill) => skill.GetTeam().Get<MaxUnitPassedDistance>().Percent > 0
        || skill.Get<HeroSkill>().Config.Id == HeroIds.Racketeer && skill.GetTeam(opposite: true).Get<MaxUnitPassedDistance>().Percent > 0;
}

internal static class BotPresence
{
    /// <summary>Whether this side's bot has left, is about to leave, or doesn't look at the battle.</summary>
    public static bool HasStoppedPlaying(this Entity team) => team.Has<LeaveApproved>() || team.Has<GiveUp>() || team.Has<AfkFlag>();
}
