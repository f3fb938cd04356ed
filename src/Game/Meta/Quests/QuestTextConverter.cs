using System.Text.RegularExpressions;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records.Quests;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Quests;

/// <summary>Builds the texts of a quest, and fills their placeholders with its amounts, battle mode and names. Also chooses its pictures.</summary>
public sealed partial class QuestTextConverter(GameConfig config, LocalizationManager texts)
{
    private const string Group = "Quests";

    public string GetHeader(Quest quest) => Convert(quest.Config.Header, quest);

    public string GetDescription(Quest quest) => Convert(quest.Config.Description, quest);

    public string GetProgress(Quest quest) => texts.Progress(quest.Count, quest.Target);

    /// <summary>The picture of the tower or boss that was drawn for the quest, otherwise the icon of its config.</summary>
    public string GetPicture(Quest quest) => quest.Config.Type switch
    {
        EQuestType.WonWithCharacterByPicked => Tower(quest.Record.Value1 ?? 0).TowerUpgradeSprite,
        EQuestType.PoolFragBossByPicked => config.ResourcesConfig.UnitsConfigs.FindByHash(quest.Value2)?.Icon ?? quest.Config.IconID,
        _ => quest.Config.IconID,
    };

    /// <summary>The picture that marks a golden quest: the ticket of the weekly event, or the sign of the pass. Null for other quests.</summary>
    public static string? GetBadge(Quest quest) =>
        !quest.Record.IsPremium ? null : quest.Section == EQuestSectionType.EventQuest_01 ? "items/golden-ticket" : "ui/premium";

    [GeneratedRegex(@"\{[^{}]+\}")]
    private static partial Regex Places();

    private string Number(double value) => ((int)value).ToString("N0", texts);

    private string Convert(string key, Quest quest) => Places().Replace(texts.GetLocalization(key, Group), place => Fill(place.Value, quest)).TrimEnd();

    private string Fill(string place, Quest quest) => place switch
    {
        "{Value 1}" => Number(quest.Target),
        "{Value 2}" => Number(quest.Value2),
        "{Value 3}" => Number(quest.Value3),
        "{Value 4}" => Number(QuestConfig.AtRank(quest.Config.Value4, quest.Record.InitRank)),
        "{Rank}" => texts.NameOfRank(quest.Target),
        "{Currency}" => texts.GetLocalization(GameConstantsWord.GetInventoryItemLocalizationKey(quest.Config.Currency, 0)),
        "{Mode}" => texts.GetLocalization(KeyOf(quest.Record.BattleMode), Group),
        "{Tower}" => texts.GetLocalization(Tower(quest.Config.TowerId).NameKey),
        "{TowerId_}" => texts.GetLocalization(Tower(quest.Record.Value1 ?? 0).NameKey),
        "{MobId_}" => config.ResourcesConfig.UnitsConfigs.FindByHash(quest.Value2) is { } boss ? texts.GetLocalization(boss.NameKey) : "",
        "{MobID}" => texts.GetLocalization(config.ResourcesConfig.UnitsConfigs.FindByName(quest.Config.MobID).NameKey),
        "{Faction}" => texts.GetLocalization(config.Get<FactionsConfig>().GetFactionData((EFactionType)quest.Value2).NameKey),
        _ => place,
    };

    private TowerConfig Tower(int id) => config.TowersConfig.GetConfigByTowerId(id);

    private static string KeyOf(EQuestBattleMode mode) => mode switch
    {
        EQuestBattleMode.Pvp => "PVP_KEY",
        EQuestBattleMode.Coop => "PVE_KEY",
        EQuestBattleMode.ChallengeTower => "CHALLENGE_TOWER_KEY",
        EQuestBattleMode.Any => "ANY_KEY",
        EQuestBattleMode.TestSite => "TEST_SITE",
        _ => "N_KEY",
    };
}
