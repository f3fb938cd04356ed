using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Kit;

/// <summary>Gives its object a look, as large as the object is. To change it, set another look.</summary>
public class Visual(Look look) : Behaviour, IDraw
{
    public Look Look { get; set; } = look;

    public virtual void Draw(Painter painter) => painter.Draw(Look = Look.Fit(Rect.Width, Rect.Height));
}
