using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>A card that players collect and level up: a tower or a hero.</summary>
public interface ICardConfig : IAttributeInfo
{
    int Id { get; }

    string NameKey { get; }

    ERarityType RarityType { get; }

    /// <summary>Whether its cards come only from events, and never from other random rewards.</summary>
    bool EventReward { get; }

    /// <summary>Whether the card can't be played yet. The collection shows it, but no player gets or uses it.</summary>
    bool InDevelop { get; }
}

/// <summary>Something whose attributes the player can read.</summary>
public interface IAttributeInfo
{
    /// <summary>Returns the attributes that the player sees in the list of stats.</summary>
    IReadOnlyList<AttributeAsset> GetAttributesForInfo();

    /// <summary>Returns the value of an attribute.</summary>
    /// <param name="level">The level of the card.</param>
    /// <param name="tier">The tier of a merged tower.</param>
    /// <param name="upgrades">How often the tower was upgraded in battle, plus 1.</param>
    float CalculateAttributesForKey(string key, int level, int tier = 1, int upgrades = 1);
}

/// <summary>The price of the step to a card's next level.</summary>
public readonly record struct UpgradeLevelData(int CardsCount, int SoftCurrency);
