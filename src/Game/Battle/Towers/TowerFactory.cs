/*
 * Builds a tower and its abilities on one place, in a fixed order. Create takes a scene object
 * from the pool, reads level and upgrade from the side that owns the type, and puts the components
 * on a new entity. The local CreateAbility then makes one entity per ability, sharing the tower's
 * scene transform, place and side, and fills in its attributes through
 * UpdateAbilitiesAttributesHelper. The tower's own initialising node runs only once abilities and
 * place are linked, and the view comes last.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.View;
using Corvane.Battle.View.Board;
using Corvane.Config.Cards;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

/// <summary>Creates towers on their places, with their scene objects, abilities and trees.</summary>
public sealed class TowerFactory(IBuildContext context, BattleTemplates templates)
{
    /// <summary>Creates a tower, and puts it on a place of the board.</summary>
    /// <param name="config">The tower type that decides on its look, values and abilities.</param>
    /// <param name="upgradeLevel">Its upgrade level; null for the one that the side has bought.</param>
    /// <param name="imitator">The real type of a tower that only imitates <paramref name="config"/>. It decides what a drop of the tower
    /// does.</param>
    /// <param name="cardLevel">The level of its card; null for that in the deck.</param>
    public Entity Create(TowerConfig config, Entity place, int tier, int? upgradeLevel = null, TowerConfig? imitator = null, int? cardLevel = null)
    {
        var world = context.World;
        var does = context.Storage.Trees.Of(config);
        var template = templates.Get(config);
        var shown = world.Single<ObjectPool>().GetObject(template);
        // The object comes from a pool, so its position has to be set for this place.
        shown.Transform.Position = place.Get<PositionComponent>().Position;
        var animator = shown.Get<TowerAnimator>()!;

        var inTeam = place.Get<InTeam>();
        // The owner of the type can be another side than the one the place belongs to. Deck slot,
        // card level and upgrade are read from the owner, while the tower still joins the side of
        // its place.
        var owner = inTeam.TeamEntity.GetOwnerOf(config.Id);
        var slot = owner.Get<TowersDeck>().FindIndexOfTower(config.Id);
        var level = cardLevel ?? owner.GetTowerLevelByID(config.Id);
        // Only null falls back to the owner's upgrade; a 0 that is passed in is used as it is. The
        // same holds for the card level.
        var upgrade = upgradeLevel ?? owner.GetTowerUpgrade(config.Id);

        var tower = world.CreateEntity();
        tower.Set<ConstructorFlag>();
        tower.Set(new Tower { TowerRootView = shown.Transform });
        // The template is kept beside the object because LeaveImage reads it to fetch a second
        // object of the same look.
        tower.Set(new PoolData { SceneObject = shown, Template = template });
        tower.Set(new TransformComponent { Transform = shown.Transform });
        tower.Set(new TowerPlaceEntityLink { TowerPlaceEntity = place });
        tower.Set(new TowerAnimatorLink { Animator = animator });
        tower.Set(new TowerTier { Tier = tier });
        tower.Set(new TowerUpgradeLevel { Level = upgrade });
        tower.Set(new TowerLevel { Level = level });
        tower.Set(new AbilityList { AbilitiesEntities = new(3) });
        SetCommon(tower);
        foreach (var component in does.TowerComponents) tower.Set(component.Build(context));
        foreach (var effect in does.TowerInstallPacks) tower.Set(effect.Build(context));
        var drop = context.Storage.Trees.Of(imitator ?? config).Drop;
        tower.Set(new TowerDrop { Drop = drop });
        tower.Set(new ThrowDraggingTowerEffect { Node = drop.Build(context) });
        // The order of the trees matters: the first one becomes entry 0 of the list, which is the
        // one MainAbility returns.
        foreach (var trees in does.Abilities) tower.Get<AbilityList>().AbilitiesEntities.Add(CreateAbility(trees));
        tower.Set<UpdateStatsEvent>();
        // Tower and place must point at each other. LeaveBoard frees the place only if the place's
        // link still names this tower.
        place.Set(new TowerEntityLink { TowerEntity = tower });
        does.InitializeTowerNodeConfig?.Build(context).Perform(tower);
        shown.Get<TowerView>()?.Show(tower);
        return tower;

        void SetCommon(Entity entity)
        {
            entity.Set(inTeam);
            // For an imitator this is its real type, while TowerConfigLink holds the imitated one.
            // Searches by type therefore find it under its real id, but its attributes come from
            // the imitated config.
            entity.Set(new TowerTypeId { Id = (imitator ?? config).Id });
            entity.Set(new TowerConfigLink { Link = config });
            entity.Set(new DeltaTime { DeltaTimeValue = world.DeltaTime });
            // One index serves both the deck and the list of type entities, so the two must keep
            // the same order. If the type isn't in the owner's deck, the component is left out.
            if (slot >= 0) entity.Set(new TowerTypeEntity { Entity = owner.Get<TowerTypesEntities>().Towers[slot] });
        }

        Entity CreateAbility(AbilityTrees trees)
        {
            var ability = world.CreateEntity();
            foreach (var component in trees.Components) ability.Set(component.Build(context));
            ability.Set(new TransformComponent { Transform = shown.Transform });
            ability.Set(new TowerPlaceEntityLink { TowerPlaceEntity = place });
            ability.Set(new TowerEntityLink { TowerEntity = tower });
            ability.Set(new DelayEffects { Effects = new() });
            ability.Set(new Buffs { Buffers = new() });
            ability.Set<ChangedBuffsFlag>();
            SetCommon(ability);
            // Components built from the trees can't know this ability, its scene object or its
            // animator beforehand, so these links are filled in here, each only if the ability has
            // the component.
            if (ability.Has<NsSourceDamageLink>()) ability.Get<NsSourceDamageLink>().Source = ability;
            if (ability.Has<WeaponShootTransform>()) ability.Get<WeaponShootTransform>().ShootTransform = shown.Transform;
            if (ability.Has<AbilityLink>()) ability.Get<AbilityLink>().AbilityEntity = ability;
            if (ability.Has<TowerAnimatorLink>()) ability.Get<TowerAnimatorLink>().Animator = animator;
            // This must follow the components, since attributes are written only into those that
            // the ability already has.
            UpdateAbilitiesAttributesHelper.UpdateAttributes(ability, config, level, tier, upgrade, ability.Get<AbilityTag>().Tag);
            foreach (var effect in trees.InstallPacks) ability.Set(effect.Build(context));
            trees.InitializeNodeConfig?.Build(context).Perform(ability);
            return ability;
        }
    }
}
