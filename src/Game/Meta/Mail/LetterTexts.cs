using Corvane.Data;
using Corvane.Data.Records.Mail;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Mail;

/// <summary>Texts and colours of letters.</summary>
internal static class LetterTexts
{
    /// <summary>Returns when the letter was sent, as a text. Empty for letters without rewards, which all players get.</summary>
    public static string DateOf(this LocalizationManager texts, MailRecord letter) =>
        letter is MailRecordExtended reward ? texts.GetLocalization("DATE_TIME_HM_DMY").SetTimeParameter(DateTimeService.Read(reward.FireTime)) : "";

    /// <summary>Returns the colours of the feature that has sent the letter.</summary>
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
