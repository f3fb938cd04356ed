using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Factions;

/// <summary>A rule that changes values of the faction's towers. It is applied again whenever the values of a tower were recalculated.</summary>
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

    /// <summary>Changes the values of one ability.</summary>
    /// <param name="cards">How many cards of the week's faction are in the deck of the tower's side.</param>
    protected abstract void Change(Entity ability, int cards);
}

/// <summary>Raises the chance of critical hits for each card of the faction.</summary>
public sealed class AccurateEyeFactionModificationSystem(GameConfig config) : FactionStatRule<AccurateEyeFactionModification>(config)
{
    private const float ChancePerCard = 0.04f;

    protected override void Change(Entity ability, int cards)
    {
        if (ability.Has<CriticalDamage>()) ability.Get<CriticalDamage>().AccurateEyeFactionModification = cards * ChancePerCard;
    }
}

/// <summary>Shortens the time between attacks for each card of the faction.</summary>
public sealed class AgileFighterFactionModificationSystem(GameConfig config) : FactionStatRule<AgileFighterFactionModification>(config)
{
    private const float SharePerCard = 0.1f;

    protected override void Change(Entity ability, int cards)
    {
        if (ability.Has<AttackInterval>()) ability.Get<AttackInterval>().AgileFighterFactionModification = cards * SharePerCard;
    }
}
