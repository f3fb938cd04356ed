using Corvane.Data;
using Corvane.Data.Saves;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Settings;

/// <summary>Tells the player when something unexpected happened to his progress in the cloud, such as a newer save from another device.</summary>
public sealed class CloudNews(
    StoreGameServices cloud, GameOptions options, MenuFlow flow, Screens screens, LocalizationManager texts) : IMenuNews
{
    /// <summary>Whether the game is about to close because another device's save was taken over.</summary>
    private bool _isLeaving;

    public int Order => 5;

    /// <summary>Whether there is news to tell. Not while the game is closing: then the player reads it after the next start.</summary>
    public bool IsDue => !_isLeaving && cloud.News != ECloudNews.None;

    /// <summary>The game's data folder, which keeps a replaced save. Written so that lines only break between its parts.</summary>
    private string Folder => options.DataFolder.Replace(' ', '\u00A0').Replace($"{Path.DirectorySeparatorChar}", $"{Path.DirectorySeparatorChar}\u200B");

    public async Task Show()
    {
        // After the computer has woken up, its drives can be missing for some seconds. So the folder is tried again before the player hears of an
        // error.
        if (cloud.IsUnsettled && await cloud.CheckForNewerCopy() && !flow.IsCovered && cloud.Authenticate(cloud.Folder))
        {
            _isLeaving = true;
            await CloudSettingsPanel.StartAnew(screens, texts);
            return;
        }
        if (!IsDue || flow.IsCovered) return;
        var text = cloud.News switch
        {
            ECloudNews.TookOther => "CLOUD_TOOK_OTHER",
            ECloudNews.KeptOwn => "CLOUD_KEPT_OWN",
            ECloudNews.IsOutdated => "CLOUD_OUTDATED",
            _ => "CLOUD_FAILED",
        };
        cloud.News = ECloudNews.None;
        await screens.ShowScreenOnMainLayer<NoticeScreen>(notice =>
        {
            notice.IsUnasked = true;
            notice.Initialize(texts.GetLocalization("CLOUD_TITLE", "Settings"), texts.GetLocalization(text, "Settings").With(Folder));
        });
    }
}
