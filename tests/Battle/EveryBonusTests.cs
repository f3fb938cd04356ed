using System.Text.Json.Nodes;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Heroes;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Tests.Battle.Towers;
using Xunit;

namespace Corvane.Tests.Battle;

/// <summary>
/// Checks that every talent, piece of gear and strand of DNA does something. The same battle is played with the bonus and with one whose numbers
/// are 0, until the two differ. Leaving out the bonus wouldn't prove anything, since the battle would then draw other random numbers. Talents also
/// have to help in co-op, where nobody is robbed, and nobody can lose a heart and play on.
/// </summary>
public sealed class EveryBonusTests
{
    private const int Places = GameConstants.TowerPlacesCols * GameConstants.TowerPlacesRows, StrongArms = 1;

    // What happens in each battle after how many seconds. Until the first boss comes, the player also merges, buys and upgrades towers.
    private const int HeroSkill = 5, NextWave = 15, FirstBoss = 25, SecondBoss = 33, End = 43;

    /// <summary>The towers that fill up each deck: one that shoots, and others that stun, slow and take armour away.</summary>
    private static readonly int[] UsualDeck = [TowerIds.Marine, TowerIds.Photographer, TowerIds.Iceman, TowerIds.Chemist, TowerIds.Blizzard];

    /// <summary>The towers that are needed for strands of DNA that don't help every tower.</summary>
    private static readonly Dictionary<EDnaAttribute, int[]> DecksForDna = new()
    {
        [EDnaAttribute.MoreMutagenFromTower] = [TowerIds.Lab],
        [EDnaAttribute.LessArmor] = [TowerIds.Chemist],
        [EDnaAttribute.MoreSlow] = [TowerIds.Iceman, TowerIds.Biker, TowerIds.Blizzard],
    };

    private static readonly string[] Enemies = ["caster", "walker", "turtle", "virus", "toad", "walker"];

    /// <summary>
    /// The ids of all talents, and whether the battle is co-op. There, two do nothing: "Emergency Tank" waits for a lost heart, which ends the
    /// battle, and "Opposites" needs red charges, which don't exist.
    /// </summary>
    public static TheoryData<string, bool> Talents =>
        [.. Released.Select(static id => (id, false)), .. Released.Where(static id => id is not ("32_2_1" or "40_1_2")).Select(static id => (id, true))];

    public static TheoryData<EEquipmentType> Gear => [.. Content.Config.EquipmentsConfig.Items.Select(static item => item.EquipmentType)];

    public static TheoryData<int> Dna => [.. Content.Config.Get<DnaConfig>().ItemViews.Select(static item => item.Id)];

    private static IEnumerable<string> Released =>
        Content.Config.TalentsConfig.Talents.Where(static talent => !talent.IsInDevelopment).Select(static talent => talent.TalentId);

    [Theory]
    [Trait("takes", "long")]
    [MemberData(nameof(Talents))]
    public void A_talent_does_something(string id, bool isCoop)
    {
        var stage = isCoop ? new BattleData { CoopChapter = 1, CoopStage = 1 } : null;
        var talents = Content.Config.TalentsConfig;
        var talent = talents.GetConfig(id)!;
        string[] earlier = [.. talents.GetConfigs(talent.TowerId)
            .Where(other => other.SectionIndex < talent.SectionIndex && other.OrderIndex == 1).Select(static other => other.TalentId)];
        var player = Player(talent.TowerId) with { Talents = [.. earlier, id] };
        // A talent without numbers can only be left out.
        if (talent.Attributes.Count == 0) AssertDiffer(player, player with { Talents = earlier }, stage);
        else AssertDiffer(player, "talents.json", table =>
        {
            var row = table[nameof(TalentsConfig.Talents)]!.AsArray().First(row => (string?)row!["TalentId"] == id)!;
            foreach (var number in row["Attributes"]!.AsArray()) number!["Value"] = 0;
        }, stage);
    }

    [Theory]
    [MemberData(nameof(Gear))]
    public void A_piece_of_gear_does_something(EEquipmentType type) =>
        AssertDiffer(
            Player() with { Equipments = [new() { EquipmentType = type, Level = 50 }] }, "equipment.json",
            table => table[nameof(EquipmentsConfig.Stats)]!.AsArray().First(row => (int)row!["ID"]! == (int)type)!["levels"] = new JsonArray(0));

