using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>A button that goes through the numbers of a value, and from the last one back to the first.</summary>
/// <param name="text">The text on the button, with a placeholder for the number.</param>
/// <param name="most">The text for the last number. If null, it is written like the others.</param>
public sealed class StatSwitch(string text, int last, string? most) : Button(new())
{
    private int _first, _own, _value;

    public event Action? OnChanged;

    public int Value
    {
        get => _value;
        private set
        {
            _value = value;
            Look = new(value == last && most is not null ? most : text.With(value))
            {
                Tones = value == _own ? Palette.Blue : Palette.Yellow, Lip = 10, TextSize = 38,
            };
        }
    }

    /// <param name="own">The number to begin with, which is the card's own.</param>
    /// <param name="first">The number that follows the last one.</param>
    public void Reset(int own, int first) => (_first, _own, Value) = (first, own, own);

    protected override void OnStart() => Clicked += () =>
    {
        Value = Value < last ? Value + 1 : _first;
        OnChanged?.Invoke();
    };
}
