using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Widgets;

/// <summary>One tab in the row along the lower edge; the selected one takes more room.</summary>
public sealed class FooterGroupButtonUI(Tab tab, LayoutElement layoutElement) : Behaviour
{
    private float _defaultHeight;

    /// <summary>How many times as large as the others the selected tab is.</summary>
    public float CoefficientScaleForActive { get; init; } = 1;

    public void Init(float horizontalLayoutGroupHeight) => _defaultHeight = horizontalLayoutGroupHeight;

    public void SelectActive(bool active)
    {
        tab.IsChosen = active;
        tab.Interactable = !active;
        layoutElement.MinHeight = active ? _defaultHeight * CoefficientScaleForActive : _defaultHeight;
        layoutElement.Flexible = active ? CoefficientScaleForActive : 1;
    }
}
