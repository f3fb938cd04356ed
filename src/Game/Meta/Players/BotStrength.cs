using Corvane.Battle;
using Corvane.Config;
using Corvane.Config.Bots;

namespace Corvane.Meta.Players;

/// <summary>Draws how strong a bot is, compared with the player. Its difficulty sets how far below or above him.</summary>
public class BotStrength(BotConfig bot, PlayerData user, int difficulty, Random random)
{
    public BotConfig Bot => bot;

    public PlayerData User => user;

    public int Difficulty => difficulty;

    protected Random Random => random;

    /// <summary>Draws the bot's rating, from which his rank follows.</summary>
    public virtual int DrawRating() => (int)(user.RatingPoints + bot.GetRatingOffset(difficulty, random));

    /// <summary>Draws the bot's crit bonus in percent. Never below 0, even if the player's own is very low.</summary>
    public virtual float DrawCrit()
    {
        var (min, max) = CritRange;
        return Math.Max(0, random.NextSingle() * (max - min) + min);
    }

    /// <summary>Draws the factor on the damage of the bot's towers.</summary>
    public virtual float DrawDamage() => bot.GetCheatDamage(difficulty, random);

    /// <summary>Draws the level of the bot's hero. It can be one above the largest offset, but never above the highest level.</summary>
    public virtual int DrawHeroLevel()
    {
        var offset = bot.GetHeroLevelOffset(difficulty);
        var highest = Math.Clamp(user.HeroLvl + offset.Max + 1, 1, GameConstants.MaxHeroUpgradeLevel);
        return Math.Clamp(random.Next(Math.Min(user.HeroLvl + offset.Min, highest), highest + 1), 1, GameConstants.MaxHeroUpgradeLevel);
    }

    /// <summary>Draws the sum of the bot's DNA levels. The upper end of the offset is exclusive.</summary>
    public int DrawDnaPoints()
    {
        var offset = bot.GetDnaPointsOffset(difficulty);
        return user.Dna.Values.Sum() + random.Next(offset.Min, Math.Max(offset.Min, offset.Max));
    }

    /// <summary>Raises the levels of the bot's towers until their sum fits the player's deck.</summary>
    /// <param name="levels">The level at which each tower is found, changed in place.</param>
    public virtual void RaiseLevels(int[] levels)
    {
        var missing = Math.Max(0, user.DeckLevels.Sum() + bot.GetTowerLevelOffset(difficulty, random) - levels.Sum());
        var order = Enumerable.Range(0, levels.Length).ToArray();
        random.Shuffle(order);
        foreach (var (turn, slot) in order.Index())
            levels[slot] = Math.Min(GameConstants.MaxCharacterLevel, levels[slot] + missing / levels.Length + (turn < missing % levels.Length ? 1 : 0));
    }

    /// <summary>The lowest and highest crit bonus for the bot's difficulty.</summary>
    protected (float Min, float Max) CritRange
    {
        get
        {
            var offset = bot.GetDefaultCritOffset(difficulty);
            return (user.GlobalCrit + offset.Min, user.GlobalCrit + offset.Max + 1);
        }
    }
}
