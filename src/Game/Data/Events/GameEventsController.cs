namespace Corvane.Data.Events;

/// <summary>
/// Where the parts of the game tell each other that something happened. Anyone may raise an event:
/// <c>events.StartBattle?.Invoke(…)</c>. Listeners are called in the order in which they were added.
/// </summary>
public sealed class GameEventsController
{
    /// <summary>A battle begins: the towers of the player's deck.</summary>
    public Action<BattleModeData<int[]>>? StartBattle { get; set; }

    /// <summary>A battle ended and its rewards are paid.</summary>
    public Action<BattleResultData>? OnEndBattle { get; set; }

    public Action? OnStartedNewSeason { get; set; }

    public Action? OnCloseRatingScreen { get; set; }

    /// <summary>The card's state, what was received, and from where.</summary>
    public Action<CharacterState, InventoryItem, string>? OnGetCharacterCard { get; set; }

    public Action<HeroState, string>? OnGetHeroCard { get; set; }

    /// <summary>The kind of pieces, how many the player has now, and from where they came.</summary>
    public Action<EPieceEquipmentType, int, string>? OnGetEquipmentCard { get; set; }
}

/// <summary>A value and the kind of battle in which it arose.</summary>
public sealed record BattleModeData<T>(T Value, EBattleMode BattleMode) : IData;

public sealed record BattleResultData(EBattleResultType Result, EBattleMode BattleMode) : IData;
