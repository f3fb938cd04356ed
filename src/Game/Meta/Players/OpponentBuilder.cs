/*
 * Turns a BotStrength into the PlayerData of a bot. The strength supplies the rating, crit,
 * damage, hero level and DNA sum, while the rank that follows from the rating steers the name, the
 * drawn deck and the drawn gear. Deck and levels are settled before the talents, which are drawn
 * from both. The result has no avatar yet; PlayersDataBuilder adds it.
 */
using Corvane.Battle;
using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Players;

/// <summary>Creates a rival or partner for a battle: name, deck, hero, gear, talents and DNA.</summary>
public sealed class OpponentBuilder(GameConfig config, BotDeckBuilder decks, DevSettings settings, Random random)
{
    public PlayerData Build(BotConfig bot, PlayerData user, int difficulty) => Build(new(bot, user, difficulty, random));

    /// <summary>Draws everything about the player that the bot stands for, except his avatar. Settings of the developer panel come first.</summary>
    public PlayerData Build(BotStrength strength)
    {
        // For a new player, the drawn rating can be negative, but ranks begin at 0.
        var points = Math.Max(0, strength.DrawRating() / 5 * 5);
        // The integer division has cut the rating to a multiple of 5, so 1237 became 1235. The
        // rank is taken from the cut value, so that it agrees with the RatingPoints stored below.
        var rank = config.RatingConfig.GetRatingDataByPoints(points).RatingNumber;

        var (deck, levels) = DrawCards(strength, rank);
        // Drawn once and stored twice, as a second draw could make the damage differ from its
        // maximum.
        var damage = strength.DrawDamage();
        int[] places = [0, 1, 2, 3, 4];
        if (settings.ShuffleBotTowers) random.Shuffle(places);
        return new()
        {
            Name = config.ResourcesConfig.BotsConfigurationConfig.GenerateNickname(rank, random),
            GlobalCrit = strength.DrawCrit(),
            Deck = deck,
            DeckPlaces = places,
            DeckLevels = levels,
            CheatMultiplyDamage = damage,
            MaxCheatMultiplyDamage = damage,
            RatingPoints = points,
            HeroId = ChooseHero(strength, points),
            HeroLvl = settings.BotHeroLevel > 0 ? settings.BotHeroLevel : strength.DrawHeroLevel(),
            Equipments = settings.IsBotDeckEqualToPlayerDeck ? strength.User.Equipments : DrawEquipment(rank),
            Difficulty = strength.Difficulty,
            Talents = settings.OpponentTalents.Count > 0 ? [.. settings.OpponentTalents] : DrawTalents(deck, levels),
            Dna = DrawDna(strength.DrawDnaPoints()),
        };
    }

    /// <summary>Draws a talent for each level at which one of the deck's towers unlocks some.</summary>
    public IReadOnlyList<string> DrawTalents(int[] deck, int[] levels) => [.. deck.Zip(levels).SelectMany(card => DrawTalents(card.First, card.Second))];

    /// <summary>
    /// Returns two parallel arrays: the level at an index belongs to the tower at that index.
    /// Developer replacements come last, so they also override a forced deck and raised levels.
    /// </summary>
    private (int[] Deck, int[] Levels) DrawCards(BotStrength strength, int rank)
    {
        var (bot, user) = (strength.Bot, strength.User);
        // Copies, so that the bot doesn't share arrays with the player. This return also skips the
        // replacements below.
        if (settings.IsBotDeckEqualToPlayerDeck) return ([.. user.Deck], [.. user.DeckLevels]);
        int[] deck = bot.HasForceDeck ? [.. bot.OverrideDeckCharacter.Keys] : decks.Build(bot, strength.Difficulty, rank);
        int[] levels = bot.HasForceDeck ? [.. bot.OverrideDeckCharacter.Values] : [.. deck.Select(GetOpenLevel)];
        // Forced levels stay as configured. Drawn towers start at the level at which they are
        // found and are raised from there: with 7 levels missing in a deck of five, the base
        // strength gives each tower 1 and two random ones another.
        if (!bot.HasForceDeck) strength.RaiseLevels(levels);
        DevSettings.Replace(deck, settings.BotTowerDeck, config.TowersConfig.CheckTowerId);
        DevSettings.Replace(levels, settings.BotTowerLevelDeck, static level => level is >= 1 and <= GameConstants.MaxCharacterLevel);
        return (deck, levels);
    }

