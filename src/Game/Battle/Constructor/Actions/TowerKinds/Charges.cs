using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>There may be more bees than the tower can use; whoever reads them looks at the limit.</summary>
public sealed class AddBeeCountANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider AddCount { get; init; }

    protected override void Act(Entity entity) => entity.Get<NcBeeKeeper>().LastBeeCount += AddCount.GetValue(entity);
}

public sealed class ResetBeeCountANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<NcBeeKeeper>().LastBeeCount = 0;
}

/// <summary>Charges the skill of Object 51. Without such a skill the branch ends.</summary>
public sealed class AddObject51SkillCountANodeConfig : ActionNodeConfig
{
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

/// <summary>How many grenades the Marine throws at once.</summary>
public sealed class ChangeShotCountANodeConfig : ActionNodeConfig
{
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

/// <summary>Adds to the Ninja's charges or replaces them.</summary>
public sealed class ChangeNinjaChargeValueANodeConfig : ActionNodeConfig
{
    public IEntityProvider? EntityProvider { get; init; }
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

/// <summary>Spreads what the Ninja is about to throw round an anchor, like a fan.</summary>
public sealed class UpdateNinjaProjectileModeDestinationANodeConfig : ActionNodeConfig
{
    private const float Distance = 0.3f;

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

public sealed class SetThiefTalent_3_1_SecretTechnologyPlaceANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider ValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new ThiefTalent_3_1_SecretTechnologyPlace { Value = ValueProvider.GetValue(entity) });
}

/// <summary>Counts the Annihilator's hits on one and the same unit, from 0.</summary>
public sealed class UpdateAnnihilatorLastHitANodeConfig : ActionNodeConfig
{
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
