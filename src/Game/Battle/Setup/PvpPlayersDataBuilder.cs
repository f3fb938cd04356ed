/*
 * Gathers both sides of a PvP battle into one BattleSetup. Build picks the bot by the completed
 * entry levels and the current rank, then turns the saved state into the user's PlayerData. That
 * must come before the opponent, whose rating, levels, hero and DNA are measured against it.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow;

namespace Corvane.Battle.Setup;

/// <summary>Who meets whom: the player as he is saved, and a bot of about his strength.</summary>
public sealed class PvpPlayersDataBuilder(
    GameConfig config,
    PlayerAccountData account,
    PlayerRatingData rating,
    BattleResultsData results,
    BotsData bots,
    DeckStateData decks,
    CharactersStateData characters,
    HeroesStateData heroes,
    DnaData dna,
    GlobalCrit globalCrit,
    PremiumStatusController premium,
    RatingController ratings,
    OpponentBuilder opponents,
    Random random)
{
    public BattleSetup Build()
    {
        var bot = config.ResourcesConfig.BotsConfigurationConfig.GetBotConfig(EBattleMode.Pvp, results.CompletedEntryLevels.Value, ratings.CurrentRank);
        var user = CreatePlayer();
        // The saved difficulty is forced into the range from 0 to the maximum before the opponent
        // and his premium status are drawn from it.
        var difficulty = Math.Clamp(bots.BotDifficulty.Value, 0, GameConstants.MaxBotDifficulty);
        var opponent = opponents.Build(bot, user, difficulty) with { PremiumStatus = premium.RandomizeOpponentPremiumStatus(difficulty) };
        return new(EBattleMode.Pvp, ratings.CurrentRank, user, opponent, bot, random.Next());
    }

    /// <summary>
    /// Levels are looked up in the order of the deck's tower ids, so both arrays share their slots.
    /// A missing name becomes an empty one.
    /// </summary>
    private PlayerData CreatePlayer()
    {
        var deck = decks.CurrentDeck;
        return new()
        {
            Name = account.NameAccount.Value ?? "",
            AvatarId = account.AvatarID.Value,
            AvatarFrameId = account.AvatarFrameId.Value,
            GlobalCrit = globalCrit.Value,
            Deck = [.. deck.TowerIds],
            DeckLevels = [.. deck.TowerIds.Select(tower => characters.FindById(tower).Level)],
            RatingPoints = rating.RatingPoints.Value,
            HeroId = decks.CurrentHeroId,
            HeroLvl = heroes.FindById(decks.CurrentHeroId).Level,
            PremiumStatus = premium.Active,
            Talents = [.. deck.TalentIds],
            Dna = dna.ItemsLevels,
        };
    }
}
