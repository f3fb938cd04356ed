using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Chance;

namespace Corvane.Config.Draws;

/// <summary>
/// Draws a card, and rather one of which the player has few, so that a collection fills evenly. One that he has completed only comes
/// when he needs no other.
/// </summary>
public abstract class SmartRandomizer(Random random)
{
    /// <summary>Shares of the largest pile, and how often a card up to there is drawn.</summary>
    private static readonly (float UpTo, float Weight)[] Cohorts = [(0.2f, 6), (0.7f, 3), (1, 1)];

    /// <summary>A player who can't receive a card of the rarity yet gets one of the next lower: better than none.</summary>
    private protected static int? DrawUpTo(ERarityType rarity, Func<ERarityType, int?> draw)
    {
        for (; rarity >= ERarityType.Common; rarity--)
            if (draw(rarity) is { } id) return id;
        return null;
    }

    private protected static List<TState> FindCandidates<TState>(IEnumerable<TState> states, Func<TState, bool> isComplete)
    {
        var all = states.ToList();
        var needed = all.FindAll(state => !isComplete(state));
        return needed.Count > 0 ? needed : all;
    }

    private protected int? Draw<TState>(IEnumerable<TState> states, Func<TState, bool> isComplete, IReadOnlySet<int>? excludedIds = null)
        where TState : ICardState
    {
        var candidates = FindCandidates(states, isComplete).FindAll(state => excludedIds?.Contains(state.Id) != true);
        if (candidates.Count == 0) return null;
        var most = Math.Max(candidates.Max(state => state.Cards), 1);
        var cohorts = candidates.ToLookup(state => Cohorts.First(cohort => (float)state.Cards / most <= cohort.UpTo).Weight);
        return random.RandomElement(random.RandomPick(cohorts.ToList(), cohort => cohort.Key)!.ToList())!.Id;
    }
}

public sealed class SmartRandomizerTowerId(TowersConfig towers, CharactersStateData characters, Random random) : SmartRandomizer(random)
{
    /// <summary>Those of which one is drawn now.</summary>
    public IReadOnlyList<CharacterState> GetCandidates(ERarityType rarity) => FindCandidates(towers.GetReceivable(characters, rarity), towers.IsComplete);

    /// <summary>Nothing when the player can receive no tower of the rarity.</summary>
    public int? RandomizeTowerId(ERarityType rarity, IReadOnlySet<int>? excludedIds = null) =>
        Draw(towers.GetReceivable(characters, rarity), towers.IsComplete, excludedIds);

    /// <summary>No rank opens these towers: their first card does.</summary>
    public IEnumerable<CharacterState> GetTestSiteTowers(ERarityType rarity) =>
        from tower in towers.Towers
        where tower.EventReward && !tower.InDevelop && tower.RarityType == rarity
        select characters.FindById(tower.Id);

    public int? RandomizeTestSiteTowerId(ERarityType rarity) => Draw(GetTestSiteTowers(rarity), towers.IsComplete);

    /// <summary>Cards of a tower in place of cards of its rarity.</summary>
    public InventoryItem TransformingRandomCharacterToId(InventoryItem input) =>
        DrawUpTo((ERarityType)input.SubType, rarity => RandomizeTowerId(rarity)) is { } id
            ? new InventoryItem(EInventoryType.CharacterCard, input.Count, id)
            : input;
}

public sealed class SmartRandomizerHeroId(HeroesConfig heroes, HeroesStateData heroStates, Random random) : SmartRandomizer(random)
{
    /// <summary>Those of whom one is drawn now.</summary>
    public IReadOnlyList<HeroState> GetCandidates(ERarityType rarity) => FindCandidates(heroes.GetReceivable(heroStates, rarity), heroes.IsComplete);

    /// <summary>Nothing when the player can receive no hero of the rarity.</summary>
    public int? RandomizeHeroId(ERarityType rarity) => Draw(heroes.GetReceivable(heroStates, rarity), heroes.IsComplete);

    /// <summary>Cards of a hero in place of cards of his rarity.</summary>
    public InventoryItem TransformingRandomHeroToId(InventoryItem input) =>
        DrawUpTo((ERarityType)input.SubType, RandomizeHeroId) is { } id ? new InventoryItem(EInventoryType.HeroCard, input.Count, id) : input;
}
