/*
 * Each rule is paired with a way to measure it and two expected results, and one theory runs
 * through all the pairs. For a rule, the theory plays two new battles in which the week favours
 * the Western faction: with the Union deck the usual result must come out, with the Western deck
 * the changed one. The rival has the Union deck in both, so his side can serve as the yardstick
 * when a rule is measured as a ratio.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Data;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

/// <summary>Tests each rule that a week can change for one faction, with a deck of that faction and with another one.</summary>
public sealed class FactionTests
{
    /// <summary>
    /// The helpers place towers by their position in these lists: the first id in most
    /// measurements, the first four in Tiers.
    /// </summary>
    private static readonly int[] Western = [1, 7, 8, 17, 25], Union = [3, 10, 11, 21, 24];

    /// <summary>How each rule is measured in a battle, and the result without and with its change.</summary>
    private static readonly Dictionary<EFactionModificatorType, (Func<HeadlessBattle, float> Measure, float Usual, float Favoured)> Rules = new()
    {
        [EFactionModificatorType.Mutation] = (static battle =>
        {
            // Two equal towers of tier 1 are needed, since dropping one on the other has to merge
            // them.
            var id = battle.User.Get<TowersDeck>().TowersIDs[0];
            var (dragged, target) = (battle.Place(id, 0, 0), battle.Place(id, 1, 0));
            var place = target.Get<TransformComponent>().Position;
            return Gain(battle, () => battle.DragTower(dragged, new(place.X, place.Y)));
        }, 0, 50),
        [EFactionModificatorType.AccurateEye] = (static battle => Ability<CriticalDamage>(battle).AccurateEyeFactionModification, 0, 0.2f),
        [EFactionModificatorType.AgileFighter] = (
            static battle => Ability<AttackInterval>(battle).Interval / Ability<AttackInterval>(battle, battle.Opponent).Interval, 1, 0.5f),
        [EFactionModificatorType.Commissions] = (static battle => Gain(battle, () =>
        {
            // The request is completed before Gain plays the next frames, so the battle meets it
            // with its amount, side and position.
            var reward = battle.World.RaiseEvent(new ManaReward { Value = 10 });
            reward.Set<ManaAddRequest>();
            reward.Set(battle.User.Get<InTeam>());
            reward.Set(new PositionComponent());
        }), 10, 17),
        [EFactionModificatorType.BusinessTrips] = (static battle => Gain(battle, () => battle.Buy()), -10, 30),
        [EFactionModificatorType.DirtyTrick] = (
            static battle => battle.Send("rhino", battle.Opponent).Get<MoveSpeed>().Speed / battle.Send("rhino").Get<MoveSpeed>().Speed, 1, 1.4f),
        [EFactionModificatorType.Promotion] = (static battle => Tiers(battle, () => battle.Step(61)), 4, 5),
        [EFactionModificatorType.Upping] = (static battle => Tiers(battle, () =>
        {
            // Send returns only after the boss has its health, so the 0 isn't overwritten at the
            // start. The 3 seconds leave time for its death to take effect.
            battle.Send("tutorialBoss").Get<HealthValue>().Value = 0;
            battle.Step(3);
        }), 4, 7),
    };

    /// <summary>
    /// A new value of the enum is tested at once, and fails with a KeyNotFoundException until Rules
    /// has an entry for it.
    /// </summary>
    public static TheoryData<EFactionModificatorType> All => [.. Enum.GetValues<EFactionModificatorType>()];

    [Theory]
    [MemberData(nameof(All))]
    public void The_week_changes_one_rule_for_its_faction(EFactionModificatorType rule)
    {
        var (measure, usual, favoured) = Rules[rule];

        Assert.Equal(usual, Play(Union), 0.01f);
        Assert.Equal(favoured, Play(Western), 0.01f);

        float Play(int[] deck)
        {
            using var battle = new HeadlessBattle(deck: deck, opponentDeck: Union, faction: new(EFactionType.Western, rule));
            return measure(battle);
        }
    }

    /// <summary>Returns how much mana the player gains by an action.</summary>
    private static float Gain(HeadlessBattle battle, Action act)
    {
        // The result is net of costs: a purchase for 10 gives -10, and 30 if the rule brings in
        // 40.
        var before = battle.User.Get<Mana>().Value;
        act();
        battle.Step(0.3f);
        return battle.User.Get<Mana>().Value - before;
    }

    /// <summary>Places a tower, and returns a component of its ability.</summary>
    private static T Ability<T>(HeadlessBattle battle, Entity? team = null) where T : struct, IComponent
    {
        // The id comes from the player's deck even for the rival's side, so a ratio compares the
        // same kind of tower on both boards.
        var tower = battle.Place(battle.User.Get<TowersDeck>().TowersIDs[0], 0, 0, team: team);
        battle.Step(0.2f);
        return tower.Get<AbilityList>().AbilitiesEntities[0].Get<T>();
    }

    /// <summary>Places four towers of tier 1. Returns the sum of their tiers after an action.</summary>
    private static float Tiers(HeadlessBattle battle, Action act)
    {
        // The sum starts at 4, so 5 means one step up in tier, and 7 means three.
        for (var column = 0; column < 4; column++) battle.Place(battle.User.Get<TowersDeck>().TowersIDs[column], column, 0);
        act();
        return battle.Towers().Sum(static tower => tower.Get<TowerTier>().Tier);
    }
}
