using System.Collections.Concurrent;

namespace Corvane.Ecs;

/// <summary>A component type and its number, which it gets when it is first used. Several threads can use it at the same time.</summary>
internal abstract class ComponentType
{
    private static readonly ConcurrentDictionary<Type, ComponentType> ByType = [];
    private static readonly ComponentType[] ByNumber = new ComponentType[ComponentMask.Capacity];
    private static int s_count;

    protected ComponentType(Type type)
    {
        Type = type;
        Number = Interlocked.Increment(ref s_count) - 1;
        if (Number >= ByNumber.Length) throw new InvalidOperationException($"More than {ByNumber.Length} component types: widen {nameof(ComponentMask)}.");
        ByNumber[Number] = this;
    }

    public Type Type { get; }
    public int Number { get; }

    public abstract void Set(Entity entity, IComponent boxed);

    public static ComponentType Of(int number) => ByNumber[number];

    public static ComponentType Of(Type type) => ByType.GetOrAdd(type, static type =>
    {
        if (!type.IsValueType || !typeof(IComponent).IsAssignableFrom(type))
            throw new ArgumentException($"{type.Name} is no component: it must be a struct that implements {nameof(IComponent)}.");
        return (ComponentType)typeof(ComponentType<>).MakeGenericType(type).GetField(nameof(ComponentType<>.Instance))!.GetValue(null)!;
    });
}

internal sealed class ComponentType<T>() : ComponentType(typeof(T)) where T : struct, IComponent
{
    public static readonly ComponentType<T> Instance = new();

    // These are fields of their own, so that the compiled code treats them as constants.
    public static readonly int Index = Instance.Number, Word = Index / 64;
    public static readonly ulong Bit = 1UL << Index;

    public override void Set(Entity entity, IComponent boxed) => entity.Set((T)boxed);
}
