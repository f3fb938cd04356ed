using Corvane.Engine;

namespace Corvane.Data.Events;

/// <summary>Where the parts of the game tell each other that something happened. Anyone may raise an event.</summary>
public sealed class GameEventsController(Errors errors)
{
    /// <summary>A battle begins: the towers of the player's deck.</summary>
    public GameEvent<BattleModeData<int[]>> StartBattle { get; } = new(errors);

    /// <summary>A battle ended and its rewards are paid.</summary>
    public GameEvent<BattleResultData> OnEndBattle { get; } = new(errors);

    public GameEvent OnStartedNewSeason { get; } = new(errors);

    public GameEvent OnCloseRatingScreen { get; } = new(errors);

    public GameEvent<ReceivedCards<CharacterState>> OnGetCharacterCard { get; } = new(errors);

    public GameEvent<ReceivedCards<HeroState>> OnGetHeroCard { get; } = new(errors);

    public GameEvent<ReceivedPieces> OnGetEquipmentCard { get; } = new(errors);
}

/// <summary>A value and the kind of battle in which it arose.</summary>
public sealed record BattleModeData<T>(T Value, EBattleMode BattleMode) : IData;

public sealed record BattleResultData(EBattleResultType Result, EBattleMode BattleMode) : IData;

/// <param name="State">The card as it is now.</param>
/// <param name="Placement">Where in the game the cards come from.</param>
public sealed record ReceivedCards<TState>(TState State, InventoryItem Item, string Placement) : IData;

/// <param name="Count">How many the player has now.</param>
public sealed record ReceivedPieces(EPieceEquipmentType Kind, int Count, string Placement) : IData;
