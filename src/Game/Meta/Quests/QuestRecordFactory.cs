using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Coop;
using Corvane.Engine.Chance;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Quests;

/// <summary>
/// Creates the saved records of new quests, and draws what their config leaves open: the tower, the boss, the faction or the battle mode.
/// </summary>
public sealed class QuestRecordFactory(
    QuestsData data, DeckStateData decks, CharactersStateData characters, GameConfig config, PlayerRank ratings, CoopProgress coop, Random random)
{
    private static readonly EQuestBattleMode[] Modes = [EQuestBattleMode.Pvp, EQuestBattleMode.Coop, EQuestBattleMode.Any];

    public QuestProgressData Create(QuestConfig quest, bool isPremium = false) => new()
    {
        ConfigId = quest.Id,
        InitRank = ratings.MaxRank,
        BattleMode = SelectBattleMode(quest.ModeType),
        IsPremium = isPremium,
        IsNew = true,
        Value1 = quest.Type == EQuestType.WonWithCharacterByPicked ? PickTower() : null,
        Value2 = quest.Type switch
        {
            EQuestType.PoolFragBossByPicked => data.GetRandomBossId(
                config.ResourcesConfig.UnitsConfigs.UnitConfigs
                    .Where(static unit => unit is { UnitType: EUnitType.BOSS, QuestBan: false })
                    .Select(static unit => unit.NameIntId), random),
            EQuestType.WonWithFactionCharacter => PickFaction(QuestConfig.AtRank(quest.Value3, ratings.MaxRank)),
            _ => null,
        },
    };

    private EQuestBattleMode SelectBattleMode(EQuestBattleMode mode) => mode switch
    {
        EQuestBattleMode.RuntimePvpOrCoopOrAny when !coop.CanPlay => EQuestBattleMode.Pvp,
        EQuestBattleMode.RuntimePvpOrCoopOrAny => random.RandomElement(Modes),
        _ => mode,
    };

    /// <summary>Draws a faction of which the player has at least <paramref name="cards"/> towers. If there is none, the Western faction.</summary>
    private int PickFaction(float cards) => random.RandomElement(characters.CharacterStates
        .Where(static state => state.Found)
        .CountBy(state => (int)config.TowersConfig.GetConfigByTowerId(state.Id).FactionType)
        .Where(faction => faction.Value >= cards)
        .Select(static faction => faction.Key)
        .DefaultIfEmpty((int)EFactionType.Western)
        .ToList());

    /// <summary>Picks the rarest tower of the player that is in none of his decks and in no other quest. If there is none, a random one.</summary>
    private int PickTower()
    {
        var towers = characters.CharacterStates.Where(static state => state is { Found: true, Blocked: false }).ToArray();
        var taken = decks.Decks.SelectMany(static deck => deck.TowerIds).Concat(data.SavedQuests.Select(static quest => quest.Value1 ?? 0)).ToHashSet();
        var free = towers.Where(state => !taken.Contains(state.Id))
            .OrderByDescending(state => config.TowersConfig.GetConfigByTowerId(state.Id).RarityType)
            .ThenByDescending(static state => state.Level);
        return (free.FirstOrDefault() ?? random.RandomElement(towers))?.Id ?? config.TowersConfig.Towers[0].Id;
    }
}
