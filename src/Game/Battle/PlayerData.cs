using Corvane.Data;

namespace Corvane.Battle;

/// <summary>What a battle needs to know of one of its players: name, deck, hero and bonuses. For a bot, all of it is made up.</summary>
public sealed record PlayerData
{
    public required string Name { get; init; }
    public int AvatarId { get; init; }
    public int AvatarFrameId { get; init; }

    /// <summary>The damage of critical hits in percent, as the account shows it.</summary>
    public required float GlobalCrit { get; init; }

    /// <summary>The ids of the towers, by slot of the deck.</summary>
    public required int[] Deck { get; init; }

    /// <summary>The slots of the deck in the order in which the screen shows them.</summary>
    public int[] DeckPlaces { get; init; } = [0, 1, 2, 3, 4];
    /// <summary>The card levels of the towers, by slot of the deck.</summary>
    public required int[] DeckLevels { get; init; }

    /// <summary>The towers and their card levels, in the order in which the screen shows them.</summary>
    public IEnumerable<(int Tower, int Level)> ShownDeck => DeckPlaces.Select(slot => (Deck[slot], DeckLevels[slot]));

    /// <summary>
    /// A factor on the damage of a bot's towers, which makes the bot weaker or stronger than its deck while an enemy gets close to a house.
    /// </summary>
    public float CheatMultiplyDamage { get; init; } = 1;
    /// <summary>The value up to which <see cref="CheatMultiplyDamage"/> may grow during the battle.</summary>
    public float MaxCheatMultiplyDamage { get; init; } = 1;
    public int RatingPoints { get; init; }
    public required int HeroId { get; init; }
    public required int HeroLvl { get; init; }
    public bool PremiumStatus { get; init; }

    /// <summary>How hard the bot plays; 0 for the player.</summary>
    public int Difficulty { get; init; }

    /// <summary>Whether this is the especially hard bot that players above the rating limit meet.</summary>
    public bool SpecialLimitBot { get; init; }
    public IReadOnlyList<EquipmentState> Equipments { get; init; } = [];
    /// <summary>The ids of the player's talents.</summary>
    public IReadOnlyList<string> Talents { get; init; } = [];

    /// <summary>The levels of the player's DNA bonuses, by the id of their item.</summary>
    public IReadOnlyDictionary<int, int> Dna { get; init; } = new Dictionary<int, int>();
}
