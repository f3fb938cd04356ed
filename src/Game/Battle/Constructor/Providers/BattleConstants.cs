using Corvane.Config.Waves;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of numbers that never change. Lengths are in world units, times in seconds.</summary>
public abstract class ConstantFloatProvider(float value) : IFloatValueProvider
{
    public float GetValue(Entity entity) => value;
}

/// <summary>The usual radius of hits that strike several units.</summary>
public sealed class AOEConstantRadiusProvider() : ConstantFloatProvider(GameConstants.AoeRadius);

/// <summary>The usual time between two hits or checks of a lasting effect.</summary>
public sealed class TickProvider() : ConstantFloatProvider(GameConstants.Tick);

/// <summary>The usual speed of a shot that flies straight.</summary>
public sealed class DefaultSpeedProjectileProvider() : ConstantFloatProvider(10);

/// <summary>The speed of what a straight shot releases on its way.</summary>
public sealed class DefaultSubSpeedProjectileProvider() : ConstantFloatProvider(5);

/// <summary>The usual speed of a shot that flies in an arc.</summary>
public sealed class ParabolicSpeedProjectileProvider() : ConstantFloatProvider(4);

/// <summary>The speed of what a shot in an arc releases on its way.</summary>
public sealed class ParabolicSubSpeedProjectileProvider() : ConstantFloatProvider(3);

public sealed class TomahawkBoostPhaseDelayProvider() : ConstantFloatProvider(4);

public sealed class UnitConfigSpeedProvider : IFloatValueProvider
{
    public required UnitConfig UnitConfig { get; init; }

    public float GetValue(Entity entity) => UnitConfig.Speed;
}

/// <summary>How many seconds a visual effect lasts, by its row in <c>effects.json</c>.</summary>
public sealed class VfxConfigTimeLife : IFloatValueProvider
{
    private VfxConfig _config = null!;

    public required string VfxId { get; init; }

    public void OnBuild(IBuildContext context) => _config = context.GetVfx(VfxId);

    public float GetValue(Entity entity) => _config.LifeTime;
}
