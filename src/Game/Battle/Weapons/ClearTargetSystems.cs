using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Weapons;

// Abilities forget targets that are gone.

/// <summary>Makes abilities forget their target when it is gone.</summary>
public sealed class ClearAbilityTargetSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AbilityTag>().With<TargetEntity>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!entity.Get<TargetEntity>().Target.IsValid()) entity.Remove<TargetEntity>();
    }
}

/// <summary>Makes abilities with several targets forget them when all are gone.</summary>
public sealed class ClearAbilityMultiTargetSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AbilityTag>().With<MultiTargetEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<MultiTargetEntity>().IsEmpty) entity.Remove<MultiTargetEntity>();
    }
}

/// <summary>Makes all weapons stop aiming at an entity.</summary>
public sealed class ClearEntityAsTargetSystem : EntitySystem
{
    private Filter _weapons = null!;

    public override void Awake()
    {
        base.Awake();
        _weapons = World.Filter.With<TargetEntity>().With<ProjectileWeapon>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ClearThisEntityAsTarget>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var weapon in _weapons)
            if (weapon.Get<TargetEntity>().Target == entity) weapon.Get<TargetEntity>().Target = null;
        entity.Remove<ClearThisEntityAsTarget>();
    }
}
