/*
 * Reads its text from the look at each call, through IText only.
 */
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

public class Button(ButtonLook look, Action? clicked = null) : Pressable<ButtonLook>(look, clicked), IText
{
    string IText.Text => Look.Text;
}
