using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records.Mail;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Services.Ads;
using Corvane.Ui.Items;

namespace Corvane.Meta.Mail;

/// <summary>The player's letters. What he left behind elsewhere waits here until he takes it, once.</summary>
public sealed class MailController(
    MailBoxData box,
    MailBoxConfig config,
    PurchaseService purchases,
    DateTimeService dateTime,
    LocalStorage storage,
    ILogger logger) : INews, IUpToDate
{
    /// <summary>A letter whose rewards were taken is kept a little while, to look at.</summary>
    private static readonly TimeSpan ClaimedLifeTime = TimeSpan.FromHours(12);

    private static readonly string[] Tournaments = ["hill", "heart", "horizon"];

    /// <summary>Letters came, went or were read. By then they stand in their order.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Rewards that wait in all letters.</summary>
    public int Ready => box.MailRecords.Sum(WaitingIn);

    /// <summary>1 when something important was not read yet.</summary>
    public int New => box.HasImportantUnreadMail ? 1 : 0;

    public static int WaitingIn(MailRecord letter) => letter is MailRecordExtended { ClaimedRewards: false } reward ? reward.Rewards.Count : 0;

    public static AdPlacement GetAdPlacementById(string id) => Tournaments.Contains(id) ? AdPlacement.TournamentRewardDouble : AdPlacement.MailRead;

    /// <summary>Throws away what is old or forgotten, and brings the letters that everybody gets once.</summary>
    public void BringUpToDate()
    {
        var now = dateTime.Now.Ticks;
        box.MailRecords.RemoveAll(letter => config.GetConfig(letter.Id) is null
            || config.GetConfig(letter.ConfigId) is null
            || letter is MailRecordExtended { ClaimedRewards: true } reward && now >= reward.DeleteClaimedTime);
        box.MailRecords.AddRange(
            from mail in config.Mails
            where mail.OneTimeShow && !box.HasMail(mail.Id)
            select new MailRecord { Id = mail.Id, ConfigId = mail.Id, IsImportant = mail.IsImportant });
        Update();
    }

    /// <summary>Sends the player what he has earned. A letter of that kind that still waits takes it in.</summary>
    public void AddMail(string id, IEnumerable<InventoryItem> rewards)
    {
        if (config.GetConfig(id) is null)
        {
            logger.PrintError($"Don't found config mail box. Id: {id}");
            return;
        }
        // It stays the same letter: the player may have it open, and two letters would be paid twice.
        if (box.GetMailRecord(id) is not MailRecordExtended letter) box.MailRecords.Add(letter = new() { Id = id, ConfigId = id });
        (letter.FireTime, letter.Viewed) = (dateTime.Now.Ticks, false);
        Sort();
        // Whoever tries again after a fault sends nothing twice.
        letter.Rewards = InventoryItemsService.Collapse(letter.ClaimedRewards ? rewards : [.. letter.Rewards, .. rewards]);
        letter.ClaimedRewards = false;
        box.MailPopupRequest = true;
        Tell();
    }

    /// <summary>Pays a letter's rewards, each letter once.</summary>
    /// <returns>What the player received; nothing when he had it before.</returns>
    public IReadOnlyList<InventoryItem> Claim(MailRecordExtended letter, int factor = 1)
    {
        if (letter.ClaimedRewards) return [];
        List<InventoryItem> rewards = [.. letter.Rewards.Select(item => new InventoryItem(item) { Count = item.Count * factor })];
        var received = purchases.Buy(new("mail", rewards)
        {
            Grant = () =>
            {
                letter.ClaimedRewards = letter.Viewed = true;
                letter.DeleteClaimedTime = (dateTime.Now + ClaimedLifeTime).Ticks;
                // The letter goes on telling what was paid.
                letter.Rewards = rewards;
                storage.Save(box);
            },
        }).Received;
        Update();
        return received;
    }

    public void MarkRead(MailRecord letter)
    {
        letter.Viewed = true;
        Update();
    }

    private void Update()
    {
        Sort();
        Tell();
    }

    private void Sort() => box.MailRecords =
    [
        .. box.MailRecords.OrderBy(letter => letter.Viewed)
            .ThenByDescending(letter => (letter as MailRecordExtended)?.FireTime ?? 0)
            .ThenByDescending(letter => letter.IsImportant),
    ];

    private void Tell()
    {
        storage.Save(box);
        Changed.Raise();
    }
}
