using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>A button of a <see cref="DialogScreen"/>. When the player presses it, <paramref name="Given"/> is called and the dialog closes.</summary>
public sealed record Answer(string Text, Tones Tones, Action? Given = null)
{
    /// <summary>The number of gems that the answer costs. It stands on the button.</summary>
    public int Gems { get; init; }
}

/// <summary>A popup that asks a question with two answers. If the player closes it without an answer, nothing happens.</summary>
public sealed class DialogScreen() : FramedPopup(860, 470)
{
    private readonly Label _question = new("", Lettering.Plain(42)) { Wraps = true };
    private readonly Button _first = new(new()), _second = new(new());
    private Answer? _firstAnswer, _secondAnswer;

    /// <summary>Asks the player to confirm something, with the buttons Cancel and OK.</summary>
    /// <param name="onOkClick">Called only if the player presses OK.</param>
    /// <param name="isLoss">Whether the player loses something by it. Then the OK button is red.</param>
    public void Initialize(string title, string question, Action? onOkClick, bool isLoss = false) =>
        Ask(title, question, new(Text("BUTTON_CANCEL"), Palette.Grey), new(Text("BUTTON_OK"), isLoss ? Palette.Red : Palette.Green, onOkClick));

    /// <summary>Asks a question with the buttons No and Yes, and gives <paramref name="onAnswer"/> true for Yes.</summary>
    public void InitializeAnswer(string title, string question, Action<bool> onAnswer) => Ask(title, question,
        new(Texts.GetLocalization("No"), Palette.Red, () => onAnswer(false)), new(Texts.GetLocalization("Yes"), Palette.Green, () => onAnswer(true)));

    public void Ask(string title, string question, Answer first, Answer second)
    {
        (Title, _question.Text, _firstAnswer, _secondAnswer) = (title, question, first, second);
        (_first.Look, _second.Look) = (LookOf(first), LookOf(second));
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _first.Clicked += () => Give(_firstAnswer);
        _second.Clicked += () => Give(_secondAnswer);
        return
        [
            new("Question", Rect.At(60, 90, 740, 180)) { _question },
            new("First answer", Rect.At(50, 300, 320, 124)) { _first },
            new("Second answer", Rect.At(400, 300, 410, 124)) { _second },
        ];
    }

    private ButtonLook LookOf(Answer answer)
    {
        var look = new ButtonLook(answer.Text.ToUpper(Texts)) { Tones = answer.Tones };
        return answer.Gems > 0 ? look with { Price = Texts.Amount(answer.Gems), Currency = PriceTag.Gems } : look;
    }

    private void Give(Answer? answer)
    {
        answer?.Given?.Invoke();
        Close();
    }
}
