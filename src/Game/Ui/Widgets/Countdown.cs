using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>Writes how long it is until a moment, and tells when it has come.</summary>
public sealed class Countdown(LocalizationManager texts, DateTimeService time) : Behaviour, IUpdate
{
    private Label? _label;
    private DateTime _until;
    private long _written = -1;
    private bool _isOver = true;

    public event Action? Expired;

    public TextStyle Style
    {
        get;
        set
        {
            field = value;
            _label?.Style = value;
        }
    } = Lettering.Loud(32);

    public TextAlign Align { get; set; } = TextAlign.Centre;

    /// <summary>A text with a place {0} for the time.</summary>
    public string Sentence { get; set; } = "{0}";

    /// <summary>In local time, or in that of the world if it says so.</summary>
    public DateTime Until
    {
        get => _until;
        set => (_until, _written, _isOver) = (value, -1, false);
    }

    public TimeSpan Left => _until - (_until.Kind == DateTimeKind.Utc ? time.UtcNow : time.Now) is var left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    public void Update(float deltaTime)
    {
        if (_isOver) return;
        // A second is over only when all of it is.
        var seconds = (long)Math.Ceiling(Left.TotalSeconds);
        if (seconds == _written) return;
        _written = seconds;
        _label!.Text = Sentence.With(texts.SetTimeParameter(TimeSpan.FromSeconds(seconds)));
        if (seconds > 0) return;
        _isOver = true;
        Expired?.Invoke();
    }

    protected override void OnAwake() => Object.Add(_label = new("", Style) { Align = Align });
}
