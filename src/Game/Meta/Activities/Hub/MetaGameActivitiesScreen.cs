/*
 * Lays out the events tab as one scrolling column: waiting rewards, open activities, panels, and
 * activities to come. Refresh describes the current state as a text and rebuilds the column only
 * if that text differs from the last one. While it builds, a running y is handed from section to
 * section, and its final value becomes the height of the content. OpenActivity has to be called
 * before the tab starts, because OnStart is where the wish is carried out.
 */
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Looks;
using Corvane.Meta.Mail;
using Corvane.Meta.Menu;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Activities.Hub;

/// <summary>The events tab of the menu: first the activities that are open, then those that come later.</summary>
[MenuTab(EMenuTab.Events, Currency = Data.ECustomCurrency.Battery, News = typeof(EventsNews))]
public sealed class MetaGameActivitiesScreen(
    IEnumerable<IMetaGameActivityController> activities,
    Func<IEnumerable<EventsPanel>> createPanels,
    MailController mail,
    MailBoxScreenRedirector letters,
    Func<IMetaGameActivityController, ActivityCard> createCard,
    Func<IMetaGameActivityController, ComingActivityCard> createComing) : Screen
{
    /// <summary>
    /// Side is the margin as well as the gap between neighbours, and Gap is the space between rows.
    /// 24 + 1032 + 24 makes a canvas width of 1080.
    /// </summary>
    private const float Side = 24, Width = 1032, Gap = 30;

    /// <summary>
    /// Starts without height. Refresh sets it once the cards are placed.
    /// </summary>
    private readonly SceneObject _content = new("Activities", Rect.Top(0));
    private readonly ScrollView _list = new();
    /// <summary>
    /// The state that the cards show. It starts empty, which no description equals, so the first
    /// Refresh builds the cards.
    /// </summary>
    private string _shown = "";
    private IMetaGameActivityController? _wanted;

    /// <summary>
    /// Opens the screen of an activity as soon as the tab has started. If the activity isn't open, scrolls to its card, which says when it comes.
    /// </summary>
    public void OpenActivity<T>() where T : IMetaGameActivityController => _wanted = activities.OfType<T>().FirstOrDefault();

    protected override IEnumerable<SceneObject> Compose() =>
    [
        new("Ground", Rect.Fill()) { new MenuGround("ui/tab-events") },
        new("List", Rect.Fill(top: 140, bottom: 178)) { _content, _list },
    ];

    protected override void OnStart()
    {
        base.OnStart();
        // This comes before the wish is handled, because scrolling looks among the cards that
        // Refresh creates.
        KeepTrue(Refresh, activities.Select(static activity => activity.Changed).Append(mail.Changed));
        // Stops for null as well as for a completed activity.
        if (_wanted is not { IsCompleted: false }) return;
        // First would throw without a match. It relies on the cards taking the config's id as
        // their name, and on activities that aren't open being listed among those to come.
        if (_wanted.IsOpen()) Forget(_wanted.Open(Screens));
        else _list.Centre(_content.Children.First(card => card.Name == _wanted.Config.Id), 0.4f);
    }

    /// <summary>Creates all cards again, but only if an activity has come, gone or changed its state.</summary>
    private void Refresh()
    {
        // A large activity has to be first, since AddOpen looks only there. After that, completed
        // ones go behind the others, and lower ranks come first.
        var open = activities.Where(static activity => activity.IsOpen()).OrderByDescending(static activity => activity.Config.IsLarge)
            .ThenBy(static activity => activity.IsCompleted).ThenBy(static activity => activity.Config.RankAccess).ToArray();
        // Except puts an activity that isn't open here, so none appears in both lists.
        var coming = activities.Except(open)
            .OrderBy(static activity => activity.Config.RankAccess)
            .ThenBy(static activity => activity.IsAccessible ? activity.BeforeActivityStartTime : default).ToArray();
        // Joined from the waiting letters, the order of the cards and their states: an open
        // activity that the player has joined but not completed adds its id and "FalseTrue". A
        // further state on which the cards depend has to be added here, or its change would leave
        // the old cards in place.
        var shown =
            $"{mail.Ready} {string.Join(' ', open.Select(static activity => $"{activity.Config.Id}{activity.IsCompleted}{activity.IsParticipates}"))} / "
                + $"{string.Join(' ', coming.Select(static activity => $"{activity.Config.Id}{activity.IsAccessible}"))}";
        if (shown == _shown) return;
        _shown = shown;
        _content.Clear();

        var y = 24f;
        if (mail.Ready > 0) Add(CreateRewards(), 132);
        AddOpen(open, ref y);
        // The panels are created anew for each rebuild, as the cleared ones aren't used again.
        foreach (var panel in createPanels().Where(static panel => panel.IsShown).OrderBy(static panel => panel.Order))
            Add(new(panel.GetType().Name, Rect.At(Side, y, Width, panel.Height)) { panel }, panel.Height);
        if (coming.Length > 0) AddComing(coming, ref y);
        _content.Rect!.Height = y;

        // Moves the item to the running y, whatever place it was created with. From y = 24, the
        // rewards with a height of 132 move the next item to 186.
        void Add(SceneObject item, float height)
        {
            item.Rect!.Put(new(Side, y), new(Width, height));
            _content.Add(item);
            y += height + Gap;
        }
    }

    /// <summary>
    /// Adds the cards of the open activities. The first one is large if its config says so. The others stand in pairs, and an odd last one is wide.
    /// </summary>
    private void AddOpen(IMetaGameActivityController[] open, ref float y)
    {
        // Two halves of 504 and the gap of 24 fill the width of 1032. The second half starts at 2
        // * 24 + 504 = 552.
        const float half = (Width - Side) / 2, height = 316, largeHeight = 404;
        // The pattern is also false for an empty list, so open[0] is read only if it exists.
        var isLarge = open is [{ Config.IsLarge: true }, ..];
        if (isLarge) Put(open[0], Side, Width, largeHeight, ref y);
        var rest = open[(isLarge ? 1 : 0)..];
        for (var i = 0; i < rest.Length; i += 2)
        {
            var hasNeighbour = i + 1 < rest.Length;
            // Keeps the top of the row, because the first Put already moves y to the next row. The
            // neighbour moves only this copy, so a pair counts once: a large card and four others
            // take 434 + 2 * 346 = 1126.
            var top = y;
            Put(rest[i], Side, hasNeighbour ? half : Width, height, ref y);
            if (hasNeighbour) Put(rest[i + 1], 2 * Side + half, half, height, ref top);
        }

        void Put(IMetaGameActivityController activity, float x, float width, float tall, ref float at)
        {
            _content.Add(new SceneObject("Activity", Rect.At(x, at, width, tall)) { createCard(activity) });
            at += tall + Gap;
        }
    }

    private void AddComing(IMetaGameActivityController[] coming, ref float y)
    {
        const float width = 328, height = 284;
        _content.Add(Parts.Text(Rect.At(364, y, 352, 60), Texts.GetLocalization("COMING_UP", "Events").ToUpper(Texts), Lettering.Loud(42)));
        foreach (var x in (ReadOnlySpan<float>)[24, 716])
            _content.Add(Parts.Show(Rect.At(x, y + 28, 340, 5), new FlatLook(SkiaSharp.SKColors.White.WithAlpha(70)) { Radius = 2 }));
        y += 76;
        // Three cards to a row, at x = 24, 376 and 728. The division drops the remainder, so card
        // 4 is in the second column of the second row.
        for (var i = 0; i < coming.Length; i++)
            _content.Add(new SceneObject("Coming", Rect.At(Side + i % 3 * (width + Side), y + i / 3 * (height + Gap), width, height))
            {
                createComing(coming[i]),
            });
        // Adding 2 before the division rounds up to full rows: four cards need two rows, so 628,
        // and 10 more below them.
        y += (coming.Length + 2) / 3 * (height + Gap) + 10;
    }

    /// <summary>
    /// The place is provisional, as Add in Refresh sets the real one. The whole card and its button
    /// share one action, and the card is left out of the next build once no letters are ready.
    /// </summary>
    private SceneObject CreateRewards()
    {
        return new("Rewards", Rect.At(0, 0, Width, 132))
        {
            new PointerArea(Claim),
            new Visual(new WaitingRewardsLook()),
            Parts.Sentence(Rect.At(190, 12, 500, 108), Texts.GetLocalization("EVENTS_REWARD_TEXT_KEY"), Lettering.Loud(42)),
            new SceneObject("Claim", Rect.At(720, 18, 284, 86))
            {
                new Button(new(Texts.GetLocalization("CLAIM_KEY").ToUpper(Texts)) { TextSize = 48 }, Claim) { Breathes = true },
                new SceneObject("News", Rect.Fill()) { new Ui.Items.NewsMarker(mail) },
            },
        };

        void Claim() => Forget(letters.ClaimAll());
    }
}
