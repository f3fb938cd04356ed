/*
 * Splits the season offer classes into those registered as services and those registered for
 * scenes.
 */
using Autofac;
using Corvane.Data.Features;
using Corvane.Meta.Offers.Predictors;
using Corvane.Meta.Offers.Season.Views;

namespace Corvane.Meta.Offers.Season;

/// <summary>Registers the services of the season offers.</summary>
public sealed class SeasonOffersFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(SeasonOffersController), typeof(SeasonRewards)];

    protected override IEnumerable<Type> SceneServices => [typeof(SeasonOfferScreens)];

    protected override void Load(ContainerBuilder builder)
    {
        base.Load(builder);
        // SeasonOffersController asks for a Func<PredictorData>; by Autofac's default, each call
        // of it builds a fresh description of the player.
        builder.RegisterType<PredictorData>();
    }
}