    private int GetOpenLevel(int tower) => config.TowersConfig.GetOpenLevel(config.TowersConfig.GetConfigByTowerId(tower).RarityType);

    /// <summary>
    /// The first match wins: the player's hero for an equal deck, then the developer's, then the
    /// bot's forced one. An id of 0 means that none is set.
    /// </summary>
    private int ChooseHero(BotStrength strength, int points) => (settings.IsBotDeckEqualToPlayerDeck, settings.BotHeroId, strength.Bot.ForceHeroId) switch
    {
        (true, _, _) => strength.User.HeroId,
        (_, not 0 and var wanted, _) => wanted,
        (_, _, not 0 and var forced) => forced,
        _ => DrawHero(points, strength.User.HeroId),
    };

    /// <summary>Draws the gear that is usual at the rank, each item for another slot.</summary>
    private List<EquipmentState> DrawEquipment(int rank)
    {
        if (settings.BotEquipment.Count > 0) return [.. settings.BotEquipment.Values.Select((type, i) => Make(i, type, settings.BotEquipmentLevel))];
        var (count, level) = config.ResourcesConfig.BotsConfigurationConfig.GetGear(rank);
        EPieceEquipmentType[] slots = [EPieceEquipmentType.Gadget, EPieceEquipmentType.Weapon, EPieceEquipmentType.Helmet, EPieceEquipmentType.Backpack];
        // Shuffling before taking gives random slots without repeats. A count above 4 still gives
        // only four items.
        random.Shuffle(slots);
        return [.. slots.Take(count).Select((slot, i) => Make(i, EquipmentHelper.GetRandomEquipmentType(slot, random), level))];

        EquipmentState Make(int id, EEquipmentType type, int level) => new()
        {
            Id = id, Level = level, Found = true, EquipmentType = type,
            FactionSet = EquipmentHelper.ValidateFactionSet(EFactionType.None, level, random), EffectsOnFactions = EquipmentHelper.GenerateFactionEffects(
                level, random),
        };
    }

    private int DrawHero(int points, int usual)
    {
        // Without Distinct, a hero listed by two ranks would be drawn twice as often.
        var open = config.RatingConfig.GetRatingsDataByPoints(points).SelectMany(rank => rank.OpenedHeroes).Distinct().ToList();
        return open.Count > 0 ? random.RandomElement(open) : usual;
    }

    /// <summary>
    /// Levels without a talent give null, which OfType drops, so a tower of level 3 gets at most
    /// three talents.
    /// </summary>
    private IEnumerable<string> DrawTalents(int tower, int level) =>
        Enumerable.Range(1, level)
            .Select(each => config.TalentsConfig.GetRandomByTowerAndLevel(tower, each, random))
            .OfType<TalentConfig>()
            .Select(talent => talent.TalentId);

    /// <summary>
    /// Spends the points one by one, each on a random DNA below its highest level. With 0 or fewer
    /// points the result is empty; a DNA that got none has no entry.
    /// </summary>
    private Dictionary<int, int> DrawDna(int points)
    {
        var levels = new Dictionary<int, int>();
        for (; points > 0; points--)
        {
            var open = config.Get<DnaConfig>().DnaList.Where(id => levels.GetValueOrDefault(id) < DnaConfig.MaxLevel).ToList();
            // Once all DNA is at the highest level, the points left over are dropped.
            if (open.Count == 0) break;
            var id = random.RandomElement(open);
            levels[id] = levels.GetValueOrDefault(id) + 1;
        }
        return levels;
    }
}
