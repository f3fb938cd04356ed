using Corvane.Data;
using Corvane.Data.Records.Mail;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Mail;

internal static class LetterTexts
{
    /// <summary>When the letter came. Those that everybody gets have no date.</summary>
    public static string DateOf(this LocalizationManager texts, MailRecord letter) =>
        letter is MailRecordExtended reward ? texts.GetLocalization("DATE_TIME_HM_DMY").SetTimeParameter(DateTimeService.Read(reward.FireTime)) : "";

    /// <summary>The colours of its sender.</summary>
    public static Tones TonesOf(string id) => id switch
    {
        "heart" => Palette.Red,
        "horizon" or "race_of_champions" => Palette.Orange,
        "hill" or "test_site" or "dna" => Palette.Green,
        "quest" or "battle_pass" or "season_quests" => Palette.Purple,
        "champion_battle_pass" or "challenge_quest" => Palette.Yellow,
        "money_box" => Palette.Pink,
        _ => Palette.Blue,
    };
}
