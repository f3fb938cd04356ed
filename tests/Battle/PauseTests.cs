/*
 * Pauses battles at awkward moments and checks that nothing moves until they go on. PauseAndGoOn
 * takes a description of the battle shortly after the pause has begun, lets 30 seconds pass and
 * expects the same description, then ends the pause and expects a different one. The description
 * comes from Describers, one delegate for each component type found by reflection, less the types
 * in GoesOn. Two further tests cover requests that are pending when a pause begins or arrive
 * during it.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Powerups;
using Corvane.Battle.Towers;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class PauseTests
{
    /// <summary>
    /// The components that may change during a pause: clocks, cooldowns, protections and bonuses that last for a time, and what is only seen.
    /// </summary>
    private static readonly HashSet<Type> GoesOn =
    [
        typeof(BattleTime), typeof(TimeComponent), typeof(Delay), typeof(DelayBeforeBotCanUseTower),
        typeof(HeroSkillCooldown), typeof(SkillCountDown),
        typeof(AbilityProtectionTimer), typeof(AttackTimeModificator),
        typeof(ProjectileNormalizedMoveData), typeof(ProjectileWeapon),
    ];

    /// <summary>
    /// Must stay below GoesOn: static fields are initialized in the order of the text, and this
    /// query runs at once. Describe&lt;Tower&gt; only serves to get hold of the generic method,
    /// which is then closed over each component type. A new component is therefore watched without
    /// a change here, and has to be added to GoesOn if it may change during a pause.
    /// </summary>
    private static readonly Func<HeadlessBattle, IEnumerable<string>>[] Describers =
    [
        .. from type in typeof(Tower).Assembly.GetTypes()
           where type.IsValueType && !type.ContainsGenericParameters && type.IsAssignableTo(typeof(IComponent)) && !GoesOn.Contains(type)
           select new Func<HeadlessBattle, IEnumerable<string>>(Describe<Tower>).Method.GetGenericMethodDefinition().MakeGenericMethod(type)
               .CreateDelegate<Func<HeadlessBattle, IEnumerable<string>>>(),
    ];

    [Theory]
    [InlineData(1, 1, new[] { 3, 5, 6, 21, 2 }, new[] { 16, 24, 1, 4, 5 })]
    // Here the rival has just bought a tower.
    [InlineData(10, 3, new[] { 55, 42, 45, 38, 2 }, new[] { 19, 24, 28, 18, 1 })]
    // Thieves must not go on stealing.
    [InlineData(31, 4, new[] { 12, 13, 15, 16, 17 }, new[] { 18, 19, 20, 21, 22 })]
    public void A_paused_battle_stands_still_and_goes_on_afterwards(int seed, int hero, int[] deck, int[] opponentDeck)
    {
        // The player's side is run by a bot too, so both sides keep buying and fighting without
        // any input from the test.
        using var battle = new HeadlessBattle(seed, deck, opponentDeck, rank: 8, hero: hero, bots: static settings => settings.PlayerAsBot = true);
        var state = battle.World.First<GameState>()!;
        // Waited for one after another in the same battle, so they have to be listed in the order
        // in which they come about.
        Func<bool>[] moments =
        [
            () => state.Has<RandomizeBoss>(),
            () => state.Get<CommonWavesData>().TimeSinceStartWave > 10,
            () => state.Has<PreFightBossPhase>(),
            () => battle.All<Boss>().Any(),
        ];
        foreach (var moment in moments)
        {
            battle.StepUntil(moment);
            // Sets off the skills that are ready. The half second after it lets them begin, so
            // that the pause falls into the middle of their work.
            foreach (var kind in battle.All<TowerSkillTag>().Where(static kind => kind.IsSkillReady())) kind.Set<TowerSkillRequest>();
            battle.Step(0.5f);
            PauseAndGoOn(battle);
        }
    }

    [Fact]
    public void Nor_do_the_rules_of_a_week_or_a_round_go_on()
    {
        using var battle = new HeadlessBattle(
            stage: new() { CoopChapter = 1, CoopStage = 1 }, faction: new(EFactionType.Western, EFactionModificatorType.Promotion));
        battle.Place(1, 0, 0);
        battle.StepUntil(() => battle.All<Unit>().Any());
        // Goes through the values of the enum, so that one pause covers the surprises together and
        // a new kind is included by itself.
        foreach (var kind in Enum.GetValues<PowerupKind>()) battle.World.CreatePowerup(kind);
        battle.Step(0.5f);
        PauseAndGoOn(battle);
    }

    private static void PauseAndGoOn(HeadlessBattle battle)
    {
        var state = battle.World.First<GameState>()!;
        state.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
        // Gives the request time to take effect. A description taken earlier would still contain
        // the last movements before the pause.
        battle.Step(0.2f);
        var before = Describe(battle);
        battle.Step(30);
        Assert.Equal(before, Describe(battle));

        state.Set<PauseDisableRequest>();
        battle.Step(1);
        // Proves that the battle has gone on, and also that the description notices changes.
        // Without this an empty description would pass the check above.
        Assert.NotEqual(before, Describe(battle));
    }

    [Fact]
    public void A_boss_strikes_no_tower_during_a_pause()
    {
        using var battle = new HeadlessBattle();
        var tower = battle.Place(21, 1, 1);
        // The boss needs enough health to live until it strikes.
        battle.Send("scientist").Get<HealthValue>().Value = 1e9f;
        // Stops as soon as the request to remove a tower exists, so the pause begins between the
        // request and its execution. The tower must outlast the ten seconds.
        battle.StepUntil(() => battle.All<RemoveTowerRequest>().Any());
        battle.World.First<GameState>()!.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
        battle.Step(10);
        Assert.True(tower.IsValid());
    }

    [Fact]
    public void Who_is_called_when_the_pause_begins_comes_after_it()
    {
        using var battle = new HeadlessBattle();
        var state = battle.World.First<GameState>()!;
        state.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
        battle.Step(0.1f);
        // The call has to be kept while the pause lasts and carried out once after it: no unit
        // during the pause, a single one afterwards, and the request gone so that it cannot bring
        // a second.
        var request = battle.Call("ghostling");
        battle.Step(1);
        Assert.Empty(battle.All<Unit>());

        state.Set<PauseDisableRequest>();
        battle.Step(0.2f);
        Assert.Single(battle.All<Unit>());
        Assert.False(request.IsValid());
    }

    /// <summary>All numbers and places in the components of a battle, except for those that may change during a pause.</summary>
    private static IReadOnlyList<string> Describe(HeadlessBattle battle) => [.. Describers.SelectMany(describe => describe(battle))];

    /// <summary>
    /// Reads the public float and Vector3 fields; counters, flags and references are not compared.
    /// Entities with Vfx are left out unless they are an EntityChild, as they are only seen. The
    /// type, field and entity id in each line show what has moved when two descriptions differ.
    /// </summary>
    private static IEnumerable<string> Describe<T>(HeadlessBattle battle) where T : struct, IComponent =>
        from entity in battle.All<T>()
        where !entity.Has<Vfx>() || entity.Has<EntityChild>()
        from field in typeof(T).GetFields()
        where field.FieldType == typeof(float) || field.FieldType == typeof(Vector3)
        select $"{typeof(T).Name}.{field.Name} of {entity.Id}: {field.GetValue(entity.Get<T>())}";
}
