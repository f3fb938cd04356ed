using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Coop;

/// <summary>A widget that shows how many tickets of a kind the player has, and when he gets the next ones.</summary>
public sealed class CoopTicketCount(LocalizationManager texts, Countdown countdown) : Behaviour
{
    private readonly Picture _picture = new("");
    private readonly Label _count = new("", Lettering.Loud(46)) { Align = TextAlign.Left };
    private readonly Label _note = new("", Lettering.Plain(29, Palette.SoftText)) { Align = TextAlign.Right };
    private readonly PointerArea _area = new();

    public event Action? Clicked
    {
        add => _area.Clicked += value;
        remove => _area.Clicked -= value;
    }

    /// <param name="toRestore">How many tickets are added at the given time. If 0, <paramref name="otherwise"/> is shown.</param>
    /// <param name="otherwise">The text if no tickets will be added.</param>
    /// <param name="time">Returns when the next tickets are added.</param>
    public void Initialize(string picture, int count, int toRestore, Func<DateTime> time, string otherwise)
    {
        (_picture.Name, _count.Text) = (picture, $"×{count}");
        countdown.Object.Active = toRestore > 0;
        _note.Text = toRestore > 0 ? "" : otherwise;
        if (toRestore == 0) return;
        countdown.Sentence = texts.GetLocalization("COOP_SCREEN_TICKETS_IN_TEXT").With(toRestore) + " {0}";
        countdown.Until = time;
    }

    protected override void OnAwake()
    {
        Object.Add(_area);
        Object.Add(new SceneObject("Ground", Rect.Fill()) { new Visual(new PanelLook(Palette.DarkPanel) { Radius = 45, Outline = 5, HasShadow = false }) });
        Object.Add(new SceneObject("Picture", Rect.At(-4, -22, 140, 130)) { _picture });
        Object.Add(new SceneObject("Count", Rect.At(140, 14, 90, 62)) { _count });
        Object.Add(new SceneObject("Time", Rect.At(228, 14, 262, 62)) { countdown });
        Object.Add(new SceneObject("Note", Rect.At(228, 14, 262, 62)) { _note });
    }
}
