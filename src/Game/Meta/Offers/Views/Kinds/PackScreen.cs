using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Stages;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>Several things for one price.</summary>
public sealed class PackScreen : OfferScreen
{
    protected override void Fill()
    {
        var stage = OfferStages.Create(Offer.Id, [.. Offers.GetPacks(Offer)[0].Rewards.Select(Rewards.LookOf)]);
        Present(stage.Mood);
        Stand.Add(new SceneObject(stage.GetType().Name, Rect.Fill()) { stage });
        if (stage.Goods.Count == 0) ShowNote(Texts.GetLocalization($"Offers/{Offer.Id}_TEXT"));
        ShowPack();
    }
}
