/*
 * Builds the PlayerData of both sides. The user's is read from the saved records, with developer
 * settings laid over the towers, levels and talents. The bot's is drawn by OpponentBuilder from a
 * BotStrength, and this class then adds avatar, frame and premium status. A BotStrength already
 * holds the user's PlayerData, so the user has to be created first.
 */
using Corvane.Battle;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Players;

/// <summary>Describes both players of a battle: the user from his save, and the bot who plays the rival or partner.</summary>
public sealed class PlayersDataBuilder(
    PlayerAccountData account,
    PlayerRatingData rating,
    DeckStateData decks,
    CharactersStateData characters,
    HeroesStateData heroes,
    EquipmentsStateData equipments,
    DnaData dna,
    GlobalCrit globalCrit,
    PremiumStatusController premium,
    PlayerAvatarController avatars,
    OpponentBuilder opponents,
    TowersConfig towers,
    DevSettings settings,
    ILogger logger)
{
    /// <summary>Describes the player with his current deck.</summary>
    public PlayerData CreateUser()
    {
        var deck = decks.CurrentDeck;
        // A copy, so that the replacement below changes only this battle's cards and not the saved
        // deck.
        int[] cards = [.. deck.TowerIds];
        DevSettings.Replace(cards, settings.UserTowerDeck, towers.CheckTowerId);
        // Looked up after the towers were replaced, so that each level belongs to the tower that
        // is really played. Level settings then override these.
        int[] levels = [.. cards.Select(tower => characters.FindById(tower).Level)];
        DevSettings.Replace(levels, settings.UserTowerLevelDeck, static level => level is >= 1 and <= GameConstants.MaxCharacterLevel);
        // Empty equipment slots and ids without a matching item are dropped, so the list can be
        // shorter than the number of slots. Talents from the settings replace those of the deck
        // completely; the two are not mixed.
        return new()
        {
            Name = account.NameAccount.Value ?? "",
            AvatarId = account.AvatarID.Value,
            AvatarFrameId = account.AvatarFrameId.Value,
            GlobalCrit = globalCrit.Value,
            Deck = cards,
            DeckLevels = levels,
            RatingPoints = rating.RatingPoints.Value,
            HeroId = decks.CurrentHeroId,
            HeroLvl = heroes.FindById(decks.CurrentHeroId).Level,
            PremiumStatus = premium.Active,
            Equipments = [.. decks.CurrentEquipments().Values.OfType<int>().Select(equipments.FindById).OfType<EquipmentState>()],
            Talents = settings.UserTalents.Count > 0 ? [.. settings.UserTalents] : [.. deck.TalentIds],
            Dna = dna.ItemsLevels,
        };
    }

    /// <summary>Creates a rival or partner, including his avatar.</summary>
    public PlayerData CreateBot(BotStrength strength)
    {
        var bot = opponents.Build(strength);
        if (settings.BotLogs)
            logger.Print($"Bot -> {strength.Bot.Name} as {bot.Name}: difficulty {bot.Difficulty}, rating {bot.RatingPoints}, crit {bot.GlobalCrit:0}, "
                + $"damage ×{bot.CheatMultiplyDamage:0.##}, hero {bot.HeroId} of level {bot.HeroLvl}, cards {string.Join(' ', bot.Deck.Zip(bot.DeckLevels))}");
        // Avatar and frame are picked by a hash of the drawn name, so they can be set only after
        // the bot is built.
        return bot with
        {
            AvatarId = avatars.GetBotAllowedAvatarConfigByStringHash(bot.Name, bot.RatingPoints).Id,
            AvatarFrameId = avatars.GetBotAllowedFrameConfigByStringHash(bot.Name).Id,
            PremiumStatus = premium.RandomizeOpponentPremiumStatus(strength.Difficulty),
        };
    }
}
