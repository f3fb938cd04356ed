using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Stages;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>The popup of an offer with one pack of fixed content. Each pack has a stage of its own, see <see cref="OfferStages"/>.</summary>
public sealed class PackScreen : OfferScreen
{
    protected override void Fill()
    {
        var stage = OfferStages.Create(Offer.Id, [.. Offers.GetPacks(Offer)[0].Rewards.Select(Rewards.LookOf)]);
        stage.Asked += i => Explain(Offers.GetPacks(Offer)[0].Rewards[i]);
        Present(stage.Mood);
        Stand.Add(new SceneObject(stage.GetType().Name, Rect.Fill()) { stage });
        if (stage.Goods.Count == 0) ShowNote(Texts.GetLocalization($"Offers/{Offer.Id}_TEXT"));
        ShowPack();
    }
}
