using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Equipment;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// What towers, targets, teams and places add to a hit.

/// <summary>The buffs of the target and of the ability.</summary>
public sealed class PrepareBuffANodeConfig : ActionNodeConfig
{
    /// <summary>Buffs for one hit act, but are not used up.</summary>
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

/// <summary>The curse that makes every physical hit on the target stronger.</summary>
public sealed class PrepareMetalmanDamageBuffANodeConfig : ActionNodeConfig
{
    private const float SharePerStack = 0.05f, MostShare = 8;

    protected override void Act(Entity entity)
    {
        foreach (var buff in entity.Get<TargetEntity>().Target.GetBuffs())
            if (buff is NcMetalmanCurse curse) entity.Get<DamageModificator>().PhysicalAdditive += Math.Min(curse.StackValue * SharePerStack, MostShare);
    }
}

/// <summary>As many times the elemental damage as the target has stacks of frost; without frost the branch ends.</summary>
public sealed class PrepareFrozenANodeConfig : ActionNodeConfig
{
    protected override Entity? Next(Entity entity)
    {
        if (entity.Get<TargetEntity>().Target.GetBuff<NcFrostBuff>() is not { } frost) return null;
        entity.Get<DamageModificator>().ElementalMultiplicative *= frost.StackCount;
        return entity;
    }
}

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

/// <summary>Co-op powerups that touch every hit.</summary>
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
