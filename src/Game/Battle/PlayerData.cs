using Corvane.Data;

namespace Corvane.Battle;

/// <summary>One side of a battle as it is set up before the start: the player's own, or one made up for a bot.</summary>
public sealed record PlayerData
{
    public required string Name { get; init; }
    public int AvatarId { get; init; }
    public int AvatarFrameId { get; init; }

    /// <summary>In percent, as the account shows it.</summary>
    public required float GlobalCrit { get; init; }

    /// <summary>Tower ids by slot.</summary>
    public required int[] Deck { get; init; }

    /// <summary>In which order the slots stand on the screen.</summary>
    public int[] DeckPlaces { get; init; } = [0, 1, 2, 3, 4];
    public required int[] DeckLevels { get; init; }

    /// <summary>The towers and their levels as they stand on the screen.</summary>
    public IEnumerable<(int Tower, int Level)> ShownDeck => DeckPlaces.Select(slot => (Deck[slot], DeckLevels[slot]));

    /// <summary>The side's handicap on its damage, and how far it may grow in battle.</summary>
    public float CheatMultiplyDamage { get; init; } = 1;
    public float MaxCheatMultiplyDamage { get; init; } = 1;
    public int RatingPoints { get; init; }
    public required int HeroId { get; init; }
    public required int HeroLvl { get; init; }
    public bool PremiumStatus { get; init; }

    /// <summary>Of the bot; 0 for the player.</summary>
    public int Difficulty { get; init; }

    /// <summary>The hard bot that is sent to players above the rating limit.</summary>
    public bool SpecialLimitBot { get; init; }
    public IReadOnlyList<EquipmentState> Equipments { get; init; } = [];
    public IReadOnlyList<string> Talents { get; init; } = [];

    /// <summary>Levels by item.</summary>
    public IReadOnlyDictionary<int, int> Dna { get; init; } = new Dictionary<int, int>();
}
