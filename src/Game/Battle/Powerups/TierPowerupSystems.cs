using Corvane.Battle.Components;
using Corvane.Battle.Towers;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Chance;

namespace Corvane.Battle.Powerups;

/// <summary>Some merges end otherwise than expected.</summary>
public abstract class MergePowerupSystem<T>(int tiers, string vfx, Random random) : PowerupSystem<T> where T : struct, IComponent
{
    private const float Chance = 0.25f;

    private Filter _merges = null!;

    public override void Awake()
    {
        base.Awake();
        // Before the new tower is built.
        _merges =
            World.Filter.With<InstallTowerOnPlaceRequest>().With<TowerInstallationByMerge>().With<TowerTier>().With<TargetEntity>().With<WaitFrame>().Build();
    }

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var merge in _merges)
        {
            if (random.NextSingle() >= Chance || !merge.Get<TowerTier>().TryAddTier(tiers)) continue;
            if (merge.Get<TargetEntity>().Target is { } place && place.IsValid())
                World.CreateVfx(vfx, place.Get<PositionComponent>().Position);
        }
    }
}

public sealed class WildGrowthPowerupSystem(Random random) : MergePowerupSystem<WildGrowthPowerup>(1, VfxIds.WildGrowthPowerup, random);

public sealed class FailurePowerupSystem(Random random) : MergePowerupSystem<FailurePowerup>(-1, VfxIds.FailurePowerup, random);

/// <summary>Lifts some towers of each team.</summary>
public sealed class GuidancePowerupSystem(Random random) : GiftPowerupSystem<GuidancePowerup>
{
    private const int Towers = 2;

    protected override void Give(Entity team)
    {
        var towers = team.Get<Team>().Towers.Where(static tower => tower.IsValid() && !tower.Has<ClearEntity>()).ToList();
        random.Shuffle(towers);
        foreach (var tower in towers.Take(Towers))
        {
            if (!tower.ChangeTier(1)) continue;
            tower.Set(new SetAnimationTrigger { Trigger = "Upgrade" });
            World.CreateVfx(VfxIds.GuidancePowerup, tower, canFollowParent: false);
        }
    }
}
