using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Rewards.Sources;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Ranks;

/// <summary>Lists the rating track as a place where the player can get the gifts that he hasn't claimed yet.</summary>
public sealed class RatingSource(RatingConfig config, AvatarsConfig avatars, RatingScreenStateData gifts, LocalizationManager texts) : IItemSource
{
    public int Order => 70;

    public IEnumerable<ItemPlace> FindPlaces() =>
    [
        new(
            texts.GetLocalization("RATING_KEY"),
            "items/rating-points",
            Palette.Blue,
            config.GetRatings().Where((_, step) => gifts.GetStateAtIndex(step) != EGiftState.Got).SelectMany(static step => step.Data.InventoryItems),
            static screens => screens.ShowOnce<RatingScreen>(static screen => screen.Initialize(openedByPlayer: true))),
    ];

    /// <summary>Returns the name of the rank if the item is an avatar or frame that players of this rank get at the end of a season.</summary>
    public string? OccasionOf(InventoryItem item) =>
        avatars.RewardsForLeagueByRankNumber.FirstOrDefault(reward => reward.Value.SameTypeAndSubtype(item)) is { Value: not null, Key: var rank }
            ? texts.NameOfRank(rank)
            : null;
}
