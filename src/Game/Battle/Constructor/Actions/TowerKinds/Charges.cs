using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Adds to the number of bees that the Beekeeper has sent out in this attack.</summary>
public sealed class AddBeeCountANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider AddCount { get; init; }

    protected override void Act(Entity entity) => entity.Get<NcBeeKeeper>().LastBeeCount += AddCount.GetValue(entity);
}

public sealed class ResetBeeCountANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<NcBeeKeeper>().LastBeeCount = 0;
}

/// <summary>Adds charges to the skill of Object 51. If the entity has no such skill, the children are skipped.</summary>
public sealed class AddObject51SkillCountANodeConfig : ActionNodeConfig
{
    /// <summary>The entity that stands for the skill. If null, it is the current one.</summary>
    public IEntityProvider? SkillEntityProvider { get; init; }
    public required IIntValueProvider AddIntValueProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var skill = SkillEntityProvider.GetEntityOr(entity);
        if (!skill.IsValid() || !skill.Has<Object51SkillTag>()) return null;
        skill.Get<Object51SkillTag>().Count += AddIntValueProvider.GetValue(entity);
        return entity;
    }
}

/// <summary>Changes how many grenades the Marine throws at once.</summary>
public sealed class ChangeShotCountANodeConfig : ActionNodeConfig
{
    /// <summary>
    /// Only <see cref="EModifierType.Override"/>, <see cref="EModifierType.Add"/> and <see cref="EModifierType.Multiply"/> have an effect.
    /// </summary>
    public EModifierType ModifierType { get; init; }
    public required IIntValueProvider ValueProvider { get; init; }

    protected override void Act(Entity entity)
    {
        ref var launcher = ref entity.Get<Marine_1_1_GrenadeLauncher>();
        launcher.ShotsCount = ModifierType switch
        {
            EModifierType.Override => ValueProvider.GetValue(entity),
            EModifierType.Add => launcher.ShotsCount + ValueProvider.GetValue(entity),
            EModifierType.Multiply => launcher.ShotsCount * ValueProvider.GetValue(entity),
            _ => launcher.ShotsCount,
        };
    }
}

/// <summary>Changes how many charges the Ninja has.</summary>
public sealed class ChangeNinjaChargeValueANodeConfig : ActionNodeConfig
{
    /// <summary>The Ninja's ability. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    /// <summary>Only <see cref="EModifierType.Override"/> and <see cref="EModifierType.Add"/> have an effect.</summary>
    public EModifierType ModifierType { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var value = IntValueProvider.GetValue(entity);
        ref var charges = ref EntityProvider.GetEntityOr(entity).Get<NcNinjaChargeValue>();
        if (ModifierType == EModifierType.Override) charges.Value = value;
        else if (ModifierType == EModifierType.Add) charges.Value += value;
    }
}

/// <summary>Spreads the shots that the Ninja is about to throw like a fan above him.</summary>
public sealed class UpdateNinjaProjectileModeDestinationANodeConfig : ActionNodeConfig
{
    private const float Distance = 0.3f;

    /// <summary>The Ninja's ability, whose list of targets holds these shots.</summary>
    public required IEntityProvider AbilityProvider { get; init; }

    protected override void Act(Entity entity)
    {
        if (AbilityProvider.GetEntity(entity)!.Get<NcTargetsEntity>().Targets is not { } targets) return;
        var step = float.Pi / (targets.Length + 1);
        for (var i = 0; i < targets.Length; i++)
        {
            var (sine, cosine) = MathF.SinCos(step * (i - (targets.Length - 1) * 0.5f));
            targets[i].Set(new OffsetPosition { Offset = new Vector3(sine, cosine, 0) * Distance });
        }
    }
}

/// <summary>Gives the entity a talent of the Scientist: upgrades cost less, and skills of towers recharge faster.</summary>
public sealed class SetScientistTalentTowerDiscountANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider DiscountProvider { get; init; }
    public required IFloatValueProvider TimeBuffProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new ScientistTalent_3_1_NewMethod
    {
        UpgradeTowerDiscount = DiscountProvider.GetValue(entity),
        SkillTimeBuff = TimeBuffProvider.GetValue(entity),
    });
}

/// <summary>Raises the attack speed of every tower that stands on this place. The entity must be the place.</summary>
public sealed class SetThiefTalent_3_1_SecretTechnologyPlaceANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider ValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new ThiefTalent_3_1_SecretTechnologyPlace { Value = ValueProvider.GetValue(entity) });
}

/// <summary>Counts how often in a row the Annihilator has hit the same unit. The first hit on a unit counts as 0.</summary>
public sealed class UpdateAnnihilatorLastHitANodeConfig : ActionNodeConfig
{
    /// <summary>The Annihilator's ability. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var owner = EntityProvider.GetEntityOr(entity);
        if (!owner.IsValid()) return null;

        ref var annihilator = ref owner.Get<AnnihilatorAbility>();
        var target = entity.Get<TargetEntity>().Target;
        annihilator.HitsStack = target.IsValid() && target == annihilator.LastEntity ? annihilator.HitsStack + 1 : 0;
        annihilator.LastEntity = target;
        return entity;
    }
}
