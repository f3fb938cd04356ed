using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.End;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Equipment;

// Weapons raise values of their own side's towers, and so do gadgets, but only for some seconds after the hero's skill. Helmets lower
// values of the rival's towers; in co-op they raise the partner's. Backpacks change single places of a board.

/// <summary>Creates the tables of each side's bonuses from gear, and puts backpacks on random places.</summary>
public sealed class EquipmentInitializeSystem(IBuildContext context) : EcsInitializer
{
    private readonly Random _random = context.Storage.Random;
    private readonly bool _isCoop = context.Storage.BattleMode == EBattleMode.Coop;

    public override void Awake()
    {
        foreach (var team in World.Filter.With<Team>().With<TeamTowerPlaces>().Build())
        {
            team.Set<ActivatedEquipmentState>();
            team.Set(new DamageModificationWithEquipment());
            team.Set(new CriticalModificationWithEquipment());
            team.Set(new ManaRewardModificationWithEquipment());
            team.Set(new FireRateModificationWithEquipment());
            team.Set<EquipmentModificationUpdateFlag>();
            foreach (var item in team.Get<Team>().PlayerData.Equipments) PutOnPlaces(item, team);
        }
    }

    private void PutOnPlaces(EquipmentState item, Entity team)
    {
        var values = item.GetValues(context.Storage.GameConfig);
        var places = EquipmentHelper.CountMarkedPlaces(item.Level);
        switch (item.EquipmentType)
        {
            case EEquipmentType.BodyArmor:
                PutOnPlaces(new BodyArmorEquipmentModification(values), team, places);
                break;
            case EEquipmentType.ChemicalProtector:
                PutOnPlaces(new ChemicalProtectorEquipmentModification(values), team, 1);
                break;
            case EEquipmentType.Camouflage:
                PutOnPlaces(new CamouflageEquipmentModification(values, oppositeAction: _isCoop), team.GetTeam(opposite: true), places);
                break;
        }
    }

    private void PutOnPlaces<T>(T modification, Entity team, int count) where T : struct, IComponent
    {
        var places = team.Get<TeamTowerPlaces>().TowerPlaces.Cast<Entity>().ToArray();
        _random.Shuffle(places);
        foreach (var place in places.AsSpan(0, count)) place.Set(modification);
    }
}

/// <summary>Fills the tables of a side's bonuses from the gear of both sides.</summary>
public sealed class EquipmentModificationsUpdateSystem(IBuildContext context) : EntitySystem
{
    private readonly GameConfig _config = context.Storage.GameConfig;
    private readonly float _helmetFactor = context.Storage.BattleMode == EBattleMode.Coop ? 1 : -1;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<EquipmentModificationUpdateFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var item in entity.Get<Team>().PlayerData.Equipments) Add(item, OwnTable(entity, item.EquipmentType), 1);
        foreach (var item in entity.GetTeam(opposite: true).Get<Team>().PlayerData.Equipments)
            Add(item, TableOfOther(entity, item.EquipmentType), _helmetFactor);
        entity.Remove<EquipmentModificationUpdateFlag>();
    }

    private void Add(EquipmentState item, FactionValues? table, float factor)
    {
        if (table is null) return;
        var values = item.GetValues(_config);
        foreach (var faction in Enum.GetValues<EFactionType>()) table[faction] += values[faction] * factor;
    }

    private static FactionValues? OwnTable(Entity team, EEquipmentType type) => type switch
    {
        EEquipmentType.Pistol => team.Get<FireRateModificationWithEquipment>().PermanentValue,
        EEquipmentType.StunGun => team.Get<ManaRewardModificationWithEquipment>().PermanentValue,
        EEquipmentType.Knife => team.Get<CriticalModificationWithEquipment>().PermanentValue,
        EEquipmentType.Cudgel => team.Get<DamageModificationWithEquipment>().PermanentValue,
        EEquipmentType.Radio => team.Get<DamageModificationWithEquipment>().ActivationValue,
        EEquipmentType.Clock => team.Get<ManaRewardModificationWithEquipment>().ActivationValue,
        EEquipmentType.Drone => team.Get<CriticalModificationWithEquipment>().ActivationValue,
        _ => null,
    };

    private static FactionValues? TableOfOther(Entity team, EEquipmentType type) => type switch
    {
        EEquipmentType.Helmet => team.Get<CriticalModificationWithEquipment>().PermanentValue,
        EEquipmentType.Respirator => team.Get<ManaRewardModificationWithEquipment>().PermanentValue,
        EEquipmentType.Glass => team.Get<FireRateModificationWithEquipment>().PermanentValue,
        _ => null,
    };
}

/// <summary>Switches the gadgets of a side on for some seconds when its hero's skill is used.</summary>
public sealed class EquipmentActivationSystem : EntitySystem
{
    private const float ActivationTime = 6;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ActivatedEquipmentState>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var state = ref entity.Get<ActivatedEquipmentState>();
        if (entity.Remove<EquipmentActivationHeroAbilityTrigger>()) state.TimeLeft = ActivationTime;
        if (state.TimeLeft > 0 && !World.IsPaused()) state.TimeLeft -= deltaTime;
    }
}

/// <summary>Raises the bonus of a chemical protector with every merge on its place.</summary>
public sealed class NsUpdateChemicalProtectorSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<MergeEvent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var place = entity.Get<MergeEvent>().TowerPlaceTarget;
        if (place.Has<ChemicalProtectorEquipmentModification>()) place.Get<ChemicalProtectorEquipmentModification>().IncreaseCount++;
    }
}

public static class EquipmentValues
{
    /// <summary>
    /// The bonus that a piece of gear gives at its level to the towers of each faction. The factions that it is made for get twice as much.
    /// </summary>
    public static FactionValues GetValues(this EquipmentState item, GameConfig config)
    {
        var value = config.EquipmentsConfig.FindConfigByType(item.EquipmentType)!.GetValue(item.Level);
        var values = new FactionValues();
        foreach (var faction in Enum.GetValues<EFactionType>()) values[faction] = item.EffectsOnFactions.Contains(faction) ? value * 2 : value;
        return values;
    }
}
