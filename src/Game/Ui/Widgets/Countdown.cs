using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>
/// Writes how much time is left until a moment, for example the end of an event. When the moment has come, it asks for the next one.
/// </summary>
public sealed class Countdown(LocalizationManager texts, DateTimeService time) : Behaviour, IUpdate
{
    private Label? _label;
    private Func<DateTime>? _until;
    private DateTime _next;
    private long _written = -1;
    private bool _isOver;

    /// <summary>
    /// Raised when the moment has come and all features are up to date. Listen to it to update whatever else depends on the moment.
    /// </summary>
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

    /// <summary>The text around the time, with {0} in its place.</summary>
    public string Sentence
    {
        get;
        set => (field, _written) = (value, -1);
    } = "{0}";

    /// <summary>Returns the moment to wait for, in local time or in UTC. It is asked again when the moment has come.</summary>
    public Func<DateTime> Until
    {
        set => (_until, _next, _written, _isOver) = (value, value(), -1, false);
    }

    public TimeSpan Left => _next - (_next.Kind == DateTimeKind.Utc ? time.UtcNow : time.Now) is var left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    /// <summary>The seconds that are left, rounded up: a second is over only when all of it is.</summary>
    private long SecondsLeft => (long)Math.Ceiling(Left.TotalSeconds);

    public void Update(float deltaTime)
    {
        // The text changes only once a second.
        if (_until is null || (SecondsLeft == _written && _written > 0)) return;
        if (SecondsLeft == 0 && !_isOver)
        {
            _isOver = true;
            time.Strike();
            Expired?.Invoke();
            if (!IsAlive) return;
        }
        _next = _until();
        if (SecondsLeft > 0) _isOver = false;
        if (SecondsLeft == _written) return;
        _written = SecondsLeft;
        _label!.Text = Sentence.With(texts.SetTimeParameter(TimeSpan.FromSeconds(_written)));
    }

    protected override void OnAwake() => Object.Add(_label = new("", Style) { Align = Align });

    /// <summary>Has the text written anew, as the time has gone on while it was hidden.</summary>
    protected override void OnEnabled() => _written = -1;
}
