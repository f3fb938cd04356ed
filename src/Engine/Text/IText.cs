namespace Corvane.Engine.Text;

/// <summary>A behaviour that shows a text, and can be found by it.</summary>
public interface IText
{
    string Text { get; }
}
