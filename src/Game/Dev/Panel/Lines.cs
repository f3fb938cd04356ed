/*
 * Builds the rows of developer pages from callbacks instead of values: one callback reads the
 * present value, another writes it. A nested Live behaviour runs the reading callback at the start
 * and in every frame, so a click only has to write, and the line follows by itself. Choice,
 * Choices and Flags all end in Option, a button with two looks, laid out in the grid of Row.
 * Toggle and Number put their controls beside a caption through Named. As the reading callbacks
 * run so often, they should be cheap and change nothing.
 */
using System.Numerics;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;

namespace Corvane.Dev.Panel;

/// <summary>Creates the lines of developer pages. They always show the present values, even if these change elsewhere.</summary>
public static class Lines
{
    public const float Width = 900;

    private const float Height = 68, Gap = 14;

    private static readonly Tones Chosen = Palette.Yellow, Other = Palette.Blue;

    public static SceneObject Heading(string text) => Parts.Text(Rect.Top(44), text, Lettering.Plain(32, Palette.YellowText), TextAlign.Left);

    public static SceneObject Note(Func<string> text, int rows = 1)
    {
        // Each row of text gets 40 units of height, and the text wraps only if there is room for
        // more than one.
        var label = new Label("", Lettering.Plain(30, Palette.SoftText)) { Align = TextAlign.Left, Wraps = rows > 1 };
        return new("Note", Rect.Top(rows * 40)) { label, new Live(() => label.Text = text()) };
    }

    /// <summary>
    /// Up to four buttons share one row at full width; from the fifth on they wrap into further
    /// rows of four.
    /// </summary>
    public static SceneObject Buttons(params ReadOnlySpan<(string Text, Action Clicked)> buttons) => Buttons(Math.Min(buttons.Length, 4), buttons);

    public static SceneObject Buttons(int columns, params ReadOnlySpan<(string Text, Action Clicked)> buttons)
    {
        var row = Row(columns);
        // The rectangle is empty because the grid of the row gives each button its place and size.
        foreach (var (text, clicked) in buttons) row.Add(Parts.Button(Rect.At(0, 0, 0, 0), Look(text, Palette.Green), clicked));
        return row;
    }

    public static SceneObject Toggle(string text, Func<bool> isOn, Action<bool> set)
    {
        var toggle = new Switch();
        // Reads the value at the time of the click and asks for its opposite. The switch itself is
        // moved by Live, so it stays put if the setter refuses the change.
        toggle.Clicked += () => set(!isOn());
        return Named(text, Width - 150, new SceneObject("Toggle " + text, Rect.At(Width - 130, 4, 120, 58)) { toggle, new Live(() => toggle.IsOn = isOn()) });
    }

    /// <summary>A line with a number. Buttons change it by one, or make it ten times as large or small.</summary>
    public static SceneObject Number(string text, Func<int> value, Action<int> set, int least = 0, int most = int.MaxValue)
    {
        // The controls fill the right 600 units. With a width of 900, "÷10" starts at 300 and
        // "×10" ends at 790 + 110 = 900, which leaves 280 for the caption.
        var label = new Label("", Lettering.Loud(36));
        return Named(text, Width - 620,
            Change("÷10", Width - 600, static number => number / 10),
            Change("−", Width - 476, static number => number - 1),
            new SceneObject("Value", Rect.At(Width - 356, 0, 112, Height)) { label, new Live(() => label.Text = $"{value()}") },
            Change("+", Width - 234, static number => number + 1),
            Change("×10", Width - 110, static number => number == 0 ? 10 : number * 10));

        // Counts in long, so that ten times a large int can't overflow before it is clamped:
        // 2,000,000,000 becomes 20,000,000,000 and then the upper limit. Dividing drops the
        // remainder, so 57 becomes 5. "×10" turns 0 into 10, as it would otherwise stay at 0.
        SceneObject Change(string sign, float x, Func<long, long> next) => Parts.Button(
            Rect.At(x, 0, 110, Height - 8), Look(sign, Other), () => set((int)Math.Clamp(next(value()), least, most)));
    }

    /// <summary>A grid of places that are taken or free. Those with a text are taken, and are lit.</summary>
    public static SceneObject Places(int columns, int count, Func<int, string> text, Action<int> clicked)
    {
        var row = Row(columns);
        for (var i = 0; i < count; i++)
        {
            // Copies the index, because the closures share the loop's own variable and would all
            // see its last value. Each place also remembers the text it shows, starting with the
            // empty one its button is made with.
            var (place, shown) = (i, "");
            var button = new Button(Look("", Other), () => clicked(place));
            row.Add(new SceneObject($"Place {i}", Rect.At(0, 0, 0, 0)) { button, new Live(Show) });

            void Show()
            {
                // Makes a new look only when the text has changed, not in every frame.
                if (text(place) is var now && now == shown) return;
                shown = now;
                button.Look = Look(now, now.Length > 0 ? Chosen : Other);
            }
        }
        return row;
    }

