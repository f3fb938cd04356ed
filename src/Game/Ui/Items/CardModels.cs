using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>A card as a list shows it, and where the player stands with it.</summary>
public interface ICardModel : IItemModel
{
    /// <summary>Without one, only the picture is shown.</summary>
    ICardState? State { get; }
}

public sealed record CharacterModel(TowerConfig Config, ICardState? State, CharacterViewState? ViewState = null) : ICardModel
{
    public override string ToString() => Config.Key;
}

/// <param name="CheckNewElement">Marks a card that the player has not looked at yet.</param>
/// <param name="SourceDescription">Where a card that was not found comes from.</param>
public sealed record CharacterViewState(bool CheckNewElement, string SourceDescription = "")
{
    /// <summary>The week favours the card's faction.</summary>
    public bool FactionElement { get; init; }
}

public sealed record HeroModel(HeroConfig Config, ICardState? State, HeroViewState? ViewState = null) : ICardModel
{
    /// <summary>There is nothing to be done for him yet. One who is open, but was not called yet, already collects cards.</summary>
    public bool IsClosed => State is not { Found: true } && (Config.InDevelop || State is not { Blocked: false, Cards: > 0 });

    public override string ToString() => Config.Key;
}

/// <param name="Selected">The hero of the current deck.</param>
public sealed record HeroViewState(bool CheckNewElement, bool Selected, string SourceDescription = "");

public sealed record EquipmentModel(EquipmentConfig Config, EquipmentState State, EquipmentViewState ViewState) : ICardModel
{
    ICardState ICardModel.State => State;

    public override string ToString() => $"{Config.EquipmentType} {State.Id}";
}

/// <param name="CanMerge">There is a second one for it.</param>
/// <param name="SoftCurrency">The player's gold, which a level costs beside the pieces.</param>
/// <param name="CheckNewElement">Marks an item that the player has not looked at yet.</param>
/// <param name="Selected">It lies on the table of the workshop.</param>
/// <param name="Applied">Whether a hero wears it.</param>
/// <param name="Locked">It can't be chosen now.</param>
public sealed record EquipmentViewState(
    bool CanMerge = false,
    int SoftCurrency = 0,
    bool CheckNewElement = false,
    bool Selected = false,
    EAppliedType Applied = EAppliedType.None,
    bool Locked = false);
