using Corvane.Data.Features;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.MatchFlow.Search;

namespace Corvane.Meta.MatchFlow;

/// <summary>Registers the services that find a rival for the player and pay him after the battle.</summary>
public sealed class MatchFlowFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(OpponentSearch), typeof(Matchmaker),
        typeof(BattleRewardsCounter), typeof(CoopRewardsCounter), typeof(LostRating), typeof(HelperChestOffer), typeof(CoopBonus), typeof(PremiumPreview),
        typeof(BattleAdvisor),
    ];
}
