using Corvane.Battle;
using Corvane.Config.Bots;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Meta.Players;

/// <summary>Draws for each battle whether the rival or partner will leave it, lose the connection or stop playing, as people online do.</summary>
public sealed class FakeOnlineController(
    FakeOnlineConfig config, BattleResultsData battles, TutorialData tutorial, DateTimeService dateTime, LocalStorage storage, Random random)
{
    private static readonly EFakeOnlineType[] Moods = [EFakeOnlineType.BotDisconnect, EFakeOnlineType.BotLeave, EFakeOnlineType.Afk];

    /// <summary>Returns the battle with what was drawn. Returns it unchanged if nothing may happen in it, such as in the tutorial.</summary>
    public BattleSetup Decide(BattleSetup battle)
    {
        if (!tutorial.FinishedTutorial.Value
            || battle.IsLesson
            || battle.IsTest
            || battle.Mode == EBattleMode.TestSite
            || dateTime.GameDay < config.EnableFromDay)
            return battle;
        return battle with { IsOnline = true, BotDisturbance = DrawDisturbance() };
    }

    private EFakeOnlineType DrawDisturbance()
    {
        var quiet = battles.WithoutFakeOnlineCountBattle.Value;
        var isDue = quiet >= config.StartTriggerCountBattle;
        var chance = quiet >= config.AbsoluteTriggerCountBattle ? config.AbsoluteChanceTrigger
            : battles.LoseStreak.Value >= config.LoseCountBattle ? config.LoseChanceTrigger : config.ChanceTrigger;
        var isDisturbed = isDue && random.NextSingle() < chance;
        if (isDue && !isDisturbed) return EFakeOnlineType.None;
        battles.WithoutFakeOnlineCountBattle.Value = isDisturbed ? 0 : quiet + 1;
        storage.Save(battles);
        return isDisturbed ? Moods[random.Next(Moods.Length)] : EFakeOnlineType.None;
    }
}
