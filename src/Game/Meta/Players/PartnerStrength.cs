using Corvane.Battle;
using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Config.Coop;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Players;

/// <summary>The partner on a co-op stage that is still to be won. He has the crit that opens it.</summary>
/// <param name="openCrit">In percent, as the account shows it.</param>
public sealed class NewStagePartner(BotConfig bot, PlayerData user, int difficulty, int openCrit, Random random) : BotStrength(bot, user, difficulty, random)
{
    private const int Spread = 50;

    public override float DrawCrit()
    {
        var (min, max) = CritRange;
        return Random.Range(Math.Max(min, openCrit), max < openCrit ? openCrit + Spread : max);
    }
}

/// <summary>The partner on a stage that was won before. Its settings say what he has, or leave it at the player's own.</summary>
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

    private int Draw(IntRange range, int own) => range.Max < 0 ? own : Random.Next(range.Min, range.Max);
}
