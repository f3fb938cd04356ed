using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

/// <summary>
/// Installs the towers that were asked for. Bought ones are paid for only here, so that nobody pays for a place that is already taken.
/// </summary>
public sealed class InstallTowerSystem(TowerFactory towers, GameConfig config, DevSettings settings) : EntitySystem
{
    private const float BotDelayAfterBuying = 0.2f, BotDelayAfterMerging = 0.3f;

    /// <summary>How many seconds a new tower needs to land on its place, or to come out of a merge. It doesn't attack before.</summary>
    private const float ArrivalSeconds = 0.16f;

    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .On<InstallTowerOnPlaceRequest>().With<TowerTypeId>().With<TargetEntity>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (FindPlace(entity) is { } place) Install(entity, place);
        entity.Dispose();
    }

    /// <summary>
    /// The place for a new tower: the requested one, if it is still free. The result of a merge takes any other one then, since it must not
    /// get lost. Null if there is no place.
    /// </summary>
    private static Entity? FindPlace(Entity request)
    {
        var place = request.Get<TargetEntity>().Target;
        if (place.IsValid() && !place.Has<BusyPlace>()) return place;
        return request.Has<TowerInstallationByMerge>() ? request.GetTeam().Get<TeamTowerPlaces>().GetEmptyPlace() : null;
    }

    private static int? Wanted(int level) => level > 0 ? level : null;

    private void Install(Entity request, Entity place)
    {
        var inTeam = request.Get<InTeam>();
        var isBought = request.Get<InstallTowerOnPlaceRequest>().TowerIsBought;
        var price = isBought ? request.CostNextTower() : 0;
        if (isBought)
        {
            if (!inTeam.TeamEntity.TrySpendMana(price)) return;
            inTeam.Team.BoughtTowers++;
            World.RaiseEvent(new TowerBoughtEvent { Price = price }).Set(inTeam);
            World.CreateVfx(VfxIds.TowerSummon, place.Get<PositionComponent>().Position);
            Count(inTeam.TeamEntity);
        }

        place.Set<BusyPlace>();
        var id = request.Get<TowerTypeId>().Id;
        var form = id == TowerIds.Cosplayer ? inTeam.TeamEntity.GetCosplayerForm() : id;
        var tower = towers.Create(
            config.TowersConfig.GetConfigByTowerId(form),
            place,
            request.Has<TowerTier>() ? request.Get<TowerTier>().Tier : 1,
            request.Has<UpgradeLevel>() ? request.Get<UpgradeLevel>().Level : Wanted(settings.TowerUpgrade),
            form == id ? null : config.TowersConfig.GetConfigByTowerId(id),
            Wanted(settings.TowerLevel));
        // This buff marks the Cosplayer among the towers of the type that she imitates.
        if (form != id) tower.Get<AbilityList>().AbilitiesEntities[0].AddBuff(new NcCosplayerImitationBuffFlag());
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
            if (ability.Has<AttackTimer>()) ability.Get<AttackTimer>().Timer = Math.Max(ability.Get<AttackTimer>().Timer, ArrivalSeconds);
        if (request.Has<InstallPack>())
            foreach (var component in request.Get<InstallPack>().Components) tower.Set(component);
        tower.Set(new DelayBeforeBotCanUseTower { Delay = isBought ? BotDelayAfterBuying : BotDelayAfterMerging });
        inTeam.Team.Towers.Add(tower);

        var installed = World.RaiseEvent(new InstalledTowerEvent { Bought = isBought });
        installed.Set(new TargetEntity { Target = tower });
        installed.Set(inTeam);
        if (isBought) installed.Set<BoughtTowerFlag>();
        installed.SetComponentFromEntity<TowerInstallationByMerge>(request);
        installed.SetComponentFromEntity<AdditionalTowerInstallation>(request);

        if (request.Has<TowerInstallationByMerge>())
        {
            World.CreateVfx(VfxIds.TowerMerge, place.Get<PositionComponent>().Position);
            tower.Set(new SetAnimationTrigger { Trigger = "MergeSpawn" });
        }
        else tower.Set(new SetAnimationTrigger { Trigger = "Spawn" });

        if (request.Has<RenderLayer>()) tower.Set(new RenderLayerRequest { Layer = request.Get<RenderLayer>().Layer });
        if (request.Has<Buffs>() && request.Get<Buffs>().Buffers is { Length: > 0 } buffs)
            foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
                foreach (var buff in buffs)
                    ability.AddBuff(buff);
        if (request.Has<PartEffect>()) request.Get<PartEffect>().Node.Perform(tower);
    }

    private void Count(Entity team)
    {
        if (!team.Has<PlayerInstalledTowers>()) return;
        ref var installed = ref team.Get<PlayerInstalledTowers>();
        installed.Count++;
        installed.CountByWaves[Math.Min(World.Single<CommonWavesData>().WaveNumber, installed.CountByWaves.Length - 1)]++;
    }
}

/// <summary>Counts the player's merges by wave, and reports his purchases to the rest of the game.</summary>
public sealed class InstalledTowerEventSystem(GameEventsController events, BattleSetup setup) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.On<InstalledTowerEvent>().With<TargetEntity>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.GetTeam() is not { } team || !team.Has<PlayerMergedTowers>()) return;
        if (entity.Get<InstalledTowerEvent>().Bought) events.OnSummonTower.Raise(new(entity.Get<TargetEntity>().Target!.Get<TowerTypeId>().Id, setup.Mode));
        if (!entity.Has<TowerInstallationByMerge>()) return;
        var merged = team.Get<PlayerMergedTowers>().CountByWaves;
        merged[Math.Min(World.Single<CommonWavesData>().WaveNumber, merged.Length - 1)]++;
    }
}

public sealed class RemoveTowerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<RemoveTowerEvent>().With<TargetEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TargetEntity>().Target is { } tower && tower.IsValid()) tower.LeaveBoard();
    }
}

/// <summary>Counts down until a bot may use a tower that is new or was frozen.</summary>
public sealed class ClearDelayBeforeBotCanUseTowerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<DelayBeforeBotCanUseTower>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var delay = ref entity.Get<DelayBeforeBotCanUseTower>();
        delay.Delay -= deltaTime;
        if (delay.Delay <= 0) entity.Remove<DelayBeforeBotCanUseTower>();
    }
}
