using Corvane.Data.Records.Passes;
using Corvane.Meta.Menu;
using Corvane.Meta.Quests;
using Corvane.Ui;

namespace Corvane.Meta.Passes.Views;

/// <summary>
/// Offers the golden side of the season's pass, with the popup that suits the player best now. After the purchase, it opens the pass.
/// </summary>
public sealed class OpenBattlePassBuyHandler(BattlePassController pass, BattlePassData data, QuestController quests, Screens screens)
{
    /// <summary>
    /// Whether the golden side should be offered to the player by itself: he hasn't seen the offer this season, or there is something new to show.
    /// </summary>
    public bool IsDue => pass.IsAccessBattlePass && !pass.IsPremium && (!data.ShowedCommonBpBuyScreen.Value || data.GridBpBuyScreenFlag || HasQuestsToOffer);

    /// <summary>Whether only golden quests are left to do today, and the player wasn't told of them yet this season.</summary>
    private bool HasQuestsToOffer => !data.ShowedOfferBpBuyScreen.Value
        && quests.DayQuests.Concat(quests.SeasonQuests).Any(static quest => quest.Record.IsPremium)
        && quests.DayQuests.All(static quest => quest.Record.IsPremium
            || quest.IsCompleted
            || quest.Config.Id is QuestLoader.ChestQuest or QuestLoader.BreakQuest);

    /// <summary>Opens the popup that offers the golden side. Does nothing if the player has it already.</summary>
    public async Task<ClosingResult> OpenBattlePassBuyScreen()
    {
        if (pass.IsPremium) return ClosingResult.Close;
        var answer = await (data.GridBpBuyScreenFlag ? screens.ShowScreenOnMainLayer<GridBpBuyScreen>()
            : HasQuestsToOffer ? screens.ShowScreenOnMainLayer<OfferBpBuyScreen>()
            : screens.ShowScreenOnMainLayer<BattlePassBuyScreen>(popup => popup.Initialize(pass)));
        if (answer != ClosingResult.Buy || screens.Screen<BattlePassScreen>() is not null || screens.Screen<MainScreen>() is not { } menu) return answer;
        menu.CloseAllOverTabs();
        await screens.ShowScreenOnMainLayer<BattlePassScreen>();
        return answer;
    }
}
