using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Ranks;

/// <summary>Tells the player in the menu why his rating has fallen, if he closed the game during a battle.</summary>
public sealed class AbandonedBattleNews(PlayerRatingData rating, LocalStorage storage, Screens screens, LocalizationManager texts) : IMenuNews
{
    public int Order => 5;

    public bool IsDue => rating.CostOfLeaving < 0;

    public Task Show()
    {
        var lost = rating.CostOfLeaving;
        rating.CostOfLeaving = 0;
        storage.Save(rating);
        return screens.ShowScreenOnMainLayer<NoticeScreen>(notice => notice.Initialize(
            texts.GetLocalization("DEFEAT_KEY"), texts.GetLocalization("LEFT_BATTLE", "Ranks").With(texts.Amount(lost)), "ui/skull"));
    }
}
