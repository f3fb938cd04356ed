using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Collection.Suggestions;

/// <summary>Replaces the player's current deck by a suggested one. Cards that he lacks are replaced by the most similar ones that he has.</summary>
public sealed class DeckGenerationHelper(
    GameConfig config,
    CharactersStateData characters,
    HeroesStateData heroes,
    DeckStateData decks,
    MetaGameDecksData history,
    DateTimeService dateTime,
    LocalStorage storage,
    AnalyticsHelper analytics,
    Random random)
{
    /// <summary>The number of the current deck, which would be replaced. Counts from 1.</summary>
    public int Number => decks.CurrentDeckIndex + 1;

    public bool HasTower(int id) => characters.FindById(id).Found;

    public bool HasHero(InfoDeckGenerationConfig deck) => heroes.FindById(deck.HeroId).Found;

    public bool HasAll(InfoDeckGenerationConfig deck) => HasHero(deck) && HasTowers(deck);

    /// <summary>Returns the towers of the suggested deck, with replacements for those that the player lacks.</summary>
    public int[] GetAlternativeWholeDeck(InfoDeckGenerationConfig deck)
    {
        var preferred = deck.SlotsData.Select(static slot => slot.PreferTowerId).ToHashSet();
        var own =
            characters.CharacterStates.Where(state => state.Found && config.TowersConfig.CheckTowerId(state.Id) && !preferred.Contains(state.Id)).ToList();
        return [.. deck.SlotsData.Select(slot =>
        {
            if (HasTower(slot.PreferTowerId)) return slot.PreferTowerId;
            var pick = Pick(own, slot.ClassesType);
            own.Remove(pick);
            return pick.Id;
        })];
    }

    /// <summary>Returns the suggested hero or, if the player lacks him, his own hero of the highest rarity.</summary>
    public int GetAlternativeHeroId(InfoDeckGenerationConfig deck) => HasHero(deck) ? deck.HeroId : heroes.States.Where(static hero => hero.Found)
        .OrderByDescending(hero => config.HeroesConfig.GetConfigByHeroId(hero.Id).RarityType)
        .ThenByDescending(static hero => hero.Level)
        .First().Id;

    /// <summary>Makes the hero lead the current deck.</summary>
    public void ChooseHero(int id)
    {
        decks.ChangeHeroInCurrentDeckByIndex(decks.CurrentDeckIndex, id);
        storage.Save(decks);
    }

    /// <summary>Replaces towers and hero of the current deck by the suggested ones. Talents and gear aren't changed.</summary>
    public void Apply(InfoDeckGenerationConfig deck)
    {
        analytics.LogApplyDeckGeneration(deck.Id, HasTowers(deck), HasHero(deck), dateTime.GameDay);
        foreach (var (slot, tower) in GetAlternativeWholeDeck(deck).Index()) decks.ChangeCardInCurrentDeckByIndex(slot, tower);
        decks.ChangeHeroInCurrentDeckByIndex(decks.CurrentDeckIndex, GetAlternativeHeroId(deck));
        if (deck.SlotsData.Any(slot => !HasTower(slot.PreferTowerId)
            && config.TowersConfig.GetConfigByTowerId(slot.PreferTowerId).RarityType == ERarityType.Legendary))
            history.WasUseDeckGeneratorWithNotFoundLegendaryCharacter.Value = true;
        storage.Save(decks);
        storage.Save(history);
    }

    private bool HasTowers(InfoDeckGenerationConfig deck) => deck.SlotsData.All(slot => HasTower(slot.PreferTowerId));

    /// <summary>
    /// Returns the best of the player's towers of the same class: the highest level counts first, then the rarity, then how late a rank unlocks it.
    /// </summary>
    private CharacterState Pick(List<CharacterState> own, ETowerClassType classes)
    {
        var fitting = own.Where(state => config.TowersConfig.GetConfigByTowerId(state.Id).IsHasAnyClassesType(classes)).ToList();
        if (fitting.Count == 0) return random.RandomElement(own)!;
        var best = Best(Best(fitting, static state => state.Level), state => (int)config.TowersConfig.GetConfigByTowerId(state.Id).RarityType);
        if (best.Count == 1) return best[0];
        var late = Best(best, RankOf);
        return random.RandomElement(RankOf(late[0]) > 0 ? late : fitting)!;
    }

    private static List<CharacterState> Best(List<CharacterState> own, Func<CharacterState, int> value)
    {
        var most = own.Max(value);
        return [.. own.Where(state => value(state) == most)];
    }

    private int RankOf(CharacterState state) => config.RatingConfig.IsTowerOpenedByRank(int.MaxValue, state.Id, out var rank) ? rank : 0;
}
