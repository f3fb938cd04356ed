using Corvane.Config.Cards;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>The card of a hero. One who is open for the player, but was not called yet, already collects cards.</summary>
public sealed class UiBaseHeroCard(HeroesConfig heroes, LocalizationManager texts) : UiBaseCard(texts)
{
    public HeroModel? HeroModel => (HeroModel?)Model;

    protected override bool HasProgress => IsFound || (!IsInDevelopment && HeroModel is { State: { Blocked: false, Cards: > 0 } });

    protected override bool IsInDevelopment => HeroModel is { Config.InDevelop: true };

    protected override CardLook Describe()
    {
        var (hero, state, view) = HeroModel!;
        return new(hero.PreviewSprite, hero.RarityType, state is { Level: > 0 } ? LevelText(state.Level) : Text("NOT_SUMMON_KEY"))
        {
            Source = HasProgress ? null : view?.SourceDescription ?? "",
            Sign = Sign(state is { Blocked: false, New: true } && view is { CheckNewElement: true }),
            IsChosen = view is { Selected: true },
        };
    }

    protected override int GetNeededCards(int level) => heroes.GetLevelDataForNextLevel(level, HeroModel!.Config.RarityType).CardsCount;
}
