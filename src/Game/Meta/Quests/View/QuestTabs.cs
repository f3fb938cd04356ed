/*
 * Shows a tab for each entry of Pages and reports taps through Chosen, without changing the page
 * itself. QuestsScreen listens, decides which page is open and calls Show, which gives the faces
 * their names and highlights one. Urgent suggests a page to start with, from the counts in
 * QuestsNews.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Quests.View;

/// <summary>The tabs of the quests screen, one for each page, with badges.</summary>
public sealed class QuestTabs(QuestsNews news, LocalizationManager texts) : Behaviour
{
    public const float Height = 100;

    /// <summary>
    /// The order counts twice: it places the tabs from left to right, and it decides which page
    /// wins in Urgent. The index of an entry is also the index of its face.
    /// </summary>
    private static readonly (EQuestSectionType Page, string Picture, string Key)[] Pages =
    [
        (EQuestSectionType.Day, "ui/time", "QUESTS_DAILY"),
        (EQuestSectionType.Week, "items/pass-points", "QUESTS_SEASON"),
        (EQuestSectionType.MainCareer, "ui/trophy", "QUESTS_CAREER"),
    ];

    /// <summary>
    /// The names stay empty until the first call of Show.
    /// </summary>
    private readonly Visual[] _faces = [.. Pages.Select(static page => new Visual(new QuestTabLook(page.Picture, "")))];

    public event Action<EQuestSectionType>? Chosen;

    /// <summary>The first page with a reward to claim. If there is none, the first with unseen quests, otherwise the daily quests.</summary>
    public EQuestSectionType Urgent
    {
        get
        {
            var pages = Pages.Select(static page => page.Page).ToArray();
            // FindIndex gives -1 if no page matches, and the pattern rejects that. If the daily
            // page has only unseen quests and the career has a reward, the career is chosen,
            // because rewards are checked on all pages first.
            if (Array.FindIndex(pages, page => news.Of(page).Ready > 0) is >= 0 and var ready) return pages[ready];
            return Array.FindIndex(pages, page => news.Of(page).New > 0) is >= 0 and var fresh ? pages[fresh] : EQuestSectionType.Day;
        }
    }

    /// <summary>
    /// The page must be one of Pages, because its index is used below without a check. QuestsScreen
    /// therefore turns SubCareer into MainCareer first.
    /// </summary>
    public void Show(EQuestSectionType page)
    {
        foreach (var (i, face) in _faces.Index())
            face.Look = new QuestTabLook(Pages[i].Picture, texts.GetLocalization(Pages[i].Key, "Ui").ToUpper(texts)) { IsChosen = Pages[i].Page == page };
        _faces[Array.FindIndex(Pages, each => each.Page == page)].Object.MoveToFront();
    }

    protected override void OnAwake()
    {
        // Each tab leaves 10 units free on its right, the last one too.
        var width = Rect.Width / Pages.Length;
        foreach (var (i, face) in _faces.Index())
        {
            var page = Pages[i].Page;
            Object.Add(new SceneObject($"Tab {page}", Rect.At(i * width, 0, width - 10, Height))
            {
                new PointerArea(() => Chosen?.Invoke(page)),
                face,
                new SceneObject("News", Rect.Fill(14, 14, 14)) { new NewsMarker(news.Of(page)) },
            });
        }
    }

    private sealed record QuestTabLook(string Picture, string Name) : Look, IText
    {
        public bool IsChosen { get; init; }

        string IText.Text => Name;

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            // A closed tab starts 14 units lower. Its picture and name move down by half of that,
            // 7 units, to stay in the middle of the visible part.
            var top = IsChosen ? 0 : 14;
            canvas.Save();
            // The open tab extends into the page below, so that no line separates them.
            canvas.ClipRect(new(-8, -8, Width + 8, Height + (IsChosen ? 8 : 0)));
            // The box is taller than the tab, and the clip cuts it off. An open tab of 100 units
            // ends at 108, while the lower corners start to bend at 126, so just the upper corners
            // look round.
            var box = new Box(0, top, Width, Height + 60, 34);
            canvas.Fill(box, IsChosen ? new Shade(Palette.Rgb(0x7C9CEB), Palette.Rgb(0x6C8CE0)) : Palette.Panel, 6, Palette.Ink);
            canvas.Line(box, 4, new(SKColors.White.Fade(IsChosen ? 0.9f : 0.4f), SKColors.White.WithAlpha(0)), 90);
            canvas.Restore();
            painter.Picture(Picture, 56, Height / 2 + top / 2, IsChosen ? 72 : 56, IsChosen ? 1 : 0.85f);
            painter.Write(
                Name,
                98,
                Height / 2 + 16 + top / 2,
                Lettering.Loud(IsChosen ? 46 : 38, IsChosen ? SKColors.White : Palette.SoftText),
                TextAlign.Left,
                Width - 112);
        }
    }
}
