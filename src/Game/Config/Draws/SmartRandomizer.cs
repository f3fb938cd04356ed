using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Chance;

namespace Corvane.Config.Draws;

/// <summary>
/// Draws random cards for a player. Cards of which he has few are more likely, so that his collection grows evenly. Cards that he needs no
/// more are only drawn if he needs none of the others.
/// </summary>
public abstract class SmartRandomizer(Random random)
{
    /// <summary>
    /// How likely a card is drawn, by how many copies the player has of it: as a share, from 0 to 1, of the card of which he has most.
    /// </summary>
    private static readonly (float UpTo, float Weight)[] Cohorts = [(0.2f, 6), (0.7f, 3), (1, 1)];

    /// <summary>Draws a card of the highest rarity, up to this one, of which the player can get any. Null if there is none.</summary>
    private protected static int? DrawUpTo(ERarityType rarity, Func<ERarityType, int?> draw)
    {
        for (; rarity >= ERarityType.Common; rarity--)
            if (draw(rarity) is { } id) return id;
        return null;
    }

    /// <summary>Returns the cards of which the player needs more, or all if there are none.</summary>
    private protected static List<TState> FindCandidates<TState>(IEnumerable<TState> states, Func<TState, bool> isComplete)
    {
        var all = states.ToList();
        var needed = all.FindAll(state => !isComplete(state));
        return needed.Count > 0 ? needed : all;
    }

    /// <summary>Draws a card and returns its id. Null if there are no cards, or if all that can be drawn are excluded.</summary>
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

/// <summary>Draws random tower cards for a player.</summary>
public sealed class SmartRandomizerTowerId(TowersConfig towers, CharactersStateData characters, Random random) : SmartRandomizer(random)
{
    /// <summary>Returns the towers of a rarity from which the next card is drawn.</summary>
    public IReadOnlyList<CharacterState> GetCandidates(ERarityType rarity) => FindCandidates(towers.GetReceivable(characters, rarity), towers.IsComplete);

    /// <summary>Draws a tower and returns its id. Null if the player can't get any tower of this rarity yet.</summary>
    public int? RandomizeTowerId(ERarityType rarity, IReadOnlySet<int>? excludedIds = null) =>
        Draw(towers.GetReceivable(characters, rarity), towers.IsComplete, excludedIds);

    /// <summary>Returns the towers that players only get at the test site. They aren't opened by a rank, but by their first card.</summary>
    public IEnumerable<CharacterState> GetTestSiteTowers(ERarityType rarity) =>
        from tower in towers.Towers
        where tower.EventReward && !tower.InDevelop && tower.RarityType == rarity
        select characters.FindById(tower.Id);

    /// <summary>Draws one of the towers that players only get at the test site, and returns its id. Null if there is none of this rarity.</summary>
    public int? RandomizeTestSiteTowerId(ERarityType rarity) => Draw(GetTestSiteTowers(rarity), towers.IsComplete);

    /// <summary>
    /// Turns cards of a rarity into as many cards of one tower, which is drawn. If the player can't get a tower of that rarity, a lower one
    /// is taken.
    /// </summary>
    public InventoryItem TransformingRandomCharacterToId(InventoryItem input) =>
        DrawUpTo((ERarityType)input.SubType, rarity => RandomizeTowerId(rarity)) is { } id
            ? new InventoryItem(EInventoryType.CharacterCard, input.Count, id)
            : input;
}

/// <summary>Draws random hero cards for a player.</summary>
public sealed class SmartRandomizerHeroId(HeroesConfig heroes, HeroesStateData heroStates, Random random) : SmartRandomizer(random)
{
    /// <summary>Returns the heroes of a rarity from which the next card is drawn.</summary>
    public IReadOnlyList<HeroState> GetCandidates(ERarityType rarity) => FindCandidates(heroes.GetReceivable(heroStates, rarity), heroes.IsComplete);

    /// <summary>Draws a hero and returns his id. Null if the player can't get any hero of this rarity yet.</summary>
    public int? RandomizeHeroId(ERarityType rarity) => Draw(heroes.GetReceivable(heroStates, rarity), heroes.IsComplete);

    /// <summary>
    /// Turns cards of a rarity into as many cards of one hero, who is drawn. If the player can't get a hero of that rarity, a lower one is
    /// taken.
    /// </summary>
    public InventoryItem TransformingRandomHeroToId(InventoryItem input) =>
        DrawUpTo((ERarityType)input.SubType, RandomizeHeroId) is { } id ? new InventoryItem(EInventoryType.HeroCard, input.Count, id) : input;
}
