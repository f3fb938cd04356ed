namespace Corvane.Engine.Text;

/// <summary>Something that shows a text, by which tests can find it.</summary>
public interface IText
{
    string Text { get; }
}
