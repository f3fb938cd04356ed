using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Collection.Suggestions;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;

namespace Corvane.Bench;

/// <summary>Upgrades a player's cards between his battles, and plays the decks that the game suggests. Shows how steadily his deck grows.</summary>
internal sealed class Collector(Player player, List<string> news)
{
    /// <summary>
    /// After how many battles without a new level in his deck the player tries other cards, and after how many he spends his notes.
    /// </summary>
    private const int TriesOthers = 3, SpendsNotes = 5;

    /// <summary>How many battles aren't counted at first, since everything is new and the deck grows by itself.</summary>
    private const int FirstBattles = 25;

    /// <summary>The numbers of the battles after which a card of the deck has reached a new level.</summary>
    private readonly List<int> _rises = [0];
    private int _battles, _suggestion;

    /// <summary>How many battles ago a card of the deck has last reached a new level.</summary>
    private int Waits => _battles - _rises[^1];

    private IEnumerable<ICardConfig> Cards => Get<TowersConfig>().Towers.Concat<ICardConfig>(Get<HeroesConfig>().Heroes);

    /// <summary>The five towers and the hero that the player fights with.</summary>
    private IEnumerable<ICardConfig> Deck => DeckTowers.Append<ICardConfig>(Get<HeroesConfig>().GetConfigByHeroId(Get<DeckStateData>().CurrentHeroId));

    private IEnumerable<TowerConfig> DeckTowers => Get<DeckStateData>().CurrentDeck.TowerIds.Select(Get<TowersConfig>().GetConfigByTowerId);

    public void Improve()
    {
        _battles++;
        TakeSuggestedDeck();
        var rose = RaiseAll(Deck, reserve: 0) || (Waits >= TriesOthers && PlayAnother()) || (Waits >= SpendsNotes && SpendNotes());
        if (rose) _rises.Add(_battles);
        // Other cards only get what is left of the gold after the cheapest level that the deck is waiting for.
        RaiseAll(Cards, Deck.Where(card => Get<CardUpgrades>().GetObstacle(card) == EUpgradeObstacle.Gold).Select(GetPrice).DefaultIfEmpty().Min());
        if (_battles == FirstBattles)
            news.Add("starting towers now at " + string.Join(
                " ", new DeckStateData().CurrentDeck.TowerIds.Select(id => GetLevel(Get<TowersConfig>().GetConfigByTowerId(id)))));
    }

    public void Report()
    {
        var rises = _rises.Where(static battle => battle > FirstBattles).ToArray();
        var waits = rises.Prepend(FirstBattles).Zip(rises.Append(_battles), static (before, after) => after - before);
        Console.WriteLine($"After battle {FirstBattles}, a card of his deck rose after {rises.Length} of {_battles - FirstBattles} battles; the longest "
            + $"waits were {string.Join(", ", waits.OrderDescending().Take(5))} battles.");
    }

    private T Get<T>() where T : notnull => player.Get<T>();

    private int GetLevel(ICardConfig card) => Get<CardUpgrades>().GetState(card).Level;

    private int GetPrice(ICardConfig card) => Get<CardUpgrades>().GetPrice(card).SoftCurrency;

    /// <summary>
    /// Takes the newest deck that the game suggests, if it is newer than the last one. The player must have all of its cards, unless his
    /// deck hasn't grown for some battles.
    /// </summary>
    private void TakeSuggestedDeck()
    {
        var decks = Get<DeckGenerationHelper>();
        if (Get<InfoDecksGenerationConfig>().Configs.LastOrDefault(deck => deck.Rank <= Get<PlayerRank>().MaxRank
            && (Waits >= TriesOthers || decks.HasAll(deck))) is not { } best
            || best.Id <= _suggestion)
            return;
        _suggestion = best.Id;
        decks.Apply(best);
    }

    /// <summary>Upgrades cards for gold, the cheapest first. Returns whether any was upgraded.</summary>
    /// <param name="reserve">How much gold has to be left.</param>
    private bool RaiseAll(IEnumerable<ICardConfig> cards, int reserve)
    {
        var (upgrades, purse, rose) = (Get<CardUpgrades>(), Get<PlayerCurrencyData>(), false);
        while (cards.Where(card => upgrades.GetObstacle(card) == EUpgradeObstacle.None && purse.SoftCurrency.Value - GetPrice(card) >= reserve).MinBy(GetPrice)
            is { } next)
        {
            upgrades.TryUpgrade(next);
            Tell(next);
            rose = true;
        }
        return rose;
    }

    /// <summary>
    /// Upgrades a card outside of the deck, and puts it in the place of one that is hardly better. Towers that support others keep their
    /// places.
    /// </summary>
    private bool PlayAnother()
    {
        var (upgrades, decks) = (Get<CardUpgrades>(), Get<DeckStateData>());
        foreach (var card in Cards.Except(Deck).Where(card => upgrades.GetObstacle(card) == EUpgradeObstacle.None).OrderBy(GetPrice))
        {
            var weakest = Deck.Where(other => IsOfKind(other, card)).MinBy(GetLevel);
            if (weakest is null || GetLevel(weakest) > GetLevel(card) + 1) continue;
            upgrades.TryUpgrade(card);
            Tell(card);
            if (card is HeroConfig) decks.ChangeHeroInCurrentDeckByIndex(decks.CurrentDeckIndex, card.Id);
            else decks.ChangeCardInCurrentDeckByIndex(Array.IndexOf(decks.CurrentDeck.TowerIds, weakest.Id), card.Id);
            return true;
        }
        return false;

        static bool IsOfKind(ICardConfig card, ICardConfig other) =>
            card is TowerConfig { TowerClassesType: (ETowerClassType.MainDamage or ETowerClassType.SupportDamage) and var kind }
                ? other is TowerConfig tower && tower.TowerClassesType == kind
                : card is HeroConfig && other is HeroConfig;
    }

    private bool SpendNotes()
    {
        if (DeckTowers.OrderBy(GetLevel).FirstOrDefault(Get<CardUpgrades>().TryUpgradeWithNotes) is not { } tower) return false;
        Tell(tower);
        return true;
    }

    private void Tell(ICardConfig card) => news.Add($"{(card is HeroConfig ? "hero" : "tower")} {card.Id} {GetLevel(card)}");
}
