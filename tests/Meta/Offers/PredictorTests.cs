/*
 * Checks how conditions written as text are read and answered. PredictorExpressionParser joins the
 * questions of a text into one IPredictor and asks a function for the question behind each name.
 * The first two tests give it a stub, so they are about the grammar alone. PredictorFactory makes
 * the real questions; these are tested for their errors and then, with a known player in a started
 * game, for their answers.
 */
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Meta.Offers.Predictors;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Offers;

public sealed class PredictorTests
{
    private readonly string _folder = TestFolder.Create();

    /// <summary>
    /// The sign &amp; binds more strongly than |, so "yes | yes &amp; no" is true, while "(yes |
    /// yes) &amp; no" is false. Spaces may be left out, and a double ! cancels itself.
    /// </summary>
    [Theory]
    [InlineData("yes", true)]
    [InlineData("no | yes & no", false)]
    [InlineData("yes | yes & no", true)]
    [InlineData("(yes | yes) & no", false)]
    [InlineData(" !no&!!yes ", true)]
    [InlineData("!yes | yes", true)]
    [InlineData("!(yes|no)", false)]
    public void An_expression_is_read_like_a_formula(string text, bool expected) => Assert.Equal(expected, Parse(text).Apply(null!));

    /// <summary>
    /// The error comes while the text is read, before Apply. In the message '\0' stands for the end
    /// of the text, and 4 is where the second word of "yes no" begins, counted from 0.
    /// </summary>
    [Theory]
    [InlineData("yes &", "'\0'")]
    [InlineData("yes no", "4")]
    [InlineData("(yes", "')'")]
    [InlineData("", "'\0'")]
    [InlineData("yes | ?", "'?'")]
    public void What_is_wrong_in_an_expression_is_named(string text, string expected) =>
        Assert.Contains(expected, Assert.Throws<FormatException>(() => Parse(text)).Message);

    /// <summary>
    /// The parts between underscores are checked when the question is made, so no player is needed.
    /// An empty part is named like a wrong one, and Rank_8_9 fails although both parts are numbers.
    /// </summary>
    [Theory]
    [InlineData("Rank_8", "1")]
    [InlineData("Rank_8_x", "'x'")]
    [InlineData("Rank__3", "''")]
    [InlineData("Rank_8_9", "9")]
    [InlineData("Rank_1_2_3_4_5", "5")]
    [InlineData("Luck_1", "'Luck'")]
    public void What_is_wrong_in_a_question_is_named(string token, string expected) =>
        Assert.Contains(expected, Assert.Throws<FormatException>(() => PredictorFactory.Create(token)).Message);

    /// <summary>
    /// The player is at the first rank. He has tower 1 (common, level 3, 5 cards), hero 1 (common, level 2) and hero 5 (epic, level 3). He also
    /// collects cards of hero 6 (epic), who was offered to him and whom he didn't take.
    /// </summary>
    [Theory]
    [InlineData("Rank_1_0 & Rank_8_4 & !Rank_1_3", true)]
    [InlineData("FoundId_0 & CountCards_5_5_0 & AnyConfigIntId_0", true)]
    [InlineData("FoundId_0 & CountCards_6_5_0 & AnyConfigIntId_0", false)]
    [InlineData("RarityId_0_0 & FoundId_0 & LevelId_15_0_2 & AnyConfigIntId_0", true)]
    [InlineData("RarityId_0_0 & FoundId_0 & LevelId_3_0_2 & AnyConfigIntId_0", false)]
    [InlineData("AllConfigIntId_0", true)]
    [InlineData("FoundId_0 & AllConfigIntId_0", false)]
    [InlineData("FoundId_1 & AllStateIntId_1", true)]
    [InlineData("HasRarity_0_0 & HasRarity_2_1 & !HasRarity_3_2", true)]
    [InlineData("ChoiceLegendaryPawn_3_1", false)]
    [InlineData("HasHeroByRarityMinMaxLevel_0_1_19", true)]
    [InlineData("HasHeroByRarityMinMaxLevel_0_3_19", false)]
    [InlineData("HasHeroByRarityMinMaxLevelCache_2_1_5 & AnyConfigIntId_1", true)]
    [InlineData("UnblockHeroByRarityMinMaxLevel_2_0_0", true)]
    [InlineData("UnsummonedByRarityHero_2", true)]
    [InlineData("UnsummonedByRarityHero_0", false)]
    [InlineData("NotEnoughCardsToUpgradeHeroLevel_2_4", true)]
    [InlineData("NotEnoughCardsToUpgradeHeroLevel_2_3", false)]
    [InlineData("RandomEpicHero01 & RandomEpicHero02", true)]
    [InlineData("ShowedOfferAndNotBoughtHeroId_6", true)]
    [InlineData("ShowedOfferAndNotBoughtHeroId_5", false)]
    [InlineData("NewHeroShowedOfferAndNotBoughtCache & FoundId_1 & AnyConfigIntId_1", false)]
    [InlineData("ShowedOfferHotVById & AnyConfigIntId_0", true)]
    [InlineData("BoughtOfferHotVById & AnyConfigIntId_0", false)]
    [InlineData("LastRegenerateShowedAtConfigId_Bank1", true)]
    [InlineData("LastRegenerateShowedAtConfigId_Bank2", false)]
    public void Every_question_looks_at_the_player(string text, bool expected)
    {
        using var game = new StartedGame(_folder);
        // Replaces the whole lists of the new game, so that the answers rest on these entries.
        // Tower 2 has cards but isn't found.
        game.Get<CharactersStateData>().CharacterStates = [new() { Id = 1, Level = 3, Cards = 5, Found = true }, new() { Id = 2, Cards = 9 }];
        game.Get<HeroesStateData>().States =
            [new() { Id = 1, Level = 2, Found = true }, new() { Id = 5, Level = 3, Found = true }, new() { Id = 6, Level = 0, Cards = 1 }];
        var (offers, season) = (game.Get<OffersStorageIndexData>(), game.Get<SeasonOffersData>());
        offers.DisplayedOffersByMoments.AddRange([
            new() { Id = "NewHeroEpic", Context = new NewHeroRarityContext(6) }, new() { Id = "NewHeroEpic", Context = new NewHeroRarityContext(5) },
            new() { Id = "LegendaryHotV1", Context = new LegendaryHotContext(24) }]);
        // Hero 5 was both shown and bought, hero 6 just shown. So ShowedOfferAndNotBoughtHeroId is
        // false for 5 and true for 6.
        offers.Purchases.Add(new() { Id = "NewHeroEpic", Context = new NewHeroRarityContext(5) });
        season.LastReplaceDateTime = new(2026, 1, 1);
        // Bank1 starts at the very time of the last replacement, Bank2 three days before it, so
        // the question about the last one is true for Bank1 alone.
        season.TimeAt.AddRange([new("Bank1", new([]), new(2026, 1, 1)), new("Bank2", new([]), new(2025, 12, 29))]);

        // Questions in one text affect those after them through the shared data: AllConfigIntId_0
        // is true by itself but false after FoundId_0. Reordering a text can therefore change its
        // answer.
        Assert.Equal(expected, PredictorExpressionParser.Parse(text, PredictorFactory.Create).Apply(game.Get<PredictorData>()));
    }

    private static IPredictor Parse(string text) => PredictorExpressionParser.Parse(text, static name => new Answer(name == "yes"));

    /// <summary>
    /// Doesn't look at the data, which is why the first test can pass null.
    /// </summary>
    private sealed record Answer(bool Value) : IPredictor
    {
        public bool Apply(PredictorData data) => Value;
    }
}
