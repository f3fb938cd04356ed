using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A buff that is one value.</summary>
public abstract class BaseBuffProvider(Func<float, IBuff> make) : IBuffProvider
{
    public required IFloatValueProvider ValueProvider { get; init; }

    public IBuff GetBuff(Entity entity) => make(ValueProvider.GetValue(entity));
}

/// <summary>A value for a time.</summary>
public abstract class TimedBuffProvider(Func<float, float, IBuff> make) : IBuffProvider
{
    public required IFloatValueProvider ValueProvider { get; init; }
    public required IFloatValueProvider TimerProvider { get; init; }

    public IBuff GetBuff(Entity entity)
    {
        var value = ValueProvider.GetValue(entity);
        return make(value, TimerProvider.GetValue(entity));
    }
}

/// <summary>A buff whose values stand in a component of the giver, which must have it.</summary>
public abstract class ComponentBuffProvider<T>(Func<T, IBuff> make) : IBuffProvider where T : struct, IComponent
{
    public IBuff GetBuff(Entity entity) => make(entity.Get<T>());
}
