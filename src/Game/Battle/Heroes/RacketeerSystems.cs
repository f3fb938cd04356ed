using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.End;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Heroes;

/// <summary>Gives a share of all mana that a robbed side gains to the other side. In co-op, the robbed side loses nothing by it.</summary>
public sealed class RacketeerStealManaAbilitySystem(IBuildContext context) : EntitySystem
{
    private readonly bool _isCoop = context.Storage.BattleMode == Data.EBattleMode.Coop;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<ManaAddRequest>().With<ManaReward>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var team = entity.GetTeam();
        ref var gain = ref entity.Get<ManaReward>();
        if (!team.Has<RacketeerStealManaEffect>() || gain.Value <= 0) return;
        var stolen = MathF.Truncate(gain.Value * team.Get<RacketeerStealManaEffect>().StealPercent);
        if (!_isCoop) gain.Value -= stolen;
        team.GetTeam(opposite: true).GainMana(stolen).Get<ManaReward>().IsRacketeer = true;
    }
}

/// <summary>Ends the theft of mana from a side when its time is up.</summary>
public sealed class RacketeerStealManaEffectFinishSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<RacketeerStealManaEffect>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!World.IsPaused() && (entity.Get<RacketeerStealManaEffect>().TimeLeft -= deltaTime) < 0) entity.Remove<RacketeerStealManaEffect>();
    }
}

/// <summary>Gives the price of a bought tower back now and then, but at most for every third one.</summary>
public sealed class RacketeerReturnManaSystem(IBuildContext context) : EntitySystem
{
    private const int LeastPurchases = 3;

    private readonly Random _random = context.Storage.Random;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<TowerBoughtEvent>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!entity.TryGetRacketeer(out var skill)) return;
        ref var spending = ref skill.Get<RacketeerSpending>();
        spending.EventsCountAfterReturned++;
        if (spending.EventsCountAfterReturned < LeastPurchases || _random.NextSingle() >= skill.GetHeroValue("RacketeerSummonManaChance")) return;

        spending.EventsCountAfterReturned = 0;
        var team = entity.GetTeam();
        team.GainMana(entity.Get<TowerBoughtEvent>().Price, team.Get<TeamPivots>().FieldCenter.Position).Set<SoundGetMutagenRequest>();
    }
}

/// <summary>
/// Throws another bag of the Racketeer whenever his side has spent a certain amount of mana. What was spent beyond it counts for the next bag.
/// </summary>
public sealed class RacketeerCreateProjectileOnManaSpendSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<SpendManaEvent>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!entity.TryGetRacketeer(out var skill) || (int)skill.GetHeroValue("RacketeerProjectileSpawn") is not (> 0 and var price)) return;
        ref var spending = ref skill.Get<RacketeerSpending>();
        spending.CurrentManaSpend += entity.Get<SpendManaEvent>().Count;
        if (spending.CurrentManaSpend < price) return;
        spending.CurrentManaSpend -= price;
        skill.Get<FirstHeroSkillAbilityEffect>().Node.Perform(skill);
    }
}

internal static class RacketeerExtensions
{
    /// <summary>Gets the hero's skill of the entity's side.</summary>
    /// <returns>Whether this hero is the Racketeer.</returns>
    public static bool TryGetRacketeer(this Entity entity, out Entity skill)
    {
        var team = entity.GetTeam();
        skill = team.Has<HeroSkillLink>() ? team.Get<HeroSkillLink>().HeroSkillEntity : team;
        return skill.Has<RacketeerSpending>();
    }

    /// <summary>The value of a hero's attribute at his present level; 0 if he hasn't learned it yet.</summary>
    public static float GetHeroValue(this Entity skill, string key) =>
        skill.Get<HeroSkill>().Config.CalculateAttributesForKey(key, skill.Get<HeroLevel>().Level);
}
