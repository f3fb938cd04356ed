using Corvane.Data;
using Corvane.Data.Saves;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Settings;

/// <summary>Tells the player what has become of his progress in the cloud, when it was not what he expects.</summary>
public sealed class CloudNews(
    StoreGameServices cloud, GameOptions options, MenuFlow flow, Screens screens, LocalizationManager texts) : IMenuNews
{
    private bool _isLeaving;

    public int Order => 5;

    /// <summary>Whoever begins anew reads at his next start where his play was kept, not while the window closes.</summary>
    public bool IsDue => !_isLeaving && cloud.News != ECloudNews.None;

    /// <summary>Where the kept play lies. Lines may only break between its folders.</summary>
    private string Folder => options.DataFolder.Replace(' ', '\u00A0').Replace($"{Path.DirectorySeparatorChar}", $"{Path.DirectorySeparatorChar}\u200B");

    public async Task Show()
    {
        // When the computer wakes up, its drives may need some seconds more: before the player hears of trouble, the folder is tried once more.
        if (cloud.IsUnsettled && await cloud.LookAgain() && !flow.IsCovered && cloud.Authenticate(cloud.Folder))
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
