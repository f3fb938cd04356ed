using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>A bar that grows with its value.</summary>
/// <param name="line">The full bar, with its zero point at the end from which it grows.</param>
public sealed class ProgressLine(SceneObject line) : Behaviour, IProgressLine
{
    public float CurrentValue { get; private set; }

    protected override void OnStart() => SetValue(0);

    public void SetValue(float value)
    {
        CurrentValue = value;
        line.Transform.LocalScale = line.Transform.LocalScale with { X = value };
    }
}
