/*
 * Builds one table that leads from a type of item to the object that can count, add and spend it.
 * The constructor fills it in two steps: first the types named here, then the ticket of each box.
 * Each holder gets the record of the save that it changes, and several holders can share one, as
 * gold, gems and custom currencies do. Holders that don't override spending, such as those for
 * unlocks, premium days and tickets, count 0 and throw when asked to spend.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.TestSite;
using Corvane.Engine;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Economy.Items;

/// <summary>Creates the <see cref="ItemHolder"/> of each type of item.</summary>
public sealed class ItemHolders
{
    public ItemHolders(
        PlayerCurrencyData currency,
        PlayerRatingData rating,
        BattlePassData battlePass,
        ChampionsBattlePassData championsPass,
        PremiumStatusData premium,
        InventoryItemsData inventory,
        CharactersStateData characters,
        HeroesStateData heroes,
        EquipmentsStateData equipments,
        EmojisStateData emojis,
        TestSitePlayerData testSite,
        CoopPlayerData coop,
        TowersConfig towers,
        CurrencyService currencies,
        RatingPointService ratingPoints,
        CoopTicketsService tickets,
        IEnumerable<ITicketBox> ticketBoxes,
        EquipmentController equipment,
        GameEventsController events,
        AnalyticsHelper analytics,
        ILogger logger)
    {
        // Least matters when more is taken than the player has: with 3 pass points, spending 5
        // leaves 0, while a holder without Least would go to -2. Avatars and frames share a record
        // but not their collections, so the same id can be owned in both.
        ByType = new()
        {
            [EInventoryType.SoftCurrency] = new CountHolder(currency, currency.SoftCurrency, analytics, "soft_currency"),
            [EInventoryType.HardCurrency] = new CountHolder(currency, currency.HardCurrency, analytics, "hard_currency"),
            [EInventoryType.CustomCurrency] = new CustomCurrencies(currency, currencies),
            [EInventoryType.RatingPoints] = new Rating(rating, ratingPoints),
            [EInventoryType.BPPoint] = new CountHolder(battlePass, battlePass.BPPoints, analytics, "battle_pass_points")
            {
                Least = 0, Added = (count, placement) => events.OnGetPassPoints.Raise(new(count, placement)),
            },
            [EInventoryType.Medal] = new CountHolder(championsPass, championsPass.BPPoints, analytics, "champions_pass_points") { Least = 0 },
            [EInventoryType.TesterToken] = new CountHolder(testSite, testSite.TesterTokens, analytics, "testsite_tokens"),
            [EInventoryType.TestSitePoint] = new CountHolder(testSite, testSite.TestSitePoints, analytics, "testsite_points") { Least = 0 },
            [EInventoryType.TesterPass] = new TesterPass(testSite),
            [EInventoryType.CharacterCard] = new TowerCards(characters, towers, events, logger),
            [EInventoryType.UnblockCharacterCard] = new TowerUnlocks(characters, towers),
            [EInventoryType.HeroCard] = new HeroCards(heroes, events),
            [EInventoryType.UnblockHeroCard] = new HeroUnlocks(heroes),
            [EInventoryType.EquipmentPiece] = new EquipmentPieces(equipments, equipment, events),
            [EInventoryType.Equipment] = new Equipments(equipments, equipment),
            [EInventoryType.Avatar] = new OwnedIds(inventory, inventory.AvatarsIds, inventory.NewAvatarsIds),
            [EInventoryType.AvatarFrame] = new OwnedIds(inventory, inventory.AvatarFramesIds, inventory.NewAvatarFramesIds),
            [EInventoryType.Emoji] = new Emojis(emojis),
            [EInventoryType.PremiumStatus] = new PremiumDays(premium),
            [EInventoryType.GoldenTicket] = new Tickets(coop, tickets.AddGoldenTicket),
            [EInventoryType.CoopSilverTicket] = new Tickets(coop, tickets.AddSilverTicket),
        };
        // Assigning by key replaces an entry instead of throwing, so a box takes over a ticket
        // type that is already in the table, and of two boxes with the same ticket the later one
        // wins.
        foreach (var box in ticketBoxes) ByType[box.Ticket] = new Tickets(box.Record, box.AddTickets);
    }

    /// <summary>
    /// Filled only while constructing. A type without an entry has no holder, so a new type of item
    /// needs one above or a ticket box.
    /// </summary>
    internal Dictionary<EInventoryType, ItemHolder> ByType { get; }
}
