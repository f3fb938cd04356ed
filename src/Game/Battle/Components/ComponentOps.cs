namespace Corvane.Battle.Components;

/// <summary>What trees may do with a component. They refuse everything that a component does not list here.</summary>
[Flags]
public enum ComponentOps
{
    None = 0,
    Set = 1,
    /// <summary>Hooks only: set by the configuration of its tree, wrapped as a component.</summary>
    SetByConfig = 2,
    Remove = 4,
    Copy = 8,
    Swap = 16,
    Has = 32,
    With = 64,
    Without = 128,
    Filters = With | Without,
}

[AttributeUsage(AttributeTargets.Struct)]
public sealed class OpsAttribute(ComponentOps ops) : Attribute
{
    public ComponentOps Ops { get; } = ops;
}
