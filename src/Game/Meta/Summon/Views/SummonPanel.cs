using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Hub;

namespace Corvane.Meta.Summon.Views;

/// <summary>Shows the <see cref="SummonButton"/> on the page of the events.</summary>
public sealed class SummonPanel(SummonButton summon) : EventsPanel
{
    public override float Height => SummonButton.Height;

    public override int Order => 10;

    protected override void OnAwake() => Object.Add(new SceneObject("Summon", Rect.Fill()) { summon });
}
