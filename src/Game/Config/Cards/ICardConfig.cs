using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>What towers and heroes have in common: a card that is collected and levelled up.</summary>
public interface ICardConfig : IAttributeInfo
{
    int Id { get; }

    string NameKey { get; }

    ERarityType RarityType { get; }

    /// <summary>Its cards come from an event only.</summary>
    bool EventReward { get; }

    /// <summary>Not playable yet: shown in the collection, but given and used nowhere.</summary>
    bool InDevelop { get; }
}

public interface IAttributeInfo
{
    /// <summary>The attributes that a stat panel lists.</summary>
    IReadOnlyList<AttributeAsset> GetAttributesForInfo();

    float CalculateAttributesForKey(string key, int level, int tier = 1, int upgrades = 1);
}

/// <summary>What the step to the next card level costs.</summary>
public readonly record struct UpgradeLevelData(int CardsCount, int SoftCurrency);
