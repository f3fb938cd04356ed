using Corvane.Engine.Scene;
using Corvane.Meta.Shop;
using Corvane.Meta.Shop.Views;

namespace Corvane.Meta.Summon.Views;

/// <summary>Shows the <see cref="SummonButton"/> in the shop, below the batteries and accumulators.</summary>
public sealed class SummonSection(SummonButton summon, ShopNews news) : ShopSection
{
    public override int Order => 65;

    public override float Height => SummonButton.Height + 50;

    public override bool IsShown => news.HasPower;

    protected override void OnAwake() => Object.Add(new SceneObject("Summon", Rect.At(24, 14, SummonButton.Width, SummonButton.Height)) { summon });
}
