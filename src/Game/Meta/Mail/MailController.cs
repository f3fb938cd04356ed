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

/// <summary>Manages the player's letters and pays their rewards.</summary>
public sealed class MailController(
    MailBoxData box,
    MailBoxConfig config,
    PurchaseService purchases,
    DateTimeService dateTime,
    LocalStorage storage,
    ILogger logger) : INews, IUpToDate
{
    /// <summary>How long a letter is kept after its rewards were claimed.</summary>
    private static readonly TimeSpan ClaimedLifeTime = TimeSpan.FromHours(12);

    private static readonly string[] Tournaments = ["hill", "heart", "horizon"];

    /// <summary>Raised when letters were added, removed, read or claimed. They are sorted by then.</summary>
    public Signal Changed { get; } = new();

    /// <summary>The number of unclaimed rewards in all letters.</summary>
    public int Ready => box.MailRecords.Sum(WaitingIn);

    /// <summary>Is 1 if there is an important unread letter, otherwise 0.</summary>
    public int New => box.HasImportantUnreadMail ? 1 : 0;

    /// <summary>Returns the number of unclaimed rewards in the letter.</summary>
    public static int WaitingIn(MailRecord letter) => letter is MailRecordExtended { ClaimedRewards: false } reward ? reward.Rewards.Count : 0;

    /// <summary>Returns the placement of the short break that doubles the rewards of the letter with this id.</summary>
    public static AdPlacement GetAdPlacementById(string id) => Tournaments.Contains(id) ? AdPlacement.TournamentRewardDouble : AdPlacement.MailRead;

    /// <summary>Removes old letters and those whose kind no longer exists, and adds the letters that each player gets once.</summary>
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

    /// <summary>Sends the player a letter with rewards. If he still has a letter with this id, the rewards are added to that one.</summary>
    public void AddMail(string id, IEnumerable<InventoryItem> rewards)
    {
        if (config.GetConfig(id) is null)
        {
            logger.PrintError($"Don't found config mail box. Id: {id}");
            return;
        }
        // The same record is used again, because the player may have it open, and a second letter with its rewards would be paid twice.
        if (box.GetMailRecord(id) is not MailRecordExtended letter) box.MailRecords.Add(letter = new() { Id = id, ConfigId = id });
        (letter.FireTime, letter.Viewed) = (dateTime.Now.Ticks, false);
        Sort();
        // This is the last step that can fail, so that a caller who tries again after an error doesn't add the rewards twice.
        letter.Rewards = InventoryItemsService.Collapse(letter.ClaimedRewards ? rewards : [.. letter.Rewards, .. rewards]);
        letter.ClaimedRewards = false;
        box.MailPopupRequest = true;
        Tell();
    }

    /// <summary>Pays the letter's rewards.</summary>
    /// <param name="factor">2 to double the rewards after a short break.</param>
    /// <returns>The items that the player received. Empty if he had claimed the letter before.</returns>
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
                // From now on, the letter shows what was actually paid.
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
