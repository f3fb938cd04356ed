using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of providers for buffs that consist of one value.</summary>
public abstract class BaseBuffProvider(Func<float, IBuff> make) : IBuffProvider
{
    public required IFloatValueProvider ValueProvider { get; init; }

    public IBuff GetBuff(Entity entity) => make(ValueProvider.GetValue(entity));
}

/// <summary>Base class of providers for buffs that consist of a value and end after a time.</summary>
public abstract class TimedBuffProvider(Func<float, float, IBuff> make) : IBuffProvider
{
    public required IFloatValueProvider ValueProvider { get; init; }
    /// <summary>How many seconds the buff lasts.</summary>
    public required IFloatValueProvider TimerProvider { get; init; }

    public IBuff GetBuff(Entity entity)
    {
        var value = ValueProvider.GetValue(entity);
        return make(value, TimerProvider.GetValue(entity));
    }
}

/// <summary>
/// Base class of providers that take the values of a buff from a component of the entity that gives it. The entity must have the component.
/// </summary>
public abstract class ComponentBuffProvider<T>(Func<T, IBuff> make) : IBuffProvider where T : struct, IComponent
{
    public IBuff GetBuff(Entity entity) => make(entity.Get<T>());
}
