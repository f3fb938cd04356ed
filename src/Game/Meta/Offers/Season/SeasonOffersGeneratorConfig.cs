using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Offers.Predictors;

namespace Corvane.Meta.Offers.Season;

/// <summary>The table of the season offers, which are replaced every few days.</summary>
[Table("season-offers")]
public sealed class SeasonOffersGeneratorConfig
{
    /// <summary>When the very first offers came. All later changes are counted from this moment.</summary>
    public required DateTime RootDate { get; init; }

    /// <summary>The number of days after which the offers are replaced.</summary>
    [Limits(1)]
    public required int RegenerateDays { get; init; }

    public required IReadOnlyList<SeasonOfferGeneratorConfig> Configs { get; init; }

    public TimeSpan RegenerateInterval => TimeSpan.FromDays(RegenerateDays);

    public SeasonOfferGeneratorConfig? Find(string? id) => Configs.FirstOrDefault(config => config.Id == id);
}

/// <summary>What a season offer is about. Characters are towers.</summary>
public enum ESeasonOfferType
{
    Character = 0,
    Hero = 1,
    Equipment = 2,
    Currency = 3,
}

/// <summary>How the player chooses one of the main rewards of a season offer.</summary>
public enum ESelectableType
{
    /// <summary>There is no choice: the player gets all main rewards.</summary>
    None = 0,
    /// <summary>The player taps one of the rewards.</summary>
    Button = 1,
    /// <summary>The player scrolls through a strip of rewards until the right one is in the middle.</summary>
    Roulette = 2,
}

/// <summary>A season offer of the table.</summary>
/// <param name="PriceSector">The number of the slot in which the offer appears, from 0. The first slot has the cheapest offers.</param>
/// <param name="ProductKeys">Ids of the price list: one for all main rewards, or one for each.</param>
/// <param name="MainRewardCount">How many of the rewards, counted from the first, the player can choose from or sees on the stage. He always gets the
/// others, too.</param>
/// <param name="Filter">The condition on the player, as <see cref="PredictorExpressionParser"/> reads it. Null if the offer is for everybody.</param>
/// <param name="MoreExpensiveId">The id of the offer that follows when this one is bought.</param>
public sealed record SeasonOfferGeneratorConfig(
    string Id,
    ESeasonOfferType Type,
    int PriceSector,
    IReadOnlyList<string> ProductKeys,
    IReadOnlyList<InventoryItem> Rewards,
    int MainRewardCount,
    [Limits(0, 100)] int DiscountRate,
    ESelectableType SelectableType = ESelectableType.None,
    string? Filter = null,
    string? MoreExpensiveId = null)
{
    private readonly IPredictor? _predictor = Filter is null ? null : Parse(Id, Filter);

    public string TitleKey => $"Offers/{Id}_TITLE";

    public string DescriptionKey => $"Offers/{Id}_TEXT";

    /// <summary>Whether the player can choose among all legendary towers that he has. In the table, one random card stands for them.</summary>
    public bool IsChoiceLegendaryPawn => Id is "ChoiceLegendaryPawn01" or "ChoiceLegendaryPawn02" or "ChoiceLegendaryPawn03";

    /// <summary>Whether the offer's filter lets it come to this player.</summary>
    public bool IsFor(PredictorData player) => _predictor?.Apply(player) ?? true;

    private static IPredictor Parse(string id, string filter)
    {
        try
        {
            return PredictorExpressionParser.Parse(filter, PredictorFactory.Create);
        }
        catch (FormatException fault)
        {
            throw new FormatException($"Offer {id} has a broken filter \"{filter}\": {fault.Message}");
        }
    }
}
