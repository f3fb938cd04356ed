namespace Corvane.Engine.Text;

/// <summary>Shows a text, and can be found by it.</summary>
public interface IText
{
    string Text { get; }
}
