using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Factions;

/// <summary>Changes the towers of the faction whenever their strength was written anew.</summary>
public abstract class FactionStatRule<T>(GameConfig config) : FactionRule<T>(config) where T : struct, IComponent
{
    protected sealed override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Tower>().With<UpdateStatsEvent>().With<InTeam>().With<TowerTypeId>().With<AbilityList>().Without<ClearEntity>();

    protected sealed override void Update(Entity entity, float deltaTime)
    {
        if (!entity.Get<UpdateStatsEvent>().DidUpdate || !IsOfFaction(entity)) return;
        var cards = CountCards(entity);
        foreach (var ability in entity.Get<AbilityList>().AbilitiesEntities)
            if (ability.IsValid()) Change(ability, cards);
    }

    protected abstract void Change(Entity ability, int cards);
}

public sealed class AccurateEyeFactionModificationSystem(GameConfig config) : FactionStatRule<AccurateEyeFactionModification>(config)
{
    private const float ChancePerCard = 0.04f;

    protected override void Change(Entity ability, int cards)
    {
        if (ability.Has<CriticalDamage>()) ability.Get<CriticalDamage>().AccurateEyeFactionModification = cards * ChancePerCard;
    }
}

public sealed class AgileFighterFactionModificationSystem(GameConfig config) : FactionStatRule<AgileFighterFactionModification>(config)
{
    private const float SharePerCard = 0.1f;

    protected override void Change(Entity ability, int cards)
    {
        if (!ability.Has<AttackInterval>()) return;
        ref var interval = ref ability.Get<AttackInterval>();
        interval.Interval *= 1 - cards * SharePerCard;
        interval.BaseInterval *= 1 - cards * SharePerCard;
    }
}
