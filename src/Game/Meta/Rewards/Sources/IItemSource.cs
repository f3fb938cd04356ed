using Corvane.Data;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Rewards.Sources;

/// <summary>A part of the game that brings something. It says what; <see cref="ItemSources"/> finds it by its type, and answers for all.</summary>
public interface IItemSource
{
    /// <summary>The lowest is offered first.</summary>
    int Order { get; }

    /// <summary>Those that are open to the player.</summary>
    IEnumerable<ItemPlace> FindPlaces();

    /// <summary>For what comes at one time only: the name of that time.</summary>
    string? TimeOf(InventoryItem item) => null;
}

/// <summary>Where the player can have something now.</summary>
/// <param name="Goods">What there is. A random card stands for all that it can become.</param>
/// <param name="Go">Brings him there, over the page on which he is if it can.</param>
public sealed record ItemPlace(string Name, string Picture, Tones Tones, IEnumerable<InventoryItem> Goods, Func<Screens, Task> Go)
{
    /// <summary>He can buy it there: nobody needs another way.</summary>
    public bool IsForSale { get; init; }

    /// <summary>When it goes.</summary>
    public DateTime? Until { get; init; }
}
