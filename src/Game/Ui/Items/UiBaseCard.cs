using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>The base of the cards of towers, heroes and gear in lists. It shows the progress to the next level and animates the level-up.</summary>
public abstract class UiBaseCard(LocalizationManager texts) : AnimatedItemView
{
    private readonly Card _card = new(new("", ERarityType.Common));

    /// <summary>Whether the progress bar is hidden, as in the deck.</summary>
    public bool HidesProgress { get; init; }

    public ICardModel? CardModel => (ICardModel?)Model;

    protected LocalizationManager Texts { get; } = texts;

    protected bool IsFound => CardModel is { State.Found: true };

    public override void UpdateView()
    {
        if (CardModel is not { } model) return;
        _card.Look = Describe();
        if (HasProgress && !HidesProgress) _card.Progress = GetProgress(model.State!.Level, model.State.Cards);
        else _card.Progress = null;
        Interactable = !IsInDevelopment || IsFound;
    }

    /// <summary>
    /// Creates the animation of a level-up, which the caller has to play: the cards in the bar are spent, then <paramref name="actual"/> is shown.
    /// </summary>
    public Tween GetLevelUp(ICardModel actual, ICardModel previous, float seconds)
    {
        var (before, after, left) = (previous.State!, actual.State!, 1f);
        return new Sequence()
            .Then(Moves.Number(() => left, Spend, 0, seconds))
            .Then(() => Init(actual))
            .Then(SetPunchScale);

        void Spend(float value)
        {
            left = value;
            // If the level has cost no cards, the bar stays as it is.
            if (GetNeededCards(before.Level) is > 0 and var needed)
                _card.Progress = new(value, Texts.Progress((int)float.Lerp(after.Cards, before.Cards, value), needed), false) { IsGreen = true };
        }
    }

    /// <summary>Whether the card isn't released yet, so that nobody can play it.</summary>
    protected virtual bool IsInDevelopment => false;

    /// <summary>Whether the card has a progress bar, since the player collects cards for its next level.</summary>
    protected virtual bool HasProgress => IsFound;

    /// <summary>Creates the look of the card without its progress bar.</summary>
    protected abstract CardLook Describe();

    /// <summary>How many cards the next level costs. 0 if there is none.</summary>
    protected abstract int GetNeededCards(int level);

    protected string Text(string key, string group = "") => Texts.GetLocalization(key, group);

    protected string? Sign(bool isNew) => isNew ? Text("NEW", "Ui").ToUpper(Texts) : null;

    protected override void OnAwake() => Object.Add(_card);

    protected virtual CardProgress GetProgress(int level, int cards)
    {
        var needed = GetNeededCards(level);
        return needed == 0
            ? new(1, Text("MAX_KEY").ToUpper(Texts), false)
            : new(Math.Min(1, cards / (float)needed), Texts.Progress(cards, needed), cards >= needed);
    }
}
