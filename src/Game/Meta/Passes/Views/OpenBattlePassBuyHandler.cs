using Corvane.Data.Records.Passes;
using Corvane.Meta.Menu;
using Corvane.Meta.Quests;
using Corvane.Ui;

namespace Corvane.Meta.Passes.Views;

/// <summary>Offers the golden pass in the way that has most to say to the player now, and leads whoever takes it to his rewards.</summary>
public sealed class OpenBattlePassBuyHandler(BattlePassController pass, BattlePassData data, QuestController quests, Screens screens)
{
    /// <summary>The player has heard of it too seldom, or there is something new to say.</summary>
    public bool IsDue => pass.IsAccessBattlePass && !pass.IsPremium && (!data.ShowedCommonBpBuyScreen.Value || data.GridBpBuyScreenFlag || HasQuestsToOffer);

    /// <summary>Nothing but golden quests is left to do today, once a season.</summary>
    private bool HasQuestsToOffer => !data.ShowedOfferBpBuyScreen.Value
        && quests.DayQuests.Concat(quests.SeasonQuests).Any(static quest => quest.Record.IsPremium)
        && quests.DayQuests.All(static quest => quest.Record.IsPremium
            || quest.IsCompleted
            || quest.Config.Id is QuestLoader.ChestQuest or QuestLoader.BreakQuest);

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
