/*
 * Shows the mode's name, three counters and a countdown to the next tickets on the activity's
 * card. OnAwake builds these parts and then subscribes Show to the ticket count and to the pass,
 * so either change rewrites all counters and the countdown's sentence.
 */
using Corvane.Data.Records.TestSite;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Hub;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using R3;

namespace Corvane.Meta.TestSite.Views;

/// <summary>
/// The foot of the test site's card on the events tab: the week's mode, the player's tickets and when more come, his points, and the number of
/// rewards that are left on the track.
/// </summary>
public sealed class TestSiteCardFoot(
    TestSiteActivityController activity,
    TestSiteConfig config,
    TestSitePlayerData player,
    TestSiteTicketsService tickets,
    TestSitePass pass,
    Countdown more,
    LocalizationManager texts) : ActivityCardFoot
{
    private const float CounterWidth = 160;

    /// <summary>
    /// Holds a function for each count instead of a number, so that Show reads the current value
    /// each time.
    /// </summary>
    private readonly List<(Visual Counter, string Picture, Func<int> Count)> _counters = [];

    public override IMetaGameActivityController Activity => activity;

    public override float Height => 58;

    protected override void OnAwake()
    {
        Object.Add(Parts.Text(
            Rect.At(14, 8, 380, 46),
            texts.GetLocalization(config.GetVariant(activity.CurrentMode).NameKey),
            Lettering.Plain(36, Palette.YellowText),
            TextAlign.Left));
        (more.Until, more.Align) = (() => tickets.NextRestore, TextAlign.Right);
        Object.Add(new SceneObject("More tickets", Rect.At(Rect.Width - 420, -52, 390, 44)) { more });
        Add("items/test-site-ticket", () => player.TestSiteTickets.Value);
        Add("items/test-site-point", () => pass.PointsForNext);
        Add("items/gift", () => pass.RewardsLeft);
        // Subscribing calls Show at once with the current value, so the counters must have been
        // added by now.
        Keep(player.TestSiteTickets.Subscribe(_ => Show()));
        Keep(pass.Changed.Listen(Show));
    }

    private void Add(string picture, Func<int> count)
    {
        var counter = new Visual(new CurrencyLook(picture, ""));
        _counters.Add((counter, picture, count));
        // Counters fill up from the right. The new one is already counted, so the first starts at
        // Width − 180 and ends 20 before the edge, and the second starts 190 further left.
        Object.Add(new SceneObject(picture, Rect.At(Rect.Width - _counters.Count * (CounterWidth + 30) + 10, 0, CounterWidth, Height)) { counter });
    }

    private void Show()
    {
        foreach (var (counter, picture, count) in _counters) counter.Look = new CurrencyLook(picture, texts.Amount(count()));
        // Hidden when no tickets are due, or when the next would come only after the activity has
        // ended.
        more.Object.Active = tickets.TicketsToRestore > 0 && tickets.NextRestore < activity.ActivityEndDate;
        // The {0} is added after With has put in the number of tickets, so it stays in the
        // sentence for the countdown.
        more.Sentence = texts.GetLocalization("TICKETS_IN", "TestSite").With(tickets.TicketsToRestore) + " {0}";
    }
}
