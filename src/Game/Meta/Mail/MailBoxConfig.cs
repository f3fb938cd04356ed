using Corvane.Config;

namespace Corvane.Meta.Mail;

/// <summary>All kinds of letters that the player can get.</summary>
[Table("mail", typeof(MailRecordConfig[]))]
public sealed class MailBoxConfig(IReadOnlyList<MailRecordConfig> mails)
{
    public IReadOnlyList<MailRecordConfig> Mails { get; } = mails;

    public MailRecordConfig? GetConfig(string id) => Mails.FirstOrDefault(mail => mail.Id == id);
}

/// <summary>A kind of letter.</summary>
/// <param name="OneTimeShow">Whether each player gets the letter once by itself.</param>
/// <param name="AllowAdsDoubleRewards">Whether the player can double the rewards for a short break.</param>
/// <param name="MainView">The name of the letter's picture.</param>
public sealed record MailRecordConfig(
    string Id,
    string TitleKey,
    string HeaderKey,
    string ContentKey,
    string MainView,
    bool IsImportant = false,
    bool OneTimeShow = false,
    bool AllowAdsDoubleRewards = false);
