using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Hub;

namespace Corvane.Meta.Summon.Views;

/// <summary>The summon on the events tab.</summary>
public sealed class SummonPanel(SummonButton summon) : EventsPanel
{
    public override float Height => SummonButton.Height;

    public override int Order => 10;

    protected override void OnAwake() => Object.Add(new SceneObject("Summon", Rect.Fill()) { summon });
}
