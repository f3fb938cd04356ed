/*
 * Checks what equipment gives to a team, how it grows with its level, and that a gadget shows its
 * effect once per hero skill. The first test works in a TreeWorld with the equipment systems
 * alone: Teams builds two opposed team entities from lists of items, and the bonuses are read
 * after world updates. The last test needs real hero skills and so runs a HeadlessBattle. Item,
 * Value and Player supply the data for them.
 */
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Equipment;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Corvane.Tests.Battle.Constructor;
using Xunit;

namespace Corvane.Tests.Battle.Equipment;

public sealed class EquipmentTests : IDisposable
{
    private readonly TreeWorld _world = new();

    public void Dispose() => _world.Dispose();

    [Theory]
    [InlineData(EBattleMode.Pvp)]
    [InlineData(EBattleMode.Coop)]
    public void Items_help_their_side_and_lie_on_the_board(EBattleMode mode)
    {
        const int Legendary = 31;
        // The world counts as a rivals' battle unless co-op data is set, which has to happen
        // before the systems first run.
        if (mode == EBattleMode.Coop) _world.Context.Storage.SceneDataTransfer.SetupCoopData(0, 0, default, default);
        var army = new EquipmentState { EquipmentType = EEquipmentType.Knife, Level = 1, EffectsOnFactions = [EFactionType.Army] };
        var (mine, other) = Teams([army, Item(EEquipmentType.BodyArmor, Legendary), Item(EEquipmentType.Drone, 1)], [Item(EEquipmentType.Helmet, 1)]);

        _world.World.Systems.Add(new EquipmentTeamVfxSystem()).Add(new EquipmentActivationSystem()).Add(new EquipmentInitializeSystem(_world.Context))
            .Add(new EquipmentModificationsUpdateSystem(_world.Context));
        _world.World.Update(0.1f);

        // The helmet belongs to the other team: it adds to the bonus of a partner and takes the
        // same amount from a rival.
        var helmet = Value(EEquipmentType.Helmet) * (mode == EBattleMode.Coop ? 1 : -1);
        // The second knife works for the Army alone, so Army gets two knives and Cult gets one.
        Assert.Equal(Value(EEquipmentType.Knife) * 2 + helmet, mine.GetEquipmentBonus<CriticalModificationWithEquipment>(EFactionType.Army), 0.0001);
        Assert.Equal(Value(EEquipmentType.Knife) + helmet, mine.GetEquipmentBonus<CriticalModificationWithEquipment>(EFactionType.Cult), 0.0001);
        // Nothing of mine reaches the other team, and its own helmet gives it nothing either.
        Assert.Equal(0, other.GetEquipmentBonus<CriticalModificationWithEquipment>(EFactionType.Army));
        Assert.Equal(4, mine.Get<TeamTowerPlaces>().TowerPlaces.Cast<Entity>().Count(place => place.Has<BodyArmorEquipmentModification>()));

        mine.Set(new TeamPivots { FieldCenter = new SceneObject("Centre").Transform });
        // Does by hand what the use of a hero skill would do. The drone counts only from here on,
        // for a limited time.
        mine.Set<EquipmentActivationHeroAbilityTrigger>();
        _world.World.Update(0.1f);
        Assert.Equal(
            Value(EEquipmentType.Knife) + helmet + Value(EEquipmentType.Drone),
            mine.GetEquipmentBonus<CriticalModificationWithEquipment>(EFactionType.Cult),
            0.0001);
        Assert.Equal(VfxIds.TeamDrone, _world.World.First<VfxRequest>()?.Get<VfxRequest>().Id);
        // Six seconds in steps of 0.1 outlast the drone, so the bonus must fall back to its
        // earlier value.
        for (var time = 0f; time < 6; time += 0.1f) _world.World.Update(0.1f);
        Assert.Equal(Value(EEquipmentType.Knife) + helmet, mine.GetEquipmentBonus<CriticalModificationWithEquipment>(EFactionType.Cult), 0.0001);
    }

    [Fact]
    public void Gear_grows_with_its_level()
    {
        var values = Enumerable.Range(1, 50).Select(static level => Item(EEquipmentType.Knife, level).GetValues(Content.Config)[EFactionType.Cult]).ToArray();
        // Sorting without duplicates changes nothing only if the values rise strictly: 1, 2, 2
        // would become 1, 2 and fail.
        Assert.Equal(values.Distinct().Order(), values);
    }

    /// <summary>The skill of the first hero is a system. That of the second one is a tree, which runs later in the frame.</summary>
    [Theory]
    [InlineData(HeroIds.Genius)]
    [InlineData(HeroIds.Hail)]
    public void A_gadget_shows_itself_once_for_each_use_of_any_hero(int hero)
    {
        var player = Player([Item(EEquipmentType.Drone, 1)]) with { Deck = [21, 3, 5, 6, 1], DeckLevels = [1, 1, 1, 1, 1], HeroId = hero };
        // The second player has the same hero but no items, so a drone effect can come from the
        // first player alone.
        using var battle = new HeadlessBattle(players: (player, player with { Equipments = [] }));
        battle.UseHero();
        Assert.Single(battle.All<Vfx>(), effect => effect.Get<Vfx>().Id == VfxIds.TeamDrone);
    }

    private static EquipmentState Item(EEquipmentType type, int level) => new() { EquipmentType = type, Level = level };

    /// <summary>
    /// Valid for level 1 items only, which is why the expected sums use knife, helmet and drone at
    /// that level.
    /// </summary>
    private static float Value(EEquipmentType type) => Content.Config.EquipmentsConfig.FindConfigByType(type)!.GetValue(1);

    private (Entity Mine, Entity Other) Teams(params EquipmentState[][] items)
    {
        var teams = items.Select(equipment => _world.Entity(new Team { PlayerData = Player(equipment) }, Places())).ToArray();
        // Both entities must exist before they can point at each other, hence the separate step.
        // Exactly two item lists are used.
        teams[0].Set(new InTeam { TeamEntity = teams[0], OppositeTeamEntity = teams[1] });
        teams[1].Set(new InTeam { TeamEntity = teams[1], OppositeTeamEntity = teams[0] });
        return (teams[0], teams[1]);
    }

    private static PlayerData Player(EquipmentState[] items) =>
        new() { Name = "", GlobalCrit = 0, Deck = [], DeckLevels = [], HeroId = 0, HeroLvl = 1, Equipments = items };

    private TeamTowerPlaces Places()
    {
        var places = new Entity[5, 3];
        // Fills the board column by column within a row: i = 7 goes to column 2, row 1.
        for (var i = 0; i < places.Length; i++) places[i % 5, i / 5] = _world.Entity();
        return new() { TowerPlaces = places };
    }
}
