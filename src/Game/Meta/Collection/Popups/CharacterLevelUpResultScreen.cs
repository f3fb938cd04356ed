using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>The popup that celebrates a tower's new level. After some levels, it offers the next one for a short break.</summary>
public sealed class CharacterLevelUpResultScreen(UiBaseCharacterCard card, RewardedBreaks breaks) : LevelUpResultScreen
{
    private readonly Button _again = new(new()), _enough = new(new());
    private string _news = "";

    public void Initialize(TowerConfig tower, ICardState previous, ICardState actual, bool canRiseAgain)
    {
        _news = $"collection_id:{tower.Id}/level:{actual.Level}";
        _again.Object.Active = OffersMore = canRiseAgain;
        _enough.Object.Active = canRiseAgain && !breaks.AreFree;
        _again.Look = new(Texts.GetLocalization("ONE_MORE_LEVEL", "Collection").With(actual.Level + 1).ToUpper(Texts))
        {
            Picture = breaks.Sign, Tones = Palette.Purple, Lip = 14,
        };
        Initialize(tower, new CharacterModel(tower, actual), new CharacterModel(tower, previous));
    }

    protected override UiBaseCard Card => card;

    protected override IEnumerable<SceneObject> ComposeExtra()
    {
        _again.Clicked += () => Forget(RiseAgain());
        _enough.Clicked += GoOn;
        _enough.Look = new(Texts.GetLocalization("BUTTON_CONTINUE", "Ui").ToUpper(Texts)) { Tones = Palette.Blue };
        return [new("One more level", Rect.At(190, 1624, 700, 132)) { _again }, new("Enough", Rect.At(350, 1798, 380, 84)) { _enough }];
    }

    protected override void GoOn()
    {
        Analytics.LogTapTab("character_level_up_result", nameof(CharacterLevelUpResultScreen), "continue", _news);
        base.GoOn();
    }

    private async Task RiseAgain()
    {
        if (await breaks.Take(AdPlacement.CharacterUpgradeRV)) Close(ClosingResult.Ads);
    }
}
