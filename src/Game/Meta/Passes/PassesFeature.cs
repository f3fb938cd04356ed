using Corvane.Data.Features;
using Corvane.Meta.Passes.Crit;
using Corvane.Meta.Passes.Views;

namespace Corvane.Meta.Passes;

/// <summary>Registers the services of seasons, passes and the crit track.</summary>
public sealed class PassesFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(SeasonCalendar), typeof(SeasonPassServices), typeof(BattlePassController), typeof(ChampionsBattlePassController), typeof(PassSeasons),
        typeof(BPPointsBufferController), typeof(CritRewardsService),
    ];

    protected override IEnumerable<Type> SceneServices => [typeof(OpenBattlePassBuyHandler)];
}
