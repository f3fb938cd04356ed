using Corvane.Data.Features;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.MatchFlow.Search;

namespace Corvane.Meta.MatchFlow;

/// <summary>From the search for a rival to the pay for the battle.</summary>
public sealed class MatchFlowFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(OpponentSearch), typeof(Matchmaker),
        typeof(BattleRewardsCounter), typeof(CoopRewardsCounter), typeof(LostRating), typeof(HelperChestOffer), typeof(CoopBonus), typeof(PremiumPreview),
        typeof(BattleAdvisor),
    ];
}
