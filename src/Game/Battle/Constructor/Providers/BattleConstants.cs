using Corvane.Config.Waves;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A number that is the same in the whole battle. Lengths are in units of its world, times in seconds.</summary>
public abstract class ConstantFloatProvider(float value) : IFloatValueProvider
{
    public float GetValue(Entity entity) => value;
}

public sealed class AOEConstantRadiusProvider() : ConstantFloatProvider(GameConstants.AoeRadius);

/// <summary>The time between two steps of what works on for a while.</summary>
public sealed class TickProvider() : ConstantFloatProvider(GameConstants.Tick);

public sealed class DefaultSpeedProjectileProvider() : ConstantFloatProvider(10);

/// <summary>For what a projectile lets go on its way.</summary>
public sealed class DefaultSubSpeedProjectileProvider() : ConstantFloatProvider(5);

public sealed class ParabolicSpeedProjectileProvider() : ConstantFloatProvider(4);

public sealed class ParabolicSubSpeedProjectileProvider() : ConstantFloatProvider(3);

public sealed class TomahawkBoostPhaseDelayProvider() : ConstantFloatProvider(4);

public sealed class UnitConfigSpeedProvider : IFloatValueProvider
{
    public required UnitConfig UnitConfig { get; init; }

    public float GetValue(Entity entity) => UnitConfig.Speed;
}

public sealed class VfxConfigTimeLife : IFloatValueProvider
{
    private VfxConfig _config = null!;

    public required string VfxId { get; init; }

    public void OnBuild(IBuildContext context) => _config = context.GetVfx(VfxId);

    public float GetValue(Entity entity) => _config.LifeTime;
}
