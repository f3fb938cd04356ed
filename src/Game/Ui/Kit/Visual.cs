using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>Draws a look as large as its object. To change what is seen, set another look.</summary>
public class Visual(Look look) : Behaviour, IDraw, IText
{
    public Look Look { get; set; } = look;

    string IText.Text => (Look as IText)?.Text ?? "";

    public virtual void Draw(Painter painter) => painter.Draw(Look = Look.Fit(Rect.Width, Rect.Height));
}
