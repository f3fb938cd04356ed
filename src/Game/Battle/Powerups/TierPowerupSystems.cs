using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Towers;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Chance;

namespace Corvane.Battle.Powerups;

/// <summary>A powerup that gives some of the towers that result from merges another tier.</summary>
/// <typeparam name="T">The component that marks this kind of powerup.</typeparam>
/// <param name="tiers">How many tiers are added; negative to take some away.</param>
/// <param name="vfx">The effect that is shown on the new tower.</param>
public abstract class MergePowerupSystem<T>(int tiers, string vfx, Random random) : PowerupSystem<T> where T : struct, IComponent
{
    private const float Chance = 0.25f;

    private Filter _merges = null!;

    public override void Awake()
    {
        base.Awake();
        _merges = World.Filter.AtOnce<InstallTowerOnPlaceRequest>().With<TowerInstallationByMerge>().With<TowerTier>().With<TargetEntity>().Build();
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

/// <summary>Raises some towers of each side by a tier, at random.</summary>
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
