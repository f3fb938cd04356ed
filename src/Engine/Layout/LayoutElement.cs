using Corvane.Engine.Scene;

namespace Corvane.Engine.Layout;

/// <summary>What an object asks of the row or column it stands in.</summary>
public sealed class LayoutElement : Behaviour
{
    private float _minWidth, _minHeight, _flexible;

    public float MinWidth { get => _minWidth; set => Set(ref _minWidth, value); }

    public float MinHeight { get => _minHeight; set => Set(ref _minHeight, value); }

    /// <summary>Its part of the length that the others leave free: twice as much as one with half the number.</summary>
    public float Flexible { get => _flexible; set => Set(ref _flexible, value); }

    /// <summary>The layout passes it over.</summary>
    public bool Ignored { get; init; }

    private void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        if (IsWorking) Object.Parent?.NeedsLayout();
    }
}
