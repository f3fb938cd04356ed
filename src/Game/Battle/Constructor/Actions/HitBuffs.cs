using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Equipment;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Steps that add buffs, gear, places and powerups to the modifiers of a hit.

/// <summary>Adds the buffs of the target and of the ability to the modifiers of a hit. Buffs that last for one hit are removed.</summary>
public sealed class PrepareBuffANodeConfig : ActionNodeConfig
{
    /// <summary>Whether buffs that last for one hit aren't removed. They count all the same.</summary>
    public bool OneTimeBuffIgnore { get; init; }

    protected override void Act(Entity entity)
    {
        ApplyBuffs(entity.Get<TargetEntity>().Target, entity);
        ApplyBuffs(entity.TryGetAbilityEntity(), entity);
    }

    private void ApplyBuffs(Entity? carrier, Entity hit)
    {
        if (!carrier.IsValid() || !carrier.Has<Buffs>() || carrier.Get<Buffs>().Buffers is not { } buffs) return;
        for (var i = buffs.Length - 1; i >= 0; i--)
        {
            var buff = buffs[i];
            if (buff is IDamageModificatorBuff modificator) modificator.Apply(ref hit.Get<DamageModificator>(), true, true);
            if (buff is not IOneTimeUse || OneTimeBuffIgnore) continue;
            buffs.RemoveAt(i);
            carrier.MarkBuffsChanged();
        }
    }
}

/// <summary>Raises the physical damage of a hit by the stacks of the Metalman's curse on the target.</summary>
public sealed class PrepareMetalmanDamageBuffANodeConfig : ActionNodeConfig
{
    private const float SharePerStack = 0.05f, MostShare = 8;

    protected override void Act(Entity entity)
    {
        foreach (var buff in entity.Get<TargetEntity>().Target.GetBuffs())
            if (buff is NcMetalmanCurse curse) entity.Get<DamageModificator>().PhysicalAdditive += Math.Min(curse.StackValue * SharePerStack, MostShare);
    }
}

/// <summary>Multiplies the elemental damage of a hit by the stacks of frost on the target. If there is no frost, the children are skipped.</summary>
public sealed class PrepareFrozenANodeConfig : ActionNodeConfig
{
    protected override Entity? Next(Entity entity)
    {
        if (entity.Get<TargetEntity>().Target.GetBuff<NcFrostBuff>() is not { } frost) return null;
        entity.Get<DamageModificator>().ElementalMultiplicative *= frost.StackCount;
        return entity;
    }
}

/// <summary>Raises the damage of a hit by the side's gear and the tower's place. If the ability has ended, the children are skipped.</summary>
public sealed class PrepareEquipmentsBuffANodeConfig : ActionNodeConfig
{
    private const float SharePerMerge = 0.02f;

    protected override Entity? Next(Entity entity)
    {
        var ability = entity.TryGetAbilityEntity();
        if (!ability.IsValid()) return null;

        var share = entity.GetTeam().GetEquipmentBonus<DamageModificationWithEquipment>(ability.GetFaction()) + PlaceBonus(ability);
        entity.Get<DamageModificator>().AddDamage(share, true, true);
        return entity;
    }

    private static float PlaceBonus(Entity ability)
    {
        var place = ability.Has<TowerPlaceEntityLink>() ? ability.Get<TowerPlaceEntityLink>().TowerPlaceEntity : null;
        if (!place.IsValid()) return 0;

        var faction = ability.GetFaction();
        var share = place.Has<BodyArmorEquipmentModification>() ? place.Get<BodyArmorEquipmentModification>().PermanentValue[faction] : 0;
        if (!place.Has<ChemicalProtectorEquipmentModification>()) return share;
        ref var chemicals = ref place.Get<ChemicalProtectorEquipmentModification>();
        return share + Math.Min(chemicals.IncreaseCount * SharePerMerge, chemicals.PermanentValue[faction]);
    }
}

/// <summary>Changes a hit by the co-op powerups that count for all hits: they raise or lower its damage, or weaken critical hits.</summary>
public sealed class PreparePowerupANodeConfig : ActionNodeConfig
{
    private const float AllTogetherShare = 0.3f, FatigueShare = -0.25f, WeaknessFactor = 0.75f;

    private Filter _allTogether = null!, _fatigue = null!, _weakness = null!;

    protected override void OnBuild(IBuildContext context)
    {
        var powerups = context.Filter.With<Powerup>().Without<ClearEntity>();
        _allTogether = powerups.With<AllTogetherActiveFlag>().Build();
        _fatigue = powerups.With<FatiguePowerup>().Build();
        _weakness = powerups.With<WeaknessPowerup>().Build();
    }

    protected override void Act(Entity entity)
    {
        ref var modificator = ref entity.Get<DamageModificator>();
        if (!_allTogether.IsEmpty) modificator.AddDamage(AllTogetherShare, true, true);
        if (!_fatigue.IsEmpty) modificator.AddDamage(FatigueShare, true, true);
        if (!_weakness.IsEmpty) modificator.CriticalValue *= WeaknessFactor;
    }
}
