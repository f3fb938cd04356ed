using Corvane.Battle;
using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Meta.Economy;
using Corvane.Meta.Players;

namespace Corvane.Meta.TestSite;

/// <summary>Creates the data of both sides for a battle at the test site. Their cards have the same levels, and neither has gear.</summary>
public sealed class TestSitePlayersDataBuilder(
    GameConfig config,
    MetaGameActivityData activities,
    PlayerRank ratings,
    PlayersDataBuilder players,
    OpponentBuilder opponents,
    DevSettings settings,
    Random random)
{
    private PlayerData? _rival;

    private BotConfig Bot => config.ResourcesConfig.BotsConfigurationConfig.GetBotConfig(EBattleMode.TestSite, 0, ratings.CurrentRank);

    /// <summary>Creates the rival of the next battle. Called early by a screen that shows him before the battle.</summary>
    public PlayerData MeetRival() => _rival =
        players.CreateBot(new(Bot, players.CreateUser(), Math.Clamp(activities.TestSiteData.BotDifficulty, 0, TestSiteActivityRules.MaxBotDifficulty), random));

    /// <summary>Creates everything that a battle at the test site needs to begin.</summary>
    public BattleSetup Build(TestSiteBattle battle)
    {
        var rival = _rival ?? MeetRival();
        _rival = null;
        var user = Equip(players.CreateUser(), battle.User, battle.Stake.Tickets);
        var opponent = Equip(rival, battle.Opponent, battle.Stake.Tickets);
        // Clones have the same talents and places, too.
        var areClones = battle.Mode == ETestSiteMode.ClonesWar;
        if (areClones) opponent = opponent with { Talents = user.Talents, DeckPlaces = user.DeckPlaces };
        else if (settings.BotHeroId > 0) opponent = opponent with { HeroId = settings.BotHeroId };
        return new(EBattleMode.TestSite, ratings.CurrentRank, user, opponent, Bot, random.Next()) { AreClones = areClones };
    }

    private PlayerData Equip(PlayerData player, TestSiteTeam team, int tickets)
    {
        int[] deck = [.. team.Towers], levels = TestSiteActivityRules.GetTowerLevels(tickets);
        return player with
        {
            Deck = deck,
            DeckLevels = levels,
            HeroId = team.HeroId,
            HeroLvl = TestSiteActivityRules.GetHeroLevel(tickets),
            GlobalCrit = TestSiteActivityRules.GetGlobalCrit(tickets),
            Talents = opponents.DrawTalents(deck, levels),
            Equipments = [],
            Dna = new Dictionary<int, int>(),
        };
    }
}
