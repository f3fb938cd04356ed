using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records.Mail;

[Saved("mailbox")]
public sealed class MailBoxData : ISaveData
{
    public List<MailRecord> MailRecords { get; set; } = [];

    public bool MailPopupRequest { get; set; }

    [JsonIgnore]
    public MailRecord? FirstImportantUnreadMail => MailRecords.Find(mail => !mail.Viewed && mail.IsImportant);

    [JsonIgnore]
    public bool HasImportantUnreadMail => FirstImportantUnreadMail is not null;

    public MailRecord? GetMailRecord(string id) => MailRecords.Find(mail => mail.Id == id);

    public bool HasMail(string id) => GetMailRecord(id) is not null;

    /// <summary>A letter will bring it.</summary>
    public bool Holds(InventoryItem item) =>
        MailRecords.OfType<MailRecordExtended>().Any(letter => !letter.ClaimedRewards && letter.Rewards.Exists(item.SameTypeAndSubtype));
}

[JsonDerivedType(typeof(MailRecordExtended), "Corvane.MailRecordExtended, Corvane")]
public class MailRecord
{
    public string Id { get; set; } = "";

    public string ConfigId { get; set; } = "";

    public bool Viewed { get; set; }

    public bool IsImportant { get; set; }
}

/// <summary>A letter that brings something and does not stay for ever. Times are ticks.</summary>
public sealed class MailRecordExtended : MailRecord
{
    public List<InventoryItem> Rewards { get; set; } = [];

    public bool ClaimedRewards { get; set; }

    public long FireTime { get; set; }

    /// <summary>When a letter goes that was paid.</summary>
    [JsonPropertyName("DeleteClamedTime")]
    public long DeleteClaimedTime { get; set; }
}