    [Theory]
    [MemberData(nameof(Dna))]
    public void A_strand_of_DNA_does_something(int id)
    {
        var player = Player(DecksForDna.GetValueOrDefault(Content.Config.Get<DnaConfig>().GetDnaById(id, 5)!.Attribute) ?? []);
        AssertDiffer(player with { Dna = new Dictionary<int, int> { [id] = 5 } }, "dna.json", table =>
        {
            foreach (var row in table[nameof(DnaConfig.Items)]!.AsArray().Where(row => (int)row!["Id"]! == id)) row!["Value"] = 0;
        });
    }

    [Theory]
    [Trait("takes", "long")]
    [MemberData(nameof(EveryTowerTests.Fighters), MemberType = typeof(EveryTowerTests))]
    public void Strong_arms_help_whoever_fights(int tower)
    {
        var player = Player() with { Deck = [.. Enumerable.Repeat(tower, GameConstants.CardsInDeckCount)] };
        AssertDiffer(player, player with { Dna = new Dictionary<int, int> { [StrongArms] = 5 } });
    }

    [Fact]
    public void Equal_battles_are_equal() => Assert.False(DoDiffer(Start(Player()), Start(Player(), Content.Load("dna.json", static _ => { }))));

    private static void AssertDiffer(PlayerData one, PlayerData other, BattleData? stage = null) =>
        Assert.True(DoDiffer(Start(one, stage: stage), Start(other, stage: stage)), "It does nothing.");

    /// <summary>Fails if a battle is the same after the bonus was set to 0 in a table.</summary>
    /// <param name="change">Sets the bonus to 0.</param>
    private static void AssertDiffer(PlayerData player, string table, Action<JsonNode> change, BattleData? stage = null) =>
        Assert.True(DoDiffer(Start(player, stage: stage), Start(player, Content.Load(table, change), stage)), "It does nothing.");

    /// <summary>Plays both battles in the same way, and returns whether there is a moment at which they differ.</summary>
    private static bool DoDiffer(HeadlessBattle one, HeadlessBattle other)
    {
        using HeadlessBattle first = one, second = other;
        for (var time = 0; time < End; time++)
        {
            Play(first, time);
            Play(second, time);
            if (!Describe(first).SequenceEqual(Describe(second))) return true;
        }
        return false;
    }

    private static PlayerData Player(params int[] towers) => new()
    {
        Name = "",
        GlobalCrit = 200,
        Deck = [.. towers.Union(UsualDeck).Take(GameConstants.CardsInDeckCount)],
        DeckLevels = [5, 5, 5, 5, 5],
        HeroId = HeroIds.Hail,
        HeroLvl = 1,
    };

    /// <summary>
    /// Starts a battle with full boards. Nearly half of the towers are of the first kind in the deck, which may be the only one with the bonus.
    /// </summary>
    private static HeadlessBattle Start(PlayerData player, GameConfig? config = null, BattleData? stage = null)
    {
        var battle = new HeadlessBattle(players: (player, Player()), config: config, stage: stage) { Frame = 0.1f };
        foreach (var team in new[] { battle.User, battle.Opponent })
            for (var place = 0; place < Places; place++)
                Install(battle, team.Get<TowersDeck>().TowersIDs[Math.Max(0, place - 5) / 2], place, team);
        return battle;
    }

    private static void Install(HeadlessBattle battle, int tower, int place, Entity team) =>
        battle.Place(tower, place % GameConstants.TowerPlacesCols, place / GameConstants.TowerPlacesCols, team: team);

    /// <summary>Plays one second of a battle.</summary>
    /// <param name="time">The seconds that were played before.</param>
    private static void Play(HeadlessBattle battle, int time)
    {
        var (own, rival, state) = (battle.User, battle.Opponent, battle.World.First<GameState>()!);
        // The battle's own waves and bosses stay away.
        state.Get<CommonWavesData>().TimeSinceStartWave = 0;
        if (battle.Setup.IsCoop) GuardHouse(battle);
        if (time < FirstBoss)
        {
            if (!battle.Setup.IsCoop) own.Get<PlayerHealthValue>().Value = rival.Get<PlayerHealthValue>().Value = 1000;
            own.Get<Mana>().Value += 300;
            foreach (var team in new[] { own, rival }) battle.Call("sprinter", team);
            if (time % 2 == 0) SendGiants(battle, Enemies[time % Enemies.Length]);
            else foreach (var team in new[] { own, rival }) battle.Call(Enemies[time % Enemies.Length], team);
            UseTowers(battle, time);
        }
        else
        {
            // From now on, the player does nothing, the rival has no mana to steal, and no enemy but the bosses can take the last heart.
            rival.Get<Mana>().Value = 0;
            foreach (var unit in battle.All<Unit>().Where(static unit => !unit.IsBossUnit())) unit.Set<ClearEntity>();
        }
        switch (time)
        {
            case HeroSkill: battle.UseHero(); break;
            case NextWave: battle.World.RaiseEvent(new NextWaveEvent()); break;
            case FirstBoss:
                state.Set<FightBossPhase>();
                SendGiants(battle, "tutorialBoss");
                own.Get<PlayerHealthValue>().Value = 1;
                break;
            case SecondBoss: SendGiants(battle, "butcher"); break;
        }
        battle.Step(1);
    }

