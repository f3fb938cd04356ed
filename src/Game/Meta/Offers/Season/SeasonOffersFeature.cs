using Autofac;
using Corvane.Data.Features;
using Corvane.Meta.Offers.Predictors;

namespace Corvane.Meta.Offers.Season;

public sealed class SeasonOffersFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(SeasonOffersController), typeof(SeasonRewards)];

    protected override void Load(ContainerBuilder builder)
    {
        base.Load(builder);
        builder.RegisterType<PredictorData>();
    }
}
