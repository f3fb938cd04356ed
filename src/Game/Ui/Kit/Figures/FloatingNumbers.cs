using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit.Figures;

/// <summary>What a number over the battle tells. The kind decides about its size and colour.</summary>
public enum NumberKind
{
    Hit,
    Crit,
    Heal,
    Mana,
    Miss,
}

/// <summary>Draws the numbers that pop up over a battle, rise and fade within a second.</summary>
public sealed class FloatingNumbers
{
    private const float Seconds = 1, PopSeconds = 0.15f, FadeSeconds = 0.3f, FreshSeconds = 0.6f, Rise = 60, Highest = 100, Stray = 28,
        PictureRoom = 36, FadeWay = 30;

    private struct Number
    {
        public NumberKind Kind;
        public string Text;
        public float X, Y, Aside, Age, Left;

        /// <summary>Half the width that the number may need, in canvas units.</summary>
        public float Half;

        /// <summary>
        /// In canvas units: how far newer numbers push this one up, how far it has already moved for them, and how far it can rise at all.
        /// </summary>
        public float Push, Lift, Room;
    }

    private readonly SpriteText[] _letters;
    private readonly Sprite _crit, _drop;
    private readonly SpriteBatch _batch;
    private Number[] _numbers = new Number[64];
    private int _count;
    private uint _shown;

    public FloatingNumbers(Atlas atlas, Fonts fonts)
    {
        _batch = new(atlas);
        _letters = Array.ConvertAll(Enum.GetValues<NumberKind>(), kind => new SpriteText(atlas, fonts, Style(kind)).With("0123456789.,+-KMBTIS"));
        _crit = atlas.Get(new PictureArt("ui/crit", 66));
        _drop = atlas.Get(new PictureArt("items/mana", 42));
    }

    /// <summary>How many canvas units long one unit of the world is.</summary>
    public float Unit { get; init; } = 1;

    /// <summary>Heights in the world at which something covers the numbers. A number that rises to one of them stops and fades there.</summary>
    public float[] Ceilings { private get; set; } = [];

    /// <summary>Shows a new number. Others in its way move up.</summary>
    /// <param name="x">The place in units of the world, as for <paramref name="y"/>.</param>
    public void Add(NumberKind kind, string text, float x, float y)
    {
        var half = _letters[(int)kind].Measure(text) / 2 + Stray / 2 + (kind is NumberKind.Crit or NumberKind.Mana ? PictureRoom : 0);
        // Many shots miss the same target: to say it once is enough.
        if (kind == NumberKind.Miss && IsSaid(x, y, half)) return;
        MakeRoom(kind, x, y, half);
        if (_count == _numbers.Length) Array.Resize(ref _numbers, _count * 2);
        var aside = (_shown++ * 0.618f % 1 - 0.5f) * Stray;
        _numbers[_count++] = new() { Kind = kind, Text = text, X = x, Y = y, Aside = aside, Half = half, Left = Seconds, Room = GetRoom(kind, y) };
    }

    /// <summary>Pushes the numbers that are in the way of a new one up, until they stand above it and above each other.</summary>
    private void MakeRoom(NumberKind kind, float x, float y, float half)
    {
        var top = Height(kind) / 2;
        // The newest numbers are the lowest ones.
        for (var i = _count - 1; i >= 0; i--)
        {
            ref var other = ref _numbers[i];
            var (above, reach) = ((other.Y - y) * Unit + other.Push + Rise * other.Age / Seconds, Height(other.Kind) / 2);
            if (Math.Abs(other.X - x) * Unit >= other.Half + half || above + reach <= -Height(kind) / 2) continue;
            if (above >= top + reach) continue;
            // In a crowd, the upper numbers fade sooner: the last few tell enough.
            if (top > Highest) other.Left = Math.Min(other.Left, FadeSeconds / 2);
            other.Push += top + reach - above;
            top += 2 * reach;
        }
    }

    private float GetRoom(NumberKind kind, float y)
    {
        var room = float.MaxValue;
        foreach (var ceiling in Ceilings)
            if (ceiling > y) room = Math.Min(room, (ceiling - y) * Unit - Height(kind) / 2);
        return Math.Max(0, room);
    }

    private static float Height(NumberKind kind) => kind == NumberKind.Crit ? 58 : 38;

    /// <summary>Whether a miss is already shown nearby.</summary>
    private bool IsSaid(float x, float y, float half)
    {
        foreach (ref readonly var other in _numbers.AsSpan(0, _count))
            if (other.Kind == NumberKind.Miss && other.Age < FreshSeconds && Math.Abs(other.X - x) * Unit < 2 * half && Math.Abs(other.Y - y) * Unit < 2 * half)
                return true;
        return false;
    }

    public void Advance(float seconds)
    {
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            _numbers[i].Age += seconds;
            _numbers[i].Left -= seconds;
            _numbers[i].Lift += (_numbers[i].Push - _numbers[i].Lift) * Math.Min(1, seconds * 16);
            if (_numbers[i].Left > 0) _numbers[kept++] = _numbers[i];
        }
        Array.Clear(_numbers, kept, _count - kept);
        _count = kept;
    }

    public void Draw(Painter painter) => Draw(painter, Matrix3x2.Identity);

    /// <param name="toCanvas">Turns places of the world into places of the canvas.</param>
    public void Draw(Painter painter, Matrix3x2 toCanvas)
    {
        _batch.Begin(painter);
        for (var i = 0; i < _count; i++)
        {
            ref readonly var number = ref _numbers[i];
            var (age, place) = (number.Age, Vector2.Transform(new(number.X, number.Y), toCanvas));
            var way = number.Lift + Rise * age / Seconds;
            var alpha = Math.Min(number.Left / FadeSeconds, 1 - (way - number.Room) / FadeWay);
            if (alpha > 0)
                Draw(_batch, number.Kind, number.Text, place.X + number.Aside, place.Y - Math.Min(way, number.Room), Pop(age / PopSeconds), Math.Min(1, alpha));
        }
        _batch.End();
    }

    /// <summary>Draws a single number that stays where it is.</summary>
    public void Draw(SpriteBatch batch, NumberKind kind, string text, float x, float y, float scale = 1, float alpha = 1)
    {
        var letters = _letters[(int)kind];
        var half = letters.Measure(text) / 2 * scale;
        // The number moves inwards if the edges of the canvas would cut it.
        var hasPicture = kind is NumberKind.Crit or NumberKind.Mana;
        x = Math.Clamp(x, half + (hasPicture ? 52 * scale : 4), Stage.CanvasSize.X - half - (hasPicture ? 20 : 10));
        if (hasPicture)
        {
            var picture = kind == NumberKind.Crit ? _crit : _drop;
            batch.Add(picture, x - half - 18 * scale, y, scale, alpha: alpha);
            x += 10 * scale;
        }
        letters.Draw(batch, text, x, y, scale, alpha);
    }

    /// <summary>The scale of a number that pops up: it grows from 0.6 to 1.2, then shrinks to 1.</summary>
    private static float Pop(float time) => time switch
    {
        < 0.5f => 0.6f + 1.2f * time,
        < 1 => 1.4f - 0.4f * time,
        _ => 1,
    };

    private static TextStyle Style(NumberKind kind) => kind switch
    {
        NumberKind.Crit => Lettering.Loud(66, Palette.Gold),
        NumberKind.Heal => Lettering.Loud(40, Palette.Green.Light),
        NumberKind.Mana => Lettering.Loud(42, Palette.Rgb(0xF0B8FF)),
        NumberKind.Miss => Lettering.Loud(36, Palette.Grey.Light),
        _ => Lettering.Loud(40),
    };
}
