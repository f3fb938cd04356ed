using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Kit;

/// <summary>Shows a card as wide as its object. The arrow of one that can be upgraded bobs.</summary>
public sealed class Card(CardLook look) : Behaviour, IDraw
{
    private static readonly PictureArt Arrow = new("ui/up-arrow", 58);

    public CardLook Look { get; set; } = look;

    public void Draw(Painter painter)
    {
        var zoom = Rect.Width / CardLook.Width;
        painter.Draw(Look, 0, 0, zoom);
        if (!Look.IsFull) return;
        var lift = 5 * MathF.Abs(MathF.Sin((float)(Stage.Clock.RealTime * 4 % MathF.Tau)));
        painter.Draw(Arrow, 38 * zoom, (276 - lift) * zoom, zoom);
    }
}
