using Corvane.Battle;
using Corvane.Config;
using Corvane.Config.Bots;

namespace Corvane.Meta.Players;

/// <summary>How strong a bot is beside a player: a little more or less, by the difficulty.</summary>
public class BotStrength(BotConfig bot, PlayerData user, int difficulty, Random random)
{
    public BotConfig Bot => bot;

    public PlayerData User => user;

    public int Difficulty => difficulty;

    protected Random Random => random;

    public virtual int DrawRating() => (int)(user.RatingPoints + bot.GetRatingOffset(difficulty, random));

    /// <summary>A player far below what is usual at his rank must not meet a rival below nothing.</summary>
    public virtual float DrawCrit()
    {
        var (min, max) = CritRange;
        return Math.Max(0, random.NextSingle() * (max - min) + min);
    }

    public virtual float DrawDamage() => bot.GetCheatDamage(difficulty, random);

    /// <summary>May be one more than the offset says, never more than there are.</summary>
    public virtual int DrawHeroLevel()
    {
        var offset = bot.GetHeroLevelOffset(difficulty);
        var highest = Math.Clamp(user.HeroLvl + offset.Max + 1, 1, GameConstants.MaxHeroUpgradeLevel);
        return Math.Clamp(random.Next(Math.Min(user.HeroLvl + offset.Min, highest), highest + 1), 1, GameConstants.MaxHeroUpgradeLevel);
    }

    /// <summary>The most that the offset says stays out of reach.</summary>
    public int DrawDnaPoints()
    {
        var offset = bot.GetDnaPointsOffset(difficulty);
        return user.Dna.Values.Sum() + random.Next(offset.Min, Math.Max(offset.Min, offset.Max));
    }

    /// <param name="levels">Those at which players find the cards. What is missing to the sum is spread over all.</param>
    public virtual void RaiseLevels(int[] levels)
    {
        var missing = Math.Max(0, user.DeckLevels.Sum() + bot.GetTowerLevelOffset(difficulty, random) - levels.Sum());
        var order = Enumerable.Range(0, levels.Length).ToArray();
        random.Shuffle(order);
        foreach (var (turn, slot) in order.Index())
            levels[slot] = Math.Min(GameConstants.MaxCharacterLevel, levels[slot] + missing / levels.Length + (turn < missing % levels.Length ? 1 : 0));
    }

    protected (float Min, float Max) CritRange
    {
        get
        {
            var offset = bot.GetDefaultCritOffset(difficulty);
            return (user.GlobalCrit + offset.Min, user.GlobalCrit + offset.Max + 1);
        }
    }
}
