using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.TestSite;
using Corvane.Meta.Activities;
using Corvane.Meta.Collection;
using Corvane.Meta.Collection.Talents;
using Corvane.Meta.Equipment;
using Corvane.Meta.Menu;
using Corvane.Meta.Quests;
using Corvane.Meta.TestSite;
using Corvane.Meta.TestSite.Draft;
using Corvane.Tests.Playing;
using Corvane.Ui;

namespace Corvane.Bench;

/// <summary>
/// Somebody plays from his first start on, match after match, and takes whatever he is given. A bot fights for him.
/// Shows how fast a player gets on, and whether anything on his way stops him.
/// </summary>
internal static class Career
{
    private static readonly string[] WaysOn = ["CONTINUE", "CLAIM", "COLLECT", "OPEN", "OK", "Close"];

    public static void Play(int matches, int seed)
    {
        using var player = new Player(seed: seed);
        player.Start();
        player.Get<DevSettings>().PlayerAsBot = true;
        var (rating, bots, purse, transfer) = (player.Get<PlayerRatingData>(), player.Get<BotsData>(), player.Get<PlayerCurrencyData>(), player.Get<SceneDataTransfer>());
        ReturnToMenu(player);
        for (var match = 1; match <= matches; match++)
        {
            player.Tap("BATTLE");
            player.WaitUntil(() => player.Sees("Buy"), most: 60);
            var seconds = 0;
            for (; !player.Sees("CONTINUE"); seconds++) player.Wait(1);
            ReturnToMenu(player);
            var testSite = PlayTestSite(player);
            var levels = Upgrade(player).Concat(TakeQuests(player)).Concat(testSite);
            Console.WriteLine($"{match}: {transfer.LastBattleResult} in {seconds} s, rating {rating.RatingPoints.Value}, next difficulty {bots.BotDifficulty.Value}, "
                + $"gold {purse.SoftCurrency.Value}, gems {purse.HardCurrency.Value}{string.Concat(levels)}");
        }
        foreach (var error in player.Log.Lines.Where(static line => line.StartsWith("error", StringComparison.Ordinal)).Distinct()) Console.WriteLine(error);
    }

    private static void ReturnToMenu(Player player)
    {
        for (var rest = 0f; rest < 2; rest += 0.5f)
        {
            player.Wait(0.5f);
            // A button may wait below what lies over it.
            var way = WaysOn.FirstOrDefault(way => player.Sees(way) && player.CanTap(way));
            if (way is null && player.Get<SceneLoader>().Current == EScene.Menu && player.Open.LastOrDefault() is MainBattleScreen or MainScreen) continue;
            rest = 0;
            // What is shown may still be flying in, or want a tap anywhere.
            if (way is not null) player.Tap(way);
            else player.Tap(540, 300);
        }
    }

    /// <summary>All rewards of quests that wait, and those that they bring with them.</summary>
    private static List<string> TakeQuests(Player player)
    {
        var (engine, days, tests, career) = (player.Get<QuestEngine>(), player.Get<QuestController>(), player.Get<TestQuestController>(), player.Get<CareerQuestController>());
        var taken = new List<string>();
        while (days.DayQuests.Concat(days.SeasonQuests).Concat(tests.Quests).Concat(new[] { career.ActiveSubQuest, career.ActiveMainQuest }.OfType<Quest>()).FirstOrDefault(engine.CanClaim) is { } quest)
        {
            player.Loop.Do(() => (quest.Config.IsCareer ? career.Claim : quest.Section == EQuestSectionType.TestQuest ? tests.Claim : (Func<Quest, QuestReward>)days.Claim)(quest));
            taken.Add($", quest {quest.Config.Id}");
        }
        return taken;
    }

    /// <summary>One battle for one ticket, while it is open and there are some. On the way back he takes what its track gives.</summary>
    private static List<string> PlayTestSite(Player player)
    {
        var (activity, tickets, track) = (player.Get<TestSiteActivityController>(), player.Get<TestSiteTicketsService>(), player.Get<TestSitePass>());
        if (!activity.IsOpen() || tickets.Count == 0) return [];
        var (stake, transfer) = (player.Get<TestSiteConfig>().Stakes[0], player.Get<SceneDataTransfer>());
        var (team, other) = (player.Get<TestSiteDrafts>().DrawClones(stake.Tickets), player.Get<TestSiteDrafts>().DrawClones(stake.Tickets));
        transfer.SetupTestSiteData(new(activity.CurrentMode, stake, team, activity.CurrentMode == ETestSiteMode.ClonesWar ? team : other));
        player.GoToBattle();
        while (!player.Sees("CONTINUE")) player.Wait(1);
        ReturnToMenu(player);
        return [$", test site: {transfer.LastBattleResult}, {track.Points} points, {tickets.Count} tickets, {player.Get<TestSitePlayerData>().TesterTokens.Value} tokens"];
    }

    private static List<string> Upgrade(Player player)
    {
        var (upgrades, levels) = (player.Get<CardUpgrades>(), new List<string>());
        foreach (var tower in player.Get<TowersConfig>().Towers)
        {
            while (upgrades.TryUpgrade(tower)) levels.Add($", tower {tower.Id} reaches level {upgrades.GetState(tower).Level}");
            while (player.Get<TalentSections>().TryOpen(tower.Id, forGems: false)) levels.Add($", tower {tower.Id} opens talents");
        }
        levels.AddRange(UseGear(player));
        return levels;
    }

    /// <summary>Builds, merges and raises whatever can be, and wears the best of it.</summary>
    private static IEnumerable<string> UseGear(Player player)
    {
        var (workshop, wardrobe, record) = (player.Get<Workshop>(), player.Get<Wardrobe>(), player.Get<EquipmentsStateData>());
        foreach (var kind in Enum.GetValues<EPieceEquipmentType>().Where(static kind => kind != EPieceEquipmentType.Random))
            foreach (var built in workshop.TryBuild(kind, 1)) yield return $", builds {built.EquipmentType}";
        while (record.States.Find(workshop.CanMerge) is { } item)
            yield return $", merges {item.EquipmentType} to level {workshop.TryMerge(item, record.States.First(other => Workshop.CanMerge(item, other)))!.Level}";
        foreach (var item in record.States.OrderBy(static item => item.Level).ToArray())
        {
            wardrobe.PutOn(item);
            if (workshop.TryUpgrade(item, workshop.GetMaxUpgradeLevel(item))) yield return $", {item.EquipmentType} reaches level {item.Level}";
        }
    }
}
