namespace Corvane.Engine.Scene;

/// <summary>How scene objects of one kind are made. Pools tell by it which of them can stand in for each other.</summary>
public sealed class Template(string name, Func<SceneObject> create)
{
    public string Name { get; } = name;

    public SceneObject Create() => create();

    public override string ToString() => Name;
}
