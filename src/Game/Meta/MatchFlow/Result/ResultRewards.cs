/*
 * Stacks the reward lines of a finished battle from top to bottom, then a hint and the defeat
 * offer if they apply, and sizes the panel to fit. Show must run first, since it stores the battle
 * and the lines that ShowDefeat later uses to cross out a loss.
 */
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>The panel of the result page with all rewards: a line for each reason, and their sum.</summary>
public sealed class ResultRewards(
    LoseRewardItem defeat, Func<UIResultRewardItem> createRow, SceneDataTransfer transfer, LocalizationManager texts) : Behaviour
{
    private const float Top = 812, Edge = 36, RowHeight = UIResultRewardItem.Height, RowStep = 104, HintHeight = 96;

    private readonly List<UIResultRewardItem> _rows = [];
    private EndedBattle _battle = null!;

    /// <summary>Where the panel ends, in canvas units from the top. Known after <see cref="Show"/>.</summary>
    public float LowerEdge => Top + Rect.Height;

    public void Show(EndedBattle battle)
    {
        _battle = battle;
        var y = Edge;
        foreach (var reward in battle.Rewards)
        {
            var isTestSite = reward.BattleResultType == EBattleRewardType.TestSitePoints;
            var number = isTestSite ? transfer.TestSite!.Stake.Tickets : battle.Waves;
            AddRow().SetupEnable(reward, $"{number}", isTestSite || reward.BattleResultType == EBattleRewardType.CoopWaves);
        }
        // A single reward needs no sum. Otherwise the line for the sum is added while the
        // condition is evaluated, and a second one follows only if items are left over.
        if (battle.Rewards.Count > 1
            && AddRow().SetupTotal(InventoryItemsService.Collapse(battle.Rewards.SelectMany(static reward => reward.RewardItems))) is { Length: > 0 } rest)
            AddRow().SetupRest(rest);
        // Needs all lines at once so that their columns match, and must come before CrossOutLoss
        // empties the list.
        UIResultRewardItem.Arrange(_rows);
        if (!battle.IsPaid)
        {
            var why = texts.GetLocalization("UNPAID_DEFEAT", "Ui").With(battle.FirstPaidWave);
            Object.Add(Parts.Sentence(Rect.At(26, y, 928, HintHeight), why, Lettering.Plain(38)));
            y += HintHeight + RowStep - RowHeight;
        }
        if (defeat.Initialize(battle))
        {
            Object.Add(new SceneObject("Defeat", Rect.At(26, y, 928, LoseRewardItem.Height)) { defeat });
            y += LoseRewardItem.Height + RowStep - RowHeight;
        }
        if (battle.IsRatingSaved) CrossOutLoss();
        // Replaces the gap of 104 - 92 = 12 below the last part with the edge. Three lines alone
        // give y = 36 + 3 * 104 = 348, a height of 372 and a LowerEdge of 1184.
        Rect.Put(new(50, Top), new(980, y - (RowStep - RowHeight) + Edge));

        UIResultRewardItem AddRow()
        {
            var row = createRow();
            _rows.Add(row);
            Object.Add(row.Compose(Rect.At(26, y, 928, RowHeight)));
            y += RowStep;
            return row;
        }
    }

    /// <summary>Updates the lines after the lost rating was given back.</summary>
    public void ShowDefeat()
    {
        if (defeat.IsAlive) defeat.Show();
        if (_battle.IsRatingSaved) CrossOutLoss();
    }

    protected override void OnAwake()
    {
        Object.Add(new Visual(new PanelLook(Palette.LightPanel) { Radius = 50 }));
        defeat.Saved += ShowDefeat;
    }

    private void CrossOutLoss()
    {
        foreach (var row in _rows) row.CrossOutLoss();
        // A crossed-out number still starts with a minus, so a second call would draw another
        // stroke over it if the lines stayed listed.
        _rows.Clear();
    }
}
