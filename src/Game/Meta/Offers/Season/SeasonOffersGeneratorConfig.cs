using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Offers.Predictors;

namespace Corvane.Meta.Offers.Season;

/// <summary>The offers that change every few days.</summary>
[Table("season-offers")]
public sealed class SeasonOffersGeneratorConfig
{
    /// <summary>The first change of all.</summary>
    public required DateTime RootDate { get; init; }

    /// <summary>Between two changes.</summary>
    [Limits(1)]
    public required int RegenerateDays { get; init; }

    public required IReadOnlyList<SeasonOfferGeneratorConfig> Configs { get; init; }

    public TimeSpan RegenerateInterval => TimeSpan.FromDays(RegenerateDays);

    public SeasonOfferGeneratorConfig? Find(string? id) => Configs.FirstOrDefault(config => config.Id == id);
}

public enum ESeasonOfferType
{
    Character = 0,
    Hero = 1,
    Equipment = 2,
    Currency = 3,
}

/// <summary>How the player says which of the main rewards he wants.</summary>
public enum ESelectableType
{
    /// <summary>He gets them all.</summary>
    None = 0,
    Button = 1,
    Roulette = 2,
}

/// <param name="PriceSector">The slot in which it appears: the first has the cheapest.</param>
/// <param name="ProductKeys">One for all, or one for each main reward.</param>
/// <param name="MainRewardCount">How many of the rewards can be chosen from or stand on the stage. The others always come with them.</param>
/// <param name="Filter">For whom it is, as an expression of predictors; without one it is for everybody.</param>
/// <param name="MoreExpensiveId">Takes its place when it is bought.</param>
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

    /// <summary>A random legend stands for each that the player has.</summary>
    public bool IsChoiceLegendaryPawn => Id is "ChoiceLegendaryPawn01" or "ChoiceLegendaryPawn02" or "ChoiceLegendaryPawn03";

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
