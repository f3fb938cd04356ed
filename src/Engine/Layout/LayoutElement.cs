using Corvane.Engine.Scene;

namespace Corvane.Engine.Layout;

/// <summary>Tells the layout of the parent how to place this object.</summary>
public sealed class LayoutElement : Behaviour
{
    private float _minWidth, _minHeight, _flexible;

    public float MinWidth { get => _minWidth; set => Set(ref _minWidth, value); }

    public float MinHeight { get => _minHeight; set => Set(ref _minHeight, value); }

    /// <summary>The object's share of the free length in a row or column, compared to those of the others. 0 if it doesn't grow.</summary>
    public float Flexible { get => _flexible; set => Set(ref _flexible, value); }

    /// <summary>Whether the layout leaves the object out.</summary>
    public bool Ignored { get; init; }

    private void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        if (IsWorking) Object.Parent?.NeedsLayout();
    }
}
