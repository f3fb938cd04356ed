using Corvane.Battle;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Meta.Economy;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>Offers some more gold after a co-op battle for a short break, once for each battle.</summary>
public sealed class CoopBonus(InventoryItemsService items, CoopConfig config)
{
    private const float Share = 0.1f;

    /// <summary>The smallest bonus for a whole stage. If fewer waves were completed, it is reduced accordingly.</summary>
    private const int Least = 100;

    /// <summary>Sets the bonus that is offered for the battle.</summary>
    public void Prepare(BattleSetup setup, EndedBattle battle)
    {
        if (setup.Stage is not { } stage || !battle.IsPaid) return;
        var gold = battle.Rewards.Where(static reward => reward.BattleResultType is EBattleRewardType.CoopWaves or EBattleRewardType.Premium)
            .SelectMany(static reward => reward.RewardItems)
                .Where(static item => item.InventoryType == EInventoryType.SoftCurrency)
                .Sum(static item => item.Count);
        battle.CoopBonus = Math.Max(Least * battle.Waves / config.GetCoopStageRewardData(stage.CoopChapter, stage.CoopStage).WaveCount, (int)(gold * Share));
    }

    /// <summary>Pays the offered bonus. Null if there is none, or it was paid before.</summary>
    public InventoryItem? Take(EndedBattle battle)
    {
        if (battle.CoopBonus == 0) return null;
        var bonus = new InventoryItem(EInventoryType.SoftCurrency, battle.CoopBonus);
        battle.CoopBonus = 0;
        items.PipelineApplyReward(bonus, "coop_bonus_soft");
        return bonus;
    }
}
