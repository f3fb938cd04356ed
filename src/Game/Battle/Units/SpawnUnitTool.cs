using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Sounds;
using Corvane.Battle.View;
using Corvane.Battle.View.Board;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Units;

/// <summary>Creates all units of a battle. Their health, armour, reward and place on the road are set by other systems.</summary>
public sealed class SpawnUnitTool(IBuildContext context, BattleTemplates templates)
{
    private const float WaitSeconds = 0.4f;

    /// <summary>Creates a unit of this kind.</summary>
    /// <param name="inTeam">The side whose road the unit walks.</param>
    public Entity SpawnUnit(UnitConfig config, in InTeam inTeam)
    {
        var world = context.World;
        var template = templates.Get(config);
        var shown = world.Single<ObjectPool>().GetObject(template);
        var unit = world.CreateEntity();
        unit.Set(new PoolData { SceneObject = shown, Template = template });
        unit.Set(new Unit { DamagePlayerHP = config.DamagePlayerHp });
        unit.Set(new UnitConfigLink { Config = config });
        unit.Set(new TransformComponent { Transform = shown.Transform });
        unit.Set(new MoveSpeed { Speed = config.Speed });
        unit.Set<PathMovementNotInitialized>();
        unit.Set(new ManaReward { IsReverseTeamRewards = config.IsReverseTeamRewards });
        unit.Set(new WaitSpawn { Timer = WaitSeconds });
        unit.Set(new UnitAnimatorLink { Animator = shown.Get<UnitAnimator>()! });
        unit.Set(new Buffs { Buffers = new() });
        if (config.HealthFactor != 1) unit.Set(new MoreHealth { MultiplyStartHealth = config.HealthFactor });
        if (config.UnitType == EUnitType.BOSS) unit.Set<Boss>();
        if (config.UnitType == EUnitType.MUTAGEN || inTeam.TeamEntity.Has<ShowManaRewardOnUnits>()) unit.Set<ShowManaRewardOnUnit>();
        unit.Set(inTeam);

        var trees = context.Storage.Trees.Of(config);
        foreach (var component in trees.Components) unit.Set(component.Build(context));
        if (unit.Has<WeaponShootTransform>()) unit.Get<WeaponShootTransform>().ShootTransform = shown.Transform;
        foreach (var effect in trees.InstallPacks) unit.Set(effect.Build(context));
        trees.InitializeNodeConfig?.Build(context).Perform(unit);

        shown.Get<UnitView>()?.Show(unit);
        inTeam.TeamEntity.Get<TeamUnits>().Units.Add(unit);
        world.RaiseEvent(new SpawnedMobEvent { Mob = unit }).Set(inTeam);
        // In battles against a rival, the boss already began to roar while it was growing. The limit for equal sounds keeps it from roaring twice.
        if (config.UnitType != EUnitType.DEFAULT) unit.PlayOwnSound(config.UnitType == EUnitType.BOSS ? ESound.Battle_BossSpawn : ESound.Battle_RoarEnemy);
        return unit;
    }
}

/// <summary>Counts down the first moment of new units, in which their health isn't shown.</summary>
public sealed class WaitSpawnSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<WaitSpawn>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var wait = ref entity.Get<WaitSpawn>();
        if (wait.Timer <= 0) entity.Remove<WaitSpawn>();
        else wait.Timer -= deltaTime;
    }
}
