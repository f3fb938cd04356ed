using Corvane.Config;

namespace Corvane.Meta.Mail;

[Table("mail", typeof(MailRecordConfig[]))]
public sealed class MailBoxConfig(IReadOnlyList<MailRecordConfig> mails)
{
    public IReadOnlyList<MailRecordConfig> Mails { get; } = mails;

    public MailRecordConfig? GetConfig(string id) => Mails.FirstOrDefault(mail => mail.Id == id);
}

/// <param name="OneTimeShow">The letter comes by itself, once.</param>
/// <param name="AllowAdsDoubleRewards">A short break doubles what it brings.</param>
public sealed record MailRecordConfig(
    string Id,
    string TitleKey,
    string HeaderKey,
    string ContentKey,
    string MainView,
    bool IsImportant = false,
    bool OneTimeShow = false,
    bool AllowAdsDoubleRewards = false);
