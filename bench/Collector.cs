using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Collection.Suggestions;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;

namespace Corvane.Bench;

/// <summary>
/// What somebody does with his cards between two battles. He plays the decks that the game suggests, and raises whatever he can pay.
/// It tells how steadily his deck grows.
/// </summary>
internal sealed class Collector(Player player, List<string> news)
{
    /// <summary>After so many battles without a new level in his deck he tries other cards, and at last his notes.</summary>
    private const int TriesOthers = 3, SpendsNotes = 5;

    /// <summary>Until then everything is new, and the deck grows by itself.</summary>
    private const int FirstBattles = 25;

    /// <summary>After which of his battles a card of his deck rose.</summary>
    private readonly List<int> _rises = [0];
    private int _battles, _suggestion;

    private int Waits => _battles - _rises[^1];

    private IEnumerable<ICardConfig> Cards => Get<TowersConfig>().Towers.Concat<ICardConfig>(Get<HeroesConfig>().Heroes);

    /// <summary>Five towers and their hero.</summary>
    private IEnumerable<ICardConfig> Deck => DeckTowers.Append<ICardConfig>(Get<HeroesConfig>().GetConfigByHeroId(Get<DeckStateData>().CurrentHeroId));

    private IEnumerable<TowerConfig> DeckTowers => Get<DeckStateData>().CurrentDeck.TowerIds.Select(Get<TowersConfig>().GetConfigByTowerId);

    public void Improve()
    {
        _battles++;
        TakeSuggestedDeck();
        var rose = RaiseAll(Deck, reserve: 0) || (Waits >= TriesOthers && PlayAnother()) || (Waits >= SpendsNotes && SpendNotes());
        if (rose) _rises.Add(_battles);
        // A level of his deck that only gold is missing for comes before all others.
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

    /// <summary>Each is played until there is a newer one. Only who gets no further is content with one that he lacks cards of.</summary>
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

    /// <summary>The cheapest first.</summary>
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

    /// <summary>Raises a card that he has left aside, and plays it instead of one that is no better. What supports the others stays.</summary>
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
