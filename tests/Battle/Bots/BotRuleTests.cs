using System.Text.RegularExpressions;
using Corvane.Battle.Components;
using Corvane.Data;
using Xunit;

namespace Corvane.Tests.Battle.Bots;

/// <summary>Tests what a bot decides to do on a given board. Each tower is written as <c>kind:tier@column,row</c>.</summary>
public sealed class BotRuleTests
{
    private const string Start = "21 3 5 6 1", Aura = "21 10 18 46 28";

    /// <summary>A full board without two equal towers, so that none can be merged.</summary>
    private const string Full = "21:1@0,0 21:2@0,1 21:3@0,2 3:1@1,0 3:2@1,1 3:3@1,2 5:1@2,0 5:2@2,1 5:3@2,2 6:1@3,0 6:2@3,1 6:3@3,2 1:1@4,0 1:2@4,1 1:3@4,2";

    /// <summary>A full board on which only two Singers can be merged. Both sleep, while a third one is awake.</summary>
    private const string FullWithSingers =
        "21:1@0,0 21:2@0,1 21:3@0,2 44:4@1,0 44:1@1,1 5:1@1,2 5:2@2,0 44:1@2,1 5:3@2,2 6:1@3,0 6:2@3,1 6:3@3,2 1:1@4,0 1:2@4,1 1:3@4,2";

    [Theory]
    // Buying and saving. The next tower costs 20. For a Mutant, the bot keeps as much mana as the battle has lasted seconds.
    [InlineData(Start, "", 19, 0, "")]
    [InlineData(Start, "", 20, 0, "BuyTower1")]
    [InlineData("13 3 5 6 1", "", 79, 0, "")]
    [InlineData("13 3 5 6 1", "", 81, 0, "BuyTower1")]
    // Upgrades, when enemies come near. The first one costs 100.
    [InlineData(Start, Full, 200, 0.1f, "")]
    [InlineData(Start, Full, 200, 0.2f, "Upgrade_3")]
    [InlineData("46 3 5 6 1", "3:1@0,0", 200, 0.4f, "Upgrade_1")]
    [InlineData("21 3 5 6 1", "3:1@0,0", 200, 0.4f, "BuyTower1")]
    // Plain merges. The main tower, which is the first of the deck, is merged last.
    [InlineData(Start, "21:1@0,0 21:1@1,0 3:1@2,0 3:1@3,0", 0, 0, "Merge_1 3@2,0 3@3,0")]
    [InlineData(Start, "21:1@0,0 21:1@1,0 3:2@2,0 3:2@3,0", 0, 0, "")]
    [InlineData(Aura, "10:1@0,0 18:1@1,0", 0, 0, "Merge_Auragenetator with spy 18@1,0 10@0,0")]
    // Special kinds.
    [InlineData("51 3 5 6 1", "51:2@1,1 51:2@0,0", 0, 0, "")]
    [InlineData("51 3 5 6 1", "51:2@2,1 51:2@0,0", 0, 0, "EmergencyMerge1TeslaCoil 51@2,1 51@0,0")]
    [InlineData("11 3 5 6 1", "11:6@2,1 11:6@0,0", 0, 0, "")]
    [InlineData("11 3 5 6 1", "11:5@2,1 11:5@0,0", 0, 0, "Merge_0 11@2,1 11@0,0")]
    [InlineData("56 3 5 6 1", "56:1@2,1 56:1@0,0", 0, 0.4f, "")]
    [InlineData("56 3 5 6 1", "56:1@2,1 56:1@0,0", 0, 0.5f, "MergeOperator 56@2,1 56@0,0")]
    [InlineData("21 56 5 6 46", "56:2@2,1 46:2@0,0", 0, 0, "MergeLadyMutation merge 46@0,0 56@2,1")]
    [InlineData("21 39 5 6 1", "21:3@0,0 39:2@1,0 39:1@2,0 39:1@3,0", 0, 0, "MergeCoachWithPlace1 with coach 39@2,0 39@3,0")]
    [InlineData("21 39 5 6 1", "21:3@0,0 39:2@1,0 39:1@2,0", 0, 0, "")]
    [InlineData("59 3 5 6 1", "59:3@0,0 59:1@1,0 59:1@2,0", 0, 0, "EmergencyMerge5Ninja 59@1,0 59@2,0")]
    // Towers that are worth more together aren't merged: sleeping Singers while another one is awake, and a whole column of Priests.
    // Only if the board is full and there is mana for another tower, the weakest of them are merged.
    [InlineData("21 44 5 6 1", "44:1@1,1 44:1@2,1 44:1@0,0", 0, 0, "")]
    [InlineData("21 44 5 6 1", "44:1@1,1 44:1@2,1", 0, 0, "Merge_1 44@1,1 44@2,1")]
    [InlineData("21 44 5 6 1", FullWithSingers, 19, 0, "")]
    [InlineData("21 44 5 6 1", FullWithSingers, 20, 0, "Merge_Kept 44@1,1 44@2,1")]
    [InlineData("21 55 5 6 1", "55:1@2,0 55:1@2,1 55:1@2,2 55:1@4,1", 0, 0, "")]
    [InlineData("21 55 5 6 1", "55:1@2,0 55:1@2,1 55:1@4,1", 0, 0, "Merge_1 55@2,0 55@2,1")]
    // A General brings the aura to its place, and a main tower to the aura.
    [InlineData(Aura, "28:1@1,1 10:1@0,0", 0, 0, "MoveAuraPlace auragenerator to auraplace 28@1,1 10@0,0")]
    [InlineData(Aura, "10:1@1,1 28:1@1,0 21:1@4,0", 0, 0, "MoveAuraRange place1 to general in aurarange 28@1,0 21@4,0")]
    public void A_bot_does_what_helps_its_board_most(string deck, string board, float mana, float danger, string expected)
    {
        int[] ids = [.. deck.Split(' ').Select(int.Parse)];
        using var battle = new HeadlessBattle(opponentDeck: ids);
        battle.Get<DevSettings>().BotLogs = true;
        var bot = battle.Opponent;
        foreach (var tower in board.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int[] parts = [.. tower.Split(':', '@', ',').Select(int.Parse)];
            battle.Place(parts[0], parts[2], parts[3], tier: parts[1], bot);
        }
        battle.Step(0.5f);
        battle.Log.Lines.Clear();
        bot.Get<Team>().BoughtTowers = 1;
        bot.Get<Mana>().Value = mana;
        bot.Get<MaxUnitPassedDistance>().Percent = danger;
        battle.World.Single<BattleTime>().Time = 60;
        bot.Set<TimeComponent>();
        bot.Set<BotMakeDecisionTrigger>();

        battle.Step(1 / 60f);

        var action = Regex.Replace(battle.Log.Lines.SingleOrDefault() ?? "", @"Bot -> B -> |Id:(\d+) t:\d+ \[(\d,\d)\] stun:False", static tower =>
            tower.Groups[1].Success ? $"{tower.Groups[1]}@{tower.Groups[2]}" : "");
        Assert.Equal(expected, action);
        Assert.Equal(expected.Length == 0, bot.Has<BotMakeDecisionTrigger>());
    }
}
