using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Ranks;

/// <summary>Whoever closed the game in a battle reads why his rating has fallen.</summary>
public sealed class LeftBattleNews(LeftBattle battle, Screens screens, LocalizationManager texts) : IMenuNews
{
    public int Order => 5;

    public bool IsDue => battle.Cost < 0;

    public Task Show()
    {
        var lost = battle.Cost;
        battle.Cost = 0;
        return screens.ShowScreenOnMainLayer<NoticeScreen>(notice => notice.Initialize(
            texts.GetLocalization("DEFEAT_KEY"), texts.GetLocalization("LEFT_BATTLE", "Ranks").With(texts.Amount(lost)), "ui/skull"));
    }
}
