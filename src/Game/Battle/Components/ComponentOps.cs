namespace Corvane.Battle.Components;

/// <summary>The operations that steps of trees may do with a component. A tree that needs any other operation fails while it is built.</summary>
[Flags]
public enum ComponentOps
{
    None = 0,
    Set = 1,
    /// <summary>For hooks: a step may set the component if it brings along a new tree for it, as an <c>EffectConfig</c> does.</summary>
    SetByConfig = 2,
    Remove = 4,
    Copy = 8,
    Swap = 16,
    Has = 32,
    With = 64,
    Without = 128,
    Filters = With | Without,
}

/// <summary>Lists the operations that trees may do with the component. Without this attribute they may do none.</summary>
[AttributeUsage(AttributeTargets.Struct)]
public sealed class OpsAttribute(ComponentOps ops) : Attribute
{
    public ComponentOps Ops { get; } = ops;
}
