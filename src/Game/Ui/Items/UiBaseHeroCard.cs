using Corvane.Config.Cards;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>The card of a hero in a list.</summary>
public sealed class UiBaseHeroCard(HeroesConfig heroes, LocalizationManager texts) : UiBaseCard(texts)
{
    public HeroModel? HeroModel => (HeroModel?)Model;

    /// <summary>Whether the card is lower than usual, as in the list of heroes that the player doesn't have.</summary>
    public bool IsLow { get; init; }

    protected override bool HasProgress => HeroModel is { IsClosed: false };

    protected override bool IsInDevelopment => HeroModel is { Config.InDevelop: true };

    protected override CardLook Describe()
    {
        var (hero, state, view) = HeroModel!;
        return new(hero.PreviewSprite, hero.RarityType, state is { Level: > 0 } ? Texts.Level(state.Level) : Text("NOT_SUMMON_KEY"))
        {
            Source = HasProgress ? null : view?.SourceDescription ?? "",
            Sign = Sign(state is { Blocked: false, New: true } && view is { CheckNewElement: true }),
            IsChosen = view is { Selected: true },
            IsLow = IsLow,
        };
    }

    protected override int GetNeededCards(int level) => heroes.GetLevelDataForNextLevel(level, HeroModel!.Config.RarityType).CardsCount;
}
