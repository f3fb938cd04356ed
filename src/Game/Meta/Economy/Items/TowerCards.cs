/*
 * Handles the cards of towers and the unblocking that must come before them. Both holders change
 * the state found by the item's subtype and then put it back into the record. Cards for a blocked
 * tower are refused, so an unblocking item has to be applied first.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Engine;

namespace Corvane.Meta.Economy.Items;

/// <summary>Keeps the player's cards of towers. The first card unlocks the tower itself, further ones pay for its levels.</summary>
internal sealed class TowerCards(
    CharactersStateData record, TowersConfig towers, GameEventsController events, ILogger logger) : ItemHolder(record)
{
    public override int Count(InventoryItem item) => record.FindById(item.SubType).Cards;

    public override void Add(InventoryItem item, string placement)
    {
        var state = record.FindById(item.SubType);
        // The cards are lost here: nothing is stored and no event is raised.
        if (state.Blocked)
        {
            logger.PrintError($"Character is blocked. ID: {item.SubType}");
            return;
        }
        state.Cards += item.Count;
        var isFirst = !state.Found;
        if (isFirst)
        {
            // One card pays for the tower itself, so a first reward of 10 cards leaves 9.
            state.Cards--;
            state.Level = towers.GetOpenLevel(towers.GetConfigByTowerId(state.Id).RarityType);
            state.New = state.Found = true;
        }
        record.AddCharacter(state);
        // Uses the remembered flag, because Found is already true by now.
        if (isFirst) events.OnFoundCharacter.Raise(state);
        events.OnGetCharacterCard.Raise(new(state, item, placement));
    }

    public override void Tell() => record.Changed.Raise();

    public override void Spend(InventoryItem item, string placement) => record.FindById(item.SubType).Cards -= item.Count;
}

/// <summary>Makes it possible to receive cards of a tower.</summary>
internal sealed class TowerUnlocks(CharactersStateData record, TowersConfig towers) : ItemHolder(record)
{
    public override void Add(InventoryItem item, string placement)
    {
        var state = record.FindById(item.SubType);
        // Without this, a repeated unlock would set an upgraded tower back to its opening level.
        if (!state.Blocked) return;
        state.Blocked = false;
        state.Level = towers.GetOpenLevel(towers.GetConfigByTowerId(state.Id).RarityType);
        record.AddCharacter(state);
    }

    public override void Tell() => record.Changed.Raise();
}