    /// <summary>A grid of options, of which one is chosen.</summary>
    public static SceneObject Choice<T>(int columns, Func<T> chosen, Action<T> choose, IEnumerable<(string Text, T Value)> options)
    {
        var row = Row(columns);
        // The default comparer also copes with null, so null can be an option of its own, as "Any"
        // is among the bosses. If no option equals the present value, none is lit.
        foreach (var (text, value) in options)
            row.Add(Option(text, () => EqualityComparer<T>.Default.Equals(chosen(), value), () => choose(value)));
        return row;
    }

    /// <summary>
    /// Offers every named value of the enum, labelled with its name.
    /// </summary>
    public static SceneObject Choice<T>(int columns, Func<T> chosen, Action<T> choose)
        where T : struct, Enum => Choice(columns, chosen, choose, Enum.GetValues<T>().Select(static value => ($"{value}", value)));

    /// <summary>A grid of options, of which any number can be chosen.</summary>
    public static SceneObject Choices<T>(int columns, Func<T, bool> isChosen, Action<T, bool> choose, IEnumerable<(string Text, T Value)> options)
    {
        var row = Row(columns);
        // Asks for the opposite of the present state at the time of the click, so each option
        // turns on and off independently.
        foreach (var (text, value) in options) row.Add(Option(text, () => isChosen(value), () => choose(value, !isChosen(value))));
        return row;
    }

    /// <summary>A grid of flags, of which any number can be set. A flag of several bits is lit if all of them are set.</summary>
    public static SceneObject Flags<T>(int columns, Func<T> chosen, Action<T> choose)
        where T : struct, Enum
    {
        // With flags 1, 2 and 6 and a present value of 2, the option 6 is dark, since 2 & 6 is not
        // 6. A click on it gives 2 | 6 = 6, and another one 6 & ~6 = 0, which clears 2 as well. A
        // flag without bits is left out, because it would count as set whatever the value.
        return Choices(
            columns, flag => (Bits(chosen()) & Bits(flag)) == Bits(flag),
            (flag, isOn) => choose((T)Enum.ToObject(typeof(T), isOn ? Bits(chosen()) | Bits(flag) : Bits(chosen()) & ~Bits(flag))),
            Enum.GetValues<T>().Where(static flag => Bits(flag) != 0).Select(static flag => ($"{flag}", flag)));

        // The bitwise operators don't work on a generic enum type, so the values go through long.
        static long Bits(T value) => Convert.ToInt64(value);
    }

    private static SceneObject Row(int columns) => new("Row", Rect.Top(Height))
    {
        new Grid
        {
            // Shares the width among the columns after taking off the gaps between them: 4 columns
            // give (900 - 3 * 14) / 4 = 214.5. The number of columns has to be above zero.
            Cell = new Vector2((Width - (columns - 1) * Gap) / columns, Height - 8),
            Spacing = new(Gap, Gap + 8),
            Columns = columns,
            FitsContent = true,
            Align = 0,
        },
    };

    private static SceneObject Named(string text, float room, params ReadOnlySpan<SceneObject> parts)
    {
        // The parts are placed from the line's left edge, so the caller passes as room the width
        // that is free before the first of them.
        var line = new SceneObject(text, Rect.Top(Height))
        {
            Parts.Text(Rect.At(0, 0, room, Height), text, Lettering.Plain(32, Palette.SoftText), TextAlign.Left),
        };
        foreach (var part in parts) line.Add(part);
        return line;
    }

    private static SceneObject Option(string text, Func<bool> isOn, Action clicked)
    {
        // Both looks are made once and then swapped, so the refresh in each frame creates none.
        var (on, off) = (Look(text, Chosen), Look(text, Other));
        var button = new Button(off, clicked);
        return new(text, Rect.At(0, 0, 0, 0)) { button, new Live(() => button.Look = isOn() ? on : off) };
    }

    private static ButtonLook Look(string text, Tones tones) => new(text) { Tones = tones, Lip = 8, TextSize = 30 };

    /// <summary>Brings a line up to date in every frame.</summary>
    private sealed class Live(Action refresh) : Behaviour, IUpdate
    {
        public void Update(float deltaTime) => refresh();

        /// <summary>
        /// Fills the line before its first update, so it doesn't begin with the empty text or unlit
        /// look it was made with.
        /// </summary>
        protected override void OnStart() => refresh();
    }
}
