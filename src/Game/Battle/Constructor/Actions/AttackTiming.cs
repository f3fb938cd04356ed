using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Equipment;
using Corvane.Battle.Teams;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Recalculates the attack speed of an ability from its tier and upgrades, its buffs, the side's gear and the tower's place.</summary>
public sealed class UpdateAttackTimeModificatorANodeConfig : ActionNodeConfig
{
    public bool ApplyBuffs { get; init; } = true;
    public bool ApplyEquipment { get; init; } = true;

    protected override void Act(Entity entity)
    {
        ref var modificator = ref entity.Get<AttackTimeModificator>();
        PropsModificator.Reset(ref modificator);
        modificator.Additive += entity.Get<AttackInterval>().ConfigAdditive;
        if (ApplyBuffs)
            foreach (var buff in entity.GetBuffs())
                if (buff is IAttackTimeModificator speed) speed.Apply(ref modificator);
        if (!ApplyEquipment) return;

        var faction = entity.GetFaction();
        modificator.Additive += entity.GetTeam().GetEquipmentBonus<FireRateModificationWithEquipment>(faction);
        var place = entity.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        if (place.Has<CamouflageEquipmentModification>()) modificator.Additive += place.Get<CamouflageEquipmentModification>().GetValue(faction);
        if (place.Has<ThiefTalent_3_1_SecretTechnologyPlace>()) place.Get<ThiefTalent_3_1_SecretTechnologyPlace>().Apply(ref modificator);
    }
}

/// <summary>Adds a share to the attack speed of an ability: 0.2 means 20% more attacks.</summary>
public sealed class AdditiveAttackTimeModificatorANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Get<AttackTimeModificator>().Additive += FloatValueProvider.GetValue(entity);
}

/// <summary>Adds to the factor on the attack speed, which begins at 1: two bonuses of 0.2 make it 1.4.</summary>
public sealed class MultiplicativeAttackTimeModificatorANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Get<AttackTimeModificator>().Multiplicative += FloatValueProvider.GetValue(entity);
}

/// <summary>Sets how many seconds lie between two attacks of an ability.</summary>
public sealed class SetAttackIntervalANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider AttackIntervalProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new AttackInterval { BaseInterval = AttackIntervalProvider.GetValue(entity) });
}

/// <summary>Sets how many seconds remain until the ability's next attack.</summary>
public sealed class SetAttackTimeANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider TimeProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new AttackTimer { Timer = TimeProvider.GetValue(entity) });
}

public sealed class SetTimeComponentANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new TimeComponent { Value = FloatValueProvider.GetValue(entity) });
}
