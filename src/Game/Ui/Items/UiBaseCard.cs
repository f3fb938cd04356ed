using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>What the cards of towers, heroes and gear have in common: the way to the next level, and how they take it.</summary>
public abstract class UiBaseCard(LocalizationManager texts) : AnimatedItemView
{
    private readonly Card _card = new(new("", ERarityType.Common));

    /// <summary>In the deck, the level says enough.</summary>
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

    /// <summary>A change, ready to be played, that spends the cards before the player's eyes and ends with the new level.</summary>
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
            // Where a level costs no cards, none are seen going.
            if (GetNeededCards(before.Level) is > 0 and var needed)
                _card.Progress = new(value, Texts.Progress((int)float.Lerp(after.Cards, before.Cards, value), needed), false) { IsCall = true };
        }
    }

    /// <summary>Nobody can play it yet.</summary>
    protected virtual bool IsInDevelopment => false;

    /// <summary>Whether the player collects cards for it.</summary>
    protected virtual bool HasProgress => IsFound;

    /// <summary>Everything but the bar.</summary>
    protected abstract CardLook Describe();

    /// <summary>For the next level; 0 at the last one.</summary>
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
