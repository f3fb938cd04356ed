using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>Writes how long it is until a moment. It remembers none, but asks for it: when one has come, it goes on to the next.</summary>
public sealed class Countdown(LocalizationManager texts, DateTimeService time) : Behaviour, IUpdate
{
    private Label? _label;
    private Func<DateTime>? _until;
    private DateTime _next;
    private long _written = -1;
    private bool _isOver;

    /// <summary>Its moment has come, and all features know of it. Whoever shows more than the time shows it anew.</summary>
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
    public string Sentence
    {
        get;
        set => (field, _written) = (value, -1);
    } = "{0}";

    /// <summary>Answers in local time, or in that of the world if it says so.</summary>
    public Func<DateTime> Until
    {
        set => (_until, _next, _written, _isOver) = (value, value(), -1, false);
    }

    public TimeSpan Left => _next - (_next.Kind == DateTimeKind.Utc ? time.UtcNow : time.Now) is var left && left > TimeSpan.Zero ? left : TimeSpan.Zero;

    /// <summary>A second is over only when all of it is.</summary>
    private long SecondsLeft => (long)Math.Ceiling(Left.TotalSeconds);

    public void Update(float deltaTime)
    {
        // Once a second is enough.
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

    /// <summary>Much may have changed while nobody saw it.</summary>
    protected override void OnEnabled() => _written = -1;
}
