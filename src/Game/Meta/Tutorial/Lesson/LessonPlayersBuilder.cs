/*
 * Build sets up a battle in Pvp mode that is marked as a lesson. The player's data come from the
 * usual builder, but deck and levels are replaced in a copy. The rival is put together from the
 * tutorial's configuration, with a generated name and all levels at 1.
 */
using Corvane.Battle;
using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Players;

namespace Corvane.Meta.Tutorial.Lesson;

/// <summary>Prepares the first battle, with a fixed deck against a weak rival.</summary>
public sealed class LessonPlayersBuilder(PlayersDataBuilder players, TutorialConfig config, GameConfig game, Random random)
{
    public BattleSetup Build()
    {
        var bots = game.ResourcesConfig.BotsConfigurationConfig;
        var user = players.CreateUser() with { Deck = [.. GameConstants.TutorialDeck], DeckLevels = [1, 1, 1, 1, 1] };
        PlayerData rival = new()
        {
            Name = bots.GenerateNickname(1, random),
            GlobalCrit = user.GlobalCrit,
            Deck = config.RivalDeck,
            DeckLevels = [1, 1, 1, 1, 1],
            HeroId = config.RivalHero,
            HeroLvl = 1,
            CheatMultiplyDamage = config.RivalDamage,
            MaxCheatMultiplyDamage = config.RivalDamage,
        };
        return new(EBattleMode.Pvp, 1, user, rival, bots.GetPvpBot(1), random.Next()) { IsLesson = true };
    }
}
