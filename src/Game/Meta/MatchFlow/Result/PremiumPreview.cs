using Corvane.Battle;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Economy;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>A hint about the premium status after a battle.</summary>
/// <param name="Text">The text key of the hint.</param>
/// <param name="Items">The additional items that the status would have brought.</param>
public sealed record PremiumHint(string Text, IReadOnlyList<InventoryItem> Items);

/// <summary>Chooses the hint about the premium status after a battle: what it would have brought, or that today's free defeats are used up.</summary>
public sealed class PremiumPreview(PremiumStatusController premium, CoopConfig coop, TutorialData tutorial)
{
    /// <summary>Returns the hint for the battle. Null if there is nothing to say.</summary>
    public PremiumHint? GetHint(BattleSetup setup, EndedBattle battle)
    {
        if (!tutorial.FinishedTutorial.Value || setup.Mode == EBattleMode.TestSite) return null;
        if (premium.Active)
        {
            var lacksFreeDefeat = !setup.IsCoop && !battle.Won && !battle.IsSavedByPremium && premium.FreeLoseRemain == 0;
            return lacksFreeDefeat ? new("PREMIUM_PANEL_LOOSE_ACTIVE_SAFE_FINISHED", []) : null;
        }
        if (setup.Stage is { } stage)
        {
            var data = coop.GetCoopStageRewardData(stage.CoopChapter, stage.CoopStage);
            return new("PREMIUM_PANEL_WIN_OR_LOOSE_INACTIVE_COOP", [.. FindMore(EBattleRewardType.CoopWaves, data.PremSoftCoeff, data.PremBPPointsCoeff)]);
        }
        return battle.Won ? new("PREMIUM_PANEL_WIN_INACTIVE", [.. FindMore(EBattleRewardType.Victory, 1, 1)]) : new("PREMIUM_PANEL_LOOSE_INACTIVE", []);

        IEnumerable<InventoryItem> FindMore(EBattleRewardType reason, float gold, float points) =>
            from item in battle.Rewards.FirstOrDefault(reward => reward.BattleResultType == reason)?.RewardItems ?? []
            let factor = item.InventoryType switch { EInventoryType.SoftCurrency => gold, EInventoryType.BPPoint => points, _ => 0 }
            where (int)(item.Count * factor) > 0
            select new InventoryItem(item.InventoryType, (int)(item.Count * factor));
    }
}
