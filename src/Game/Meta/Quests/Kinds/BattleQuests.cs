using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Meta.Coop;
using static Corvane.Meta.Quests.Kinds.QuestKind;

namespace Corvane.Meta.Quests.Kinds;

/// <summary>The kinds of quests that count what happens in battles.</summary>
public sealed class BattleQuests : IQuestKinds
{
    internal const string AnyBoss = "Any";

    private const int Lessons = 1;

    public BattleQuests(GameEventsController events, BattleResultsData battles, TowersConfig towers, CoopProgress coop)
    {
        var merge = On(events.OnMergedTower, static (quest, merged) => quest.CountsIn(merged.BattleMode) && merged.TowerTier == quest.Value2);
        var upgrade = On(events.OnUpgradeManaLevel, static (quest, upgraded) => quest.CountsIn(upgraded.BattleMode) && upgraded.UpgradeLevel == quest.Value2);
        var wave = On(events.OnEndWaveQuestData, static (quest, ended) => quest.CountsIn(ended.BattleMode));
        var frag = On(events.UserUnitFrag, static (quest, killed) => Counts(quest, killed) && IsWanted(quest.Config.MobID, killed));
        var spend = On(events.OnChangeDeltaUserMutagen, static (quest, change) => quest.CountsIn(change.BattleMode) ? -change.Value : 0);
        var end = (Func<Quest, IDisposable>)(quest => events.OnEndBattle.Listen(_ => quest.EndBattle()));

        var kinds = new Dictionary<EQuestType, QuestKind>
        {
            [EQuestType.PlaysBattle] = Ended(static (_, battle) => battle.IsPlayed) with { Done = quest => First(quest, battles.PVPCompletedBattles) },
            [EQuestType.PlayWithCharacter] = Ended(static (quest, battle) => battle.IsPlayed && battle.Deck.Contains(quest.Config.TowerId)),

            [EQuestType.Win] = Won(static (_, _) => true) with { Done = quest => First(quest, battles.PVPWinsCount) },
            [EQuestType.WonWithCharacter] = Won(static (quest, deck) => deck.Contains(quest.Config.TowerId)),
            [EQuestType.WonWithCharacterByPicked] = Won(static (quest, deck) => deck.Contains(quest.Record.Value1 ?? 0)),
            [EQuestType.WonWithRarityCharacter] = Won((quest, deck) => deck.Any(id => towers.GetConfigByTowerId(id).RarityType == (ERarityType)quest.Value2)),
            [EQuestType.WonWithFactionCharacter] =
                Won((quest, deck) => deck.Count(id => towers.GetConfigByTowerId(id).FactionType == (EFactionType)quest.Value2) >= quest.Value3),
            [EQuestType.SumDamage] = new(On(
                events.OnEndBattle, static (quest, battle) => quest.CountsIn(battle.BattleMode) ? (int)Math.Min(battle.Damage, int.MaxValue / 2) : 0)),

            [EQuestType.SummonTower] = new(On(events.OnSummonTower, static (quest, tower) => quest.CountsIn(tower.BattleMode))),
            [EQuestType.AnyMerge] = new(On(events.OnMergedTower, static (quest, merged) => quest.CountsIn(merged.BattleMode))),
            [EQuestType.Merge] = new(merge),
            [EQuestType.ResetMerge] = new(merge, end) { EndsWithBattle = true },
            [EQuestType.UpgradeTowerManaLevel] = new(upgrade),
            [EQuestType.ResetUpgradeTowerManaLevel] = new(upgrade, end) { EndsWithBattle = true, StartsWithFurtherBattles = true },
            [EQuestType.CompleteWaves] = new(wave),
            [EQuestType.ResetCompleteWaves] = new(wave, end) { EndsWithBattle = true },

            [EQuestType.Frag] = new(frag),
            [EQuestType.FragBoss] = new(frag),
            [EQuestType.ResetFrag] = new(frag, end) { EndsWithBattle = true },
            [EQuestType.PoolFragBossByPicked] = new(On(events.UserUnitFrag, static (quest, killed) => Counts(quest, killed) && killed.UnitId == quest.Value2)),

            [EQuestType.CollectMutagen] = new(
                On(events.OnChangeDeltaUserMutagen, static (quest, change) => quest.CountsIn(change.BattleMode) ? change.Value : 0), end)
            {
                EndsWithBattle = true,
                StartsWithFurtherBattles = true,
            },
            [EQuestType.SpendMutagen] = new(spend),
            [EQuestType.ResetSpendMutagen] = new(spend, end) { EndsWithBattle = true, StartsWithFurtherBattles = true },
            // All or nothing: mana below the target is no progress.
            [EQuestType.CollectAtOneTimeMutagen] = new(Best(events.OnChangeCurrentUserMutagen, static (quest, mana) => mana >= quest.Target ? mana : 0), end)
            {
                EndsWithBattle = true,
                StartsWithFurtherBattles = true,
            },
        };
        // Battles against a rival are always open. Co-op battles need a stage that the player can play.
        Kinds = kinds.ToDictionary(
            static kind => kind.Key, kind => kind.Value with { CanProgress = quest => quest.CountsIn(EBattleMode.Pvp) || coop.CanPlay });

        QuestKind Won(Func<Quest, int[], bool> fits) => Ended((quest, battle) => battle.IsWon && fits(quest, battle.Deck));

        QuestKind Ended(Func<Quest, BattleResultData, bool> fits) =>
            new(On(events.OnEndBattle, (quest, battle) => quest.CountsIn(battle.BattleMode) && fits(quest, battle)));
    }

    public IReadOnlyDictionary<EQuestType, QuestKind> Kinds { get; }

    /// <summary>
    /// Returns the progress of a quest that asks for a single battle against a rival: the player sees the career only after his first one, so that one
    /// counts, too, but not the tutorial. Quests that ask for more battles begin with 0.
    /// </summary>
    /// <param name="battles">How many such battles the player has had before, with the tutorial.</param>
    private static int First(Quest quest, int battles) => quest.Target == 1 && quest.CountsIn(EBattleMode.Pvp) ? battles - Lessons : 0;

    /// <summary>Whether a kill counts for a quest: it has to happen in the right battle mode, and while the player has hearts left.</summary>
    private static bool Counts(Quest quest, FragData killed) => quest.CountsIn(killed.BattleMode) && killed.LastHealth > 0;

    private static bool IsWanted(string unit, FragData killed) => unit.Equals(AnyBoss, StringComparison.OrdinalIgnoreCase)
        ? killed.UnitType == EUnitType.BOSS
        : unit.Equals(killed.Unit, StringComparison.OrdinalIgnoreCase);
}
