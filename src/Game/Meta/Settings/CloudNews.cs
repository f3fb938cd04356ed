using Corvane.Data.Saves;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Settings;

/// <summary>Tells the player what has become of his progress in the cloud, when it was not what he expects.</summary>
public sealed class CloudNews(StoreGameServices cloud, Screens screens, LocalizationManager texts) : IMenuNews
{
    public int Order => 5;

    public bool IsDue => cloud.News != ECloudNews.None;

    public Task Show()
    {
        var text = cloud.News switch
        {
            ECloudNews.TookOther => "CLOUD_TOOK_OTHER",
            ECloudNews.KeptOwn => "CLOUD_KEPT_OWN",
            _ => "CLOUD_FAILED",
        };
        cloud.News = ECloudNews.None;
        return screens.ShowScreenOnMainLayer<NoticeScreen>(notice => notice.Initialize(
            texts.GetLocalization("CLOUD_TITLE", "Settings"), texts.GetLocalization(text, "Settings")));
    }
}
