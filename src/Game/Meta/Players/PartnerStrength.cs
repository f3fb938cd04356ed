using Corvane.Battle;
using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Config.Coop;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Players;

/// <summary>
/// The strength of the partner on a co-op stage that the player hasn't won yet. He has at least the crit bonus that unlocks the stage.
/// </summary>
/// <param name="openCrit">The crit bonus in percent that unlocks the stage.</param>
public sealed class NewStagePartner(BotConfig bot, PlayerData user, int difficulty, int openCrit, Random random) : BotStrength(bot, user, difficulty, random)
{
    private const int Spread = 50;

    public override float DrawCrit()
    {
        var (min, max) = CritRange;
        return Random.Range(Math.Max(min, openCrit), max < openCrit ? openCrit + Spread : max);
    }
}

/// <summary>
/// The strength of the partner on a co-op stage that was won before. Values that the stage's settings leave out are those of the player.
/// </summary>
public sealed class ClearedStagePartner(BotConfig bot, PlayerData user, int difficulty, CoopBotSettingsForClearedStages settings, Random random)
    : BotStrength(bot, user, difficulty, random)
{
    public override int DrawRating() => Draw(settings.Rating, User.RatingPoints);

    public override float DrawCrit() => Draw(settings.CritDamage, (int)User.GlobalCrit);

    public override float DrawDamage() => Draw(settings.CheatMultiplierDamage, 1);

    public override int DrawHeroLevel() => Draw(settings.HeroLevel, User.HeroLvl);

    public override void RaiseLevels(int[] levels)
    {
        var range = settings.PawnLevel;
        for (var slot = 0; slot < levels.Length; slot++)
            levels[slot] = Math.Clamp(
                range.Max < 0 ? User.DeckLevels.Sum() / levels.Length : range.Draw(Random), levels[slot], GameConstants.MaxCharacterLevel);
    }

    /// <summary>Draws a value of the range. A range below 0 stands for the player's own value.</summary>
    private int Draw(IntRange range, int own) => range.Max < 0 ? own : Random.Next(range.Min, range.Max);
}