    /// <summary>Keeps the waves of a co-op stage away, and all enemies from the only heart. They pay as much as in a late wave.</summary>
    private static void GuardHouse(HeadlessBattle battle)
    {
        battle.World.Single<COOPWavesData>().IntervalBeforeWave = 10;
        foreach (var unit in battle.All<NormalizedPassedDistance>().Where(static unit => unit.Has<Unit>()))
        {
            unit.Get<ManaReward>().Value = 60;
            if (unit.Get<NormalizedPassedDistance>().NormalizedValue > 0.8f) unit.Set<ClearEntity>();
        }
    }

    /// <summary>
    /// Does all that the player can do with the first kind of tower in his deck: taps the towers, drops one on a rival's, an equal or another tower,
    /// and buys new ones.
    /// </summary>
    private static void UseTowers(HeadlessBattle battle, int time)
    {
        var id = battle.User.Get<TowersDeck>().TowersIDs[0];
        var kind = battle.User.GetTowerType(id)!;
        if (kind.Has<TowerSkillTag>()) kind.Set<TowerSkillRequest>();
        else if (time % 8 == 7) battle.Upgrade(id);

        var towers = battle.Towers();
        var touched = towers.Where(IsOfKind).ToArray();
        foreach (var tower in touched) battle.World.RaiseEvent(new TowerClickEvent { TowerEntity = tower });
        if (time < NextWave && touched.Length > 1)
        {
            // The oldest tower stays, since some bonuses take their time.
            var tower = touched[1 + time % (touched.Length - 1)];
            var target = time % 3 == 0
                ? battle.Towers(battle.Opponent)[0]
                : towers.FirstOrDefault(other => other != tower && other != touched[0] && Tier(other) == Tier(tower) && IsOfKind(other) == (time % 3 == 1));
            if (target?.Get<TransformComponent>().Position is { } place) battle.DragTower(tower, new(place.X, place.Y));
        }

        var places = battle.User.Get<TeamTowerPlaces>().TowerPlaces;
        var free = Enumerable.Range(0, Places)
            .Where(place => !places[place % GameConstants.TowerPlacesCols, place / GameConstants.TowerPlacesCols].Has<BusyPlace>()).Take(1);
        foreach (var place in free) Install(battle, id, place, battle.User);
        if (time < NextWave) battle.Buy();

        bool IsOfKind(Entity tower) => tower.Get<TowerTypeId>().Id == id;
    }

    private static int Tier(Entity tower) => tower.Get<TowerTier>().Tier;

    /// <summary>Sends an enemy to both sides, with a thousand times its health: some bonuses need many hits.</summary>
    private static void SendGiants(HeadlessBattle battle, string name)
    {
        foreach (var team in new[] { battle.User, battle.Opponent })
        {
            var giant = battle.Send(name, team);
            battle.Step(0.1f);
            ref var health = ref giant.Get<HealthValue>();
            (health.StartValue, health.Value) = (health.StartValue * 1000, health.Value * 1000);
        }
    }

    /// <summary>The numbers that players see in a battle, for comparison with another one.</summary>
    private static IEnumerable<float> Describe(HeadlessBattle battle) =>
    [
        .. new[] { battle.User, battle.Opponent }.SelectMany(static team => new[]
        {
            team.Get<Mana>().Value, team.Get<PlayerHealthValue>().Value, team.Get<HeroSkillLink>().HeroSkillEntity.GetReloadTimeLeft(),
        }),
        .. battle.All<HealthValue>().Select(static unit => unit.Get<HealthValue>().Value),
        .. battle.All<PassedDistance>().Select(static unit => unit.Get<PassedDistance>().Distance),
        .. battle.All<TowerTier>().Select(static tower => (float)Tier(tower)),
    ];
}
