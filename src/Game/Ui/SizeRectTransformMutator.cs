using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>Gives its object's rectangle another size, always seen from the one it had at first.</summary>
public sealed class SizeRectTransformMutator : Behaviour
{
    private Vector2? _startSize;

    public void Mutate(Vector2 sizeMutator)
    {
        _startSize ??= Rect.Size;
        Rect.Size = _startSize.Value * sizeMutator;
    }
}
