using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>A card in a list, and how far the player has come with it.</summary>
public interface ICardModel : IItemModel
{
    /// <summary>How far the player has come with the card. If null, the card is shown without a level and a progress bar.</summary>
    ICardState? State { get; }
}

/// <summary>The card of a tower in a list.</summary>
public sealed record CharacterModel(TowerConfig Config, ICardState? State, CharacterViewState? ViewState = null) : ICardModel
{
    public override string ToString() => Config.Key;
}

/// <summary>How the card of a tower is shown in a list.</summary>
/// <param name="CheckNewElement">Whether the card is marked as new if the player hasn't looked at it yet.</param>
/// <param name="SourceDescription">Where the player can get the card, for one that he doesn't have yet.</param>
public sealed record CharacterViewState(bool CheckNewElement, string SourceDescription = "")
{
    /// <summary>Whether the week favours the tower's faction. Then the shield on the card shines.</summary>
    public bool FactionElement { get; init; }
}

/// <summary>The card of a hero in a list.</summary>
public sealed record HeroModel(HeroConfig Config, ICardState? State, HeroViewState? ViewState = null) : ICardModel
{
    /// <summary>Whether the player neither has the hero nor has begun to collect cards for him.</summary>
    public bool IsClosed => State is not { Found: true } && (Config.InDevelop || State is not { Blocked: false, Cards: > 0 });

    public override string ToString() => Config.Key;
}

/// <summary>How the card of a hero is shown in a list.</summary>
/// <param name="Selected">Whether the hero is in the current deck.</param>
public sealed record HeroViewState(bool CheckNewElement, bool Selected, string SourceDescription = "");

/// <summary>The card of a piece of gear in a list.</summary>
public sealed record EquipmentModel(EquipmentConfig Config, EquipmentState State, EquipmentViewState ViewState) : ICardModel
{
    ICardState ICardModel.State => State;

    public override string ToString() => $"{Config.EquipmentType} {State.Id}";
}

/// <summary>How the card of a piece of gear is shown in a list.</summary>
/// <param name="CanMerge">Whether the player has a second piece with which this one can be merged.</param>
/// <param name="SoftCurrency">The player's gold. The next level costs gold as well as pieces.</param>
/// <param name="CheckNewElement">Whether the card is marked as new if the player hasn't looked at it yet.</param>
/// <param name="Selected">Whether the piece lies on the table of the workshop.</param>
/// <param name="Applied">Whether a hero wears the piece.</param>
/// <param name="Locked">Whether the piece can't be chosen now.</param>
public sealed record EquipmentViewState(
    bool CanMerge = false,
    int SoftCurrency = 0,
    bool CheckNewElement = false,
    bool Selected = false,
    EAppliedType Applied = EAppliedType.None,
    bool Locked = false);
