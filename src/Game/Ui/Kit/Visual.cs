using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>Gives its object a look, as large as the object is. To change it, set another look.</summary>
public class Visual(Look look) : Behaviour, IDraw, IText
{
    public Look Look { get; set; } = look;

    string IText.Text => (Look as IText)?.Text ?? "";

    public virtual void Draw(Painter painter) => painter.Draw(Look = Look.Fit(Rect.Width, Rect.Height));
}
