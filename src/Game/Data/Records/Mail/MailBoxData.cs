using System.Text.Json.Serialization;
using Corvane.Data.Saves;

namespace Corvane.Data.Records.Mail;

/// <summary>A record of the save: the player's letters.</summary>
[Saved("mailbox")]
public sealed class MailBoxData : ISaveData
{
    public List<MailRecord> MailRecords { get; set; } = [];

    /// <summary>Whether the mailbox should open by itself, because a letter with rewards has come.</summary>
    public bool MailPopupRequest { get; set; }

    [JsonIgnore]
    public MailRecord? FirstImportantUnreadMail => MailRecords.Find(mail => !mail.Viewed && mail.IsImportant);

    [JsonIgnore]
    public bool HasImportantUnreadMail => FirstImportantUnreadMail is not null;

    public MailRecord? GetMailRecord(string id) => MailRecords.Find(mail => mail.Id == id);

    public bool HasMail(string id) => GetMailRecord(id) is not null;

    /// <summary>Whether a letter has this item among rewards that the player hasn't claimed yet.</summary>
    public bool Holds(InventoryItem item) =>
        MailRecords.OfType<MailRecordExtended>().Any(letter => !letter.ClaimedRewards && letter.Rewards.Exists(item.SameTypeAndSubtype));
}

/// <summary>What the save knows of a letter.</summary>
[JsonDerivedType(typeof(MailRecordExtended), "Corvane.MailRecordExtended, Corvane")]
public class MailRecord
{
    public string Id { get; set; } = "";

    /// <summary>The id of the letter's text in the table of letters.</summary>
    public string ConfigId { get; set; } = "";

    /// <summary>Whether the player has read the letter.</summary>
    public bool Viewed { get; set; }

    public bool IsImportant { get; set; }
}

/// <summary>A letter with rewards. It is deleted some time after the player has claimed them. Times are saved as ticks.</summary>
public sealed class MailRecordExtended : MailRecord
{
    public List<InventoryItem> Rewards { get; set; } = [];

    public bool ClaimedRewards { get; set; }

    /// <summary>When the letter was sent.</summary>
    public long FireTime { get; set; }

    /// <summary>When the letter is deleted, if its rewards were claimed.</summary>
    [JsonPropertyName("DeleteClamedTime")]
    public long DeleteClaimedTime { get; set; }
}
