/*
 * Checks how a tower's configured stats, tier and upgrades become values in the components of its
 * abilities. Two tests call UpdateAbilitiesAttributesHelper on a bare entity, and the third
 * recalculates whole battles. Numbers supports the comparisons: it reads the numeric fields of an
 * entity's components by reflection, so that values can be compared without naming each field.
 */
using System.Reflection;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Towers;
using Corvane.Data;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

public sealed class AttributeTests
{
    private const int Beekeeper = 30;

    /// <summary>
    /// Found by reflection, so a new component struct in exactly this namespace takes part without
    /// a change here.
    /// </summary>
    private static readonly Type[] Components =
        [.. typeof(Team).Assembly
            .GetTypes()
            .Where(type => type is { IsValueType: true, Namespace: "Corvane.Battle.Components" } && type.IsAssignableTo(typeof(IComponent)))];

    public static TheoryData<int> Towers => [.. Content.Config.TowersConfig.Towers.Select(tower => tower.Id)];

    [Theory]
    [MemberData(nameof(Towers))]
    public void Every_attribute_reaches_a_field_of_its_own(int id)
    {
        using var world = new World();
        var tower = Content.Config.TowersConfig.GetConfigByTowerId(id);
        // Pairs of field and value, so a field that gets the same value under several tags counts
        // once, but one that gets two different values counts twice.
        var changed = new HashSet<(string Field, double Value)>();
        foreach (var tag in new[] { "AutoAttack", "Molotov", "BikerTrap" })
        {
            var ability = world.CreateEntity();
            // Leaving NcBeeKeeper out for the other towers keeps its fields from entering their
            // count.
            foreach (var type in Components.Where(type => type != typeof(NcBeeKeeper) || id == Beekeeper))
                ability.Set((IComponent)Activator.CreateInstance(type)!);
            var before = Numbers(ability);
            UpdateAbilitiesAttributesHelper.UpdateAttributes(ability, tower, level: 3, tier: 2, upgradeLevel: 2, tag);
            // A stat that equals the field's default isn't seen as a change. Each key must already
            // be in the earlier numbers, or the lookup throws.
            changed.UnionWith(Numbers(ability).Where(number => before[number.Key] != number.Value).Select(number => (number.Key, number.Value)));
        }
        // Tiers and upgrades produce this value, as the next test shows, so it has no stat to be
        // counted against.
        changed.RemoveWhere(change => change.Field == "AttackInterval.ConfigAdditive");
        Assert.True(changed.Count == tower.Stats.Count,
            $"Of {string.Join(", ", tower.Stats.Keys)}, {nameof(UpdateAbilitiesAttributesHelper)} writes only "
                + $"{string.Join(", ", changed.Select(static change => change.Field))}");
    }

    [Fact]
    public void Tiers_and_upgrades_speed_up_the_attack_and_leave_its_time_alone()
    {
        using var world = new World();
        var boy = Content.Config.TowersConfig.GetConfigByTowerId(1);
        var ability = world.CreateEntity();
        ability.Set(new AttackInterval());
        ability.Set(new AttackTimeModificator());
        UpdateAbilitiesAttributesHelper.UpdateAttributes(ability, boy, level: 1, tier: 3, upgradeLevel: 2, "AutoAttack");

        Assert.Equal(0.5f, ability.Get<AttackInterval>().BaseInterval, 0.0001);
        // Tier 3 with upgrade level 2 adds up to 0.32, while the base interval stays at 0.5.
        Assert.Equal(0.12f * 2 + 0.08f, ability.Get<AttackInterval>().ConfigAdditive, 0.0001);
    }

    [Fact]
    public void Calculating_the_values_of_towers_again_changes_nothing()
    {
        var all = Content.Config.TowersConfig.Towers;
        foreach (var faction in all.GroupBy(static tower => tower.FactionType))
            foreach (var kinds in faction.Select(static tower => tower.Id).Chunk(5))
            {
                // The chunk comes first, so Distinct and Take keep all of it and only fill a short
                // one up: two kinds get three other towers.
                using var battle = new HeadlessBattle(
                    deck: [.. kinds.Concat(all.Select(static tower => tower.Id)).Distinct().Take(5)],
                    faction: new(faction.Key, EFactionModificatorType.AgileFighter));
                // Ten towers fill two rows of five; number 7, for example, goes to column 2 of row
                // 1.
                for (var place = 0; place < 10; place++) battle.Place(kinds[place % kinds.Length], place % 5, place / 5);
                // ToArray runs all five calculations before the comparison, so a value or buff
                // count that creeps up each time differs between first and last.
                var values = Enumerable.Range(0, 5).Select(_ => Calculate(battle)).ToArray();
                Assert.Equal(values[0], values[^1]);
            }
    }

    /// <summary>Calculates the values of all towers. Returns those that aren't times, and the number of buffs.</summary>
    private static string[] Calculate(HeadlessBattle battle)
    {
        foreach (var tower in battle.Towers()) tower.Set<UpdateStatsEvent>();
        battle.Step(battle.Frame);
        return
        [
            .. battle.Towers().SelectMany(static tower => tower.Get<AbilityList>().AbilitiesEntities).SelectMany(static ability => Numbers(ability)
                .Where(static number => !number.Key.Contains("Time", StringComparison.Ordinal))
                .Select(number => $"{ability.Get<TowerTypeId>().Id} {number.Key} {number.Value}")
                .Append($"{ability.GetBuffs().Length} buffs")),
        ];
    }

    private static Dictionary<string, double> Numbers(Entity entity)
    {
        const BindingFlags Fields = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        // The component type is known only at run time, so the generic Get has to be closed for
        // each type before it is invoked.
        var get = typeof(Entity).GetMethod(nameof(Entity.Get))!;
        return Components.Where(entity.Has).SelectMany(type =>
        {
            var component = get.MakeGenericMethod(type).Invoke(entity, null);
            return type.GetFields(Fields).Where(field => field.FieldType == typeof(float) || field.FieldType == typeof(int))
                .Select(field => (Name: $"{type.Name}.{field.Name}", Value: Convert.ToDouble(field.GetValue(component), null)));
        }).ToDictionary(number => number.Name, number => number.Value);
    }
}
