/*
 * Flattens the state held by a game's services into one dictionary of names and whole numbers,
 * read at the moment of the call. Both public overloads only fetch the lifetime scope, and the
 * private one does the reading. A caller takes one dictionary before an action and one after it,
 * and Difference turns the pair into text. It walks the later dictionary, so a name missing from
 * the earlier one counts as 0 there, while a name found only in the earlier one isn't reported.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Meta.Economy;

namespace Corvane.Tests.Playing;

/// <summary>Everything that a player owns, as numbers that can be compared.</summary>
public static class Wealth
{
    public static Dictionary<string, int> Of(StartedGame game) => Of(game.Get<ILifetimeScope>());

    public static Dictionary<string, int> Of(Player player) => Of(player.Get<ILifetimeScope>());

    private static Dictionary<string, int> Of(ILifetimeScope game)
    {
        var currency = game.Resolve<PlayerCurrencyData>();
        var inventory = game.Resolve<InventoryItemsData>();
        // Premium time is rounded to whole days and cut off at 0, so 6.9 days left count as 7 and
        // an expired subscription as 0.
        var wealth = new Dictionary<string, int>
        {
            ["gold"] = currency.SoftCurrency.Value,
            ["gems"] = currency.HardCurrency.Value,
            ["pass"] = game.Resolve<BattlePassData>().BPPoints.Value,
            ["medals"] = game.Resolve<ChampionsBattlePassData>().BPPoints.Value,
            ["rating"] = game.Resolve<PlayerRatingData>().RatingPoints.Value,
            ["avatars"] = inventory.AvatarsIds.Count,
            ["random pieces"] = inventory.EarnedRandomEquipmentPieces.Value,
            ["equipment"] = game.Resolve<EquipmentsStateData>().States.Count,
            ["free defeats"] = game.Resolve<PremiumStatusData>().PremiumStatusFreeLoseCount,
            ["premium days"] = Math.Max(0, (int)Math.Round(game.Resolve<PremiumStatusController>().TimeTillSubscriptionExpires.TotalDays)),
            ["emojis"] = game.Resolve<EmojisStateData>().EmojisStates.Count(state => state.Found),
        };
        // Random is skipped here, as its count comes from the inventory under "random pieces".
        foreach (var kind in Enum.GetValues<EPieceEquipmentType>().Where(static kind => kind != EPieceEquipmentType.Random))
            wealth[$"{kind} pieces"] = game.Resolve<EquipmentsStateData>().Pieces[kind];
        foreach (var name in Enum.GetValues<ECustomCurrency>()) wealth[name.ToString()] = currency.CustomCurrency[(int)name];
        foreach (var state in game.Resolve<CharactersStateData>().CharacterStates) Add("tower", state, state.Level);
        foreach (var state in game.Resolve<HeroesStateData>().States) Add("hero", state, state.Level);
        return wealth;

        // The kind is part of the key, so a tower and a hero with the same id stay apart. Cards
        // not yet found are listed too, with 0 for "found".
        void Add(string kind, ICardState state, int level)
        {
            wealth[$"{kind} {state.Id} cards"] = state.Cards;
            wealth[$"{kind} {state.Id} level"] = level;
            wealth[$"{kind} {state.Id} found"] = state.Found ? 1 : 0;
            // Turned round, so that unblocking a card shows as a gain of 1.
            wealth[$"{kind} {state.Id} open"] = state.Blocked ? 0 : 1;
        }
    }

    /// <summary>What changed, as in "gold +80, pass -5".</summary>
    public static string Difference(Dictionary<string, int> before, Dictionary<string, int> after) => string.Join(", ",
        from entry in after
        let change = entry.Value - before.GetValueOrDefault(entry.Key)
        where change != 0
        select $"{entry.Key} {change:+0;-0}");
}
