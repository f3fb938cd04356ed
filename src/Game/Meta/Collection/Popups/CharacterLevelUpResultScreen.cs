/*
 * Prepares the level-up popup for a tower and reports through its closing result whether a further
 * level was earned. It adds no level itself: CharacterScreen.ShowLevelUp waits for
 * ClosingResult.Ads and then does so.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>The popup that celebrates a tower's new level. After some levels, it offers the next one for a short break.</summary>
public sealed class CharacterLevelUpResultScreen(UiBaseCharacterCard card, RewardedBreaks breaks) : LevelUpResultScreen
{
    private string _news = "";

    /// <summary>
    /// Call this once per screen, as it adds a click handler to More.
    /// </summary>
    public void Initialize(TowerConfig tower, ICardState previous, ICardState actual, bool canRiseAgain)
    {
        _news = $"collection_id:{tower.Id}/level:{actual.Level}";
        OffersMore = canRiseAgain;
        CanRefuse = !breaks.AreFree;
        More.Clicked += () => Forget(RiseAgain());
        Enough.Look = new(Texts.GetLocalization("BUTTON_CONTINUE", "Ui").ToUpper(Texts)) { Tones = Palette.Blue, Lip = 14 };
        More.Look = new(Texts.GetLocalization("ONE_MORE_LEVEL", "Collection").With(actual.Level + 1).ToUpper(Texts))
        {
            Picture = breaks.Sign, Tones = Palette.Purple, Lip = 14,
        };
        // The new state goes before the old one here, the reverse of this method's own parameters.
        Initialize(tower, new CharacterModel(tower, actual), new CharacterModel(tower, previous));
    }

    protected override UiBaseCard Card => card;

    protected override void GoOn()
    {
        Analytics.LogTapTab("character_level_up_result", nameof(CharacterLevelUpResultScreen), "continue", _news);
        base.GoOn();
    }

    private async Task RiseAgain()
    {
        // If the break isn't completed, the popup stays open and the player can choose again.
        if (await breaks.Take(AdPlacement.CharacterUpgradeRV)) Close(ClosingResult.Ads);
    }
}
