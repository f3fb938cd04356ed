using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Collection.Talents;

/// <summary>The state of a talent.</summary>
public enum ETalentState
{
    /// <summary>The talent can't be bought yet: the card's level is too low, or an earlier section isn't open.</summary>
    Closed,

    /// <summary>The talent's section can be bought now.</summary>
    Ready,

    /// <summary>The talent was bought, but the current deck uses another one of its section.</summary>
    Open,

    /// <summary>The talent is used by the current deck.</summary>
    Applied,
}

/// <summary>The icon of a talent. A tap selects it.</summary>
public sealed class TabTalentIcon(TalentConfig talent) : PointerArea, IDraw
{
    public const float Size = 124;

    private TalentIconLook _look = new(talent.Icon, ETalentState.Closed, false) { Width = Size, Height = Size };

    public TalentConfig Talent => talent;

    public void Show(ETalentState state, bool isPicked)
    {
        if (state == ETalentState.Applied && _look.State is ETalentState.Open or ETalentState.Ready) Object.Pop(1.3f);
        _look = _look with { State = state, IsPicked = isPicked };
    }

    public void Draw(Painter painter) => painter.Draw(_look);

    private sealed record TalentIconLook(string Picture, ETalentState State, bool IsPicked) : Look
    {
        protected override (float Sides, float Below) Overhang => (24, 24);

        public override void Paint(Painter painter)
        {
            var (canvas, tones) = (painter.Canvas, State switch
            {
                ETalentState.Applied => Palette.Yellow,
                ETalentState.Closed => Palette.Navy,
                _ => Palette.Blue,
            });
            var box = new Box(0, 0, Width, Height, 30);
            if (IsPicked) canvas.Fill(box.Inflate(12), SKColors.White);
            canvas.Fill(box, tones.Face, 5, Palette.Ink);
            if (State == ETalentState.Closed) canvas.Fill(box, Palette.Ink.Fade(0.35f));
            else canvas.Fill(new Box(8, 6, Width - 16, Height * 0.4f, 20), SKColors.White.Fade(0.25f));
            painter.Picture(
                Picture, Width / 2, Height / 2, Width * 0.84f, State == ETalentState.Closed ? 0.6f : 1, State == ETalentState.Closed ? Filters.NotFound : null);
            if (State == ETalentState.Applied) painter.Picture("ui/check", Width - 20, 18, 56);
            else if (State != ETalentState.Open) painter.Picture("ui/lock", Width - 20, Height - 22, 52);
        }
    }
}
