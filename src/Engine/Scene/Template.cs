namespace Corvane.Engine.Scene;

/// <summary>Creates scene objects of one kind. Object pools use it as a key: objects of the same template can be reused for each other.</summary>
public sealed class Template(string name, Func<SceneObject> create)
{
    public string Name { get; } = name;

    public SceneObject Create() => create();

    public override string ToString() => Name;
}
