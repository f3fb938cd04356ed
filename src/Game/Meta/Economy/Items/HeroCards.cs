using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;

namespace Corvane.Meta.Economy.Items;

/// <summary>Keeps the player's cards of heroes. Cards alone don't unlock a hero: the player does that himself when he has enough.</summary>
internal sealed class HeroCards(HeroesStateData record, GameEventsController events) : ItemHolder(record)
{
    public override int Count(InventoryItem item) => record.FindById(item.SubType).Cards;

    public override void Add(InventoryItem item, string placement)
    {
        var state = record.FindById(item.SubType);
        if (state is { Cards: 0, Found: false } && item.Count > 0) state.New = true;
        state.Cards += item.Count;
        record.AddHero(state);
        events.OnGetHeroCard.Raise(new(state, item, placement));
    }

    public override void Tell() => record.Changed.Raise();

    public override void Spend(InventoryItem item, string placement) => record.FindById(item.SubType).Cards -= item.Count;
}

/// <summary>Makes it possible to receive cards of a hero.</summary>
internal sealed class HeroUnlocks(HeroesStateData record) : ItemHolder(record)
{
    public override void Add(InventoryItem item, string placement)
    {
        var state = record.FindById(item.SubType);
        if (!state.Blocked) return;
        state.Blocked = false;
        record.AddHero(state);
    }

    public override void Tell() => record.Changed.Raise();
}
