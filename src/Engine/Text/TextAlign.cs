/*
 * Places each line across its field; at zero width, around a point.
 */
namespace Corvane.Engine.Text;

public enum TextAlign
{
    Left,
    Centre,
    Right,
}
