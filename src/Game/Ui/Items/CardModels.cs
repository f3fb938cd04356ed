using Corvane.Config.Cards;
using Corvane.Data;

namespace Corvane.Ui.Items;

/// <summary>A card as a list shows it: who it is, and where the player stands with it.</summary>
public interface ICardModel : IItemModel
{
    ICardConfig Config { get; }

    /// <summary>Without one, only the picture is shown.</summary>
    ICardState? State { get; }
}

public sealed record CharacterModel(TowerConfig Config, ICardState? State, CharacterViewState? ViewState = null) : ICardModel
{
    ICardConfig ICardModel.Config => Config;

    public override string ToString() => Config.Key;
}

/// <param name="CheckNewElement">Marks a card that the player has not looked at yet.</param>
/// <param name="SourceDescription">Where a card that was not found comes from.</param>
public sealed record CharacterViewState(bool CheckNewElement, string SourceDescription = "");

public sealed record HeroModel(HeroConfig Config, ICardState? State, HeroViewState? ViewState = null) : ICardModel
{
    ICardConfig ICardModel.Config => Config;

    public override string ToString() => Config.Key;
}

/// <param name="Selected">The hero of the current deck.</param>
public sealed record HeroViewState(bool CheckNewElement, bool Selected, string SourceDescription = "");
