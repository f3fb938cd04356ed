using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Ui;

/// <summary>
/// A screen that drops in over the others and darkens them. A tap beside its body closes it. Its opener gets the result as soon as the popup begins
/// to leave. While it falls out, the screens below can be touched already, but the next popup waits until it has gone.
/// </summary>
public abstract class PopupScreen : Screen
{
    private const float SecondsOfPress = 0.2f;

    private readonly Backdrop _backdrop = new();
    private readonly SceneObject _blockPanel = new("Block panel", Rect.Fill()) { new PointerArea() };
    private readonly PointerArea _tapPanel;
    private readonly SceneObject _beside = new("Beside", Rect.Fill()) { Alpha = 0 };
    private SceneObject _background = null!, _popup = null!;
    private ScreenAppearanceAnimation? _entrance;

    protected PopupScreen() => _tapPanel = new TapPanel(this);

    /// <summary>Raised when the popup has come in.</summary>
    public event Action? OnShowed;

    /// <summary>Raised when the popup begins to leave.</summary>
    public event Action? OnClosing;

    /// <summary>Raised when the close button was pressed. If there is a listener, the popup doesn't close by itself.</summary>
    public event Action? OnCloseButtonClicked;

    /// <summary>
    /// Raised by a tap beside the body once the popup has come in, and by the Escape key. If there is a listener, the popup doesn't close by itself.
    /// </summary>
    public event Action? OnTapClickedWithFinishedAnimation;

    /// <summary>Raised when a tap has skipped the entrance of the <see cref="TaskAnimator"/>.</summary>
    public event Action? OnSkipAnimation;

    public required SoundController Sounds { protected get; init; }

    protected ESound OpenSound { get; set; } = ESound.UX_PopUp_OpenPopUp;

    protected ESound CloseSound { get; init; } = ESound.UX_PopUp_ClosePopUp;

    /// <summary>
    /// Whether the popup came by itself, without a tap of the player. Then taps reach only its close button in the first second, as he may have meant
    /// something below.
    /// </summary>
    public bool IsUnasked { private get; set; }

    /// <summary>Whether the player can have noticed the popup. Before, he can't mean to close it.</summary>
    protected bool IsNoticed { get; private set; }

    /// <summary>
    /// Whether the popup offers something that the player would lose by a tap too many. Then only its buttons and the Escape key close it.
    /// </summary>
    protected virtual bool OffersMore { get; set; }

    /// <summary>The close button, which belongs to the body. Null if there is none.</summary>
    protected PointerArea? CloseButton { get; set; }

    /// <summary>An area of the body that reacts to a tap like the space beside the body. Null if there is none.</summary>
    protected PointerArea? BodyScreenButton { get; set; }

    /// <summary>Animates how the popup comes and goes. It has to be on an object of the body. If null, the popup drops in and falls out.</summary>
    protected TaskAnimator? TaskAnimator { get; set; }

    /// <summary>Whether a tap beside the body does something. Until the popup stands, the player can't mean to close it.</summary>
    private bool AnswersBeside =>
        IsNoticed && _entrance is not { IsPlaying: true } && (!OffersMore || TaskAnimator is { StillPlayingEnterAnimation: true });

    public override void Open() => Forget(Come());

    /// <summary>Closes the popup. Only the first call counts, whatever else the player presses while it leaves.</summary>
    public override void Close(ClosingResult result = ClosingResult.Close)
    {
        if (!TryAnswer(result)) return;
        CloseSubScreens();
        Forget(Disappear(result));
    }

    /// <summary>
    /// Reacts as to a tap beside the body: skips the entrance of the <see cref="TaskAnimator"/> if it is playing, else calls the listeners, else
    /// closes the popup.
    /// </summary>
    public void CloseScreenIfAnimationFinished()
    {
        if (_popup is not { Active: true, Alpha: > 0 }) return;
        if (TaskAnimator is { StillPlayingEnterAnimation: true })
        {
            TaskAnimator.SkipEnterAnimation();
            OnSkipAnimation?.Invoke();
        }
        else if (OnTapClickedWithFinishedAnimation is { } listeners) listeners();
        else Close();
    }

    /// <summary>Creates the body: the part of the popup that moves in and out. Beside it, the screens below are seen.</summary>
    protected abstract SceneObject ComposeBody();

    /// <summary>Creates what stands beside the body, anywhere on the canvas. It fades in and doesn't move with the body.</summary>
    protected virtual IEnumerable<SceneObject> ComposeBeside() => [];

    protected sealed override IEnumerable<SceneObject> Compose()
    {
        _popup = ComposeBody();
        // Catches taps on the body, which would otherwise count as taps beside it.
        if (_popup.Get<PointerArea>() is null) _popup.Add(new PointerArea());
        _background = new("Background", Rect.Fill()) { _backdrop };
        _background.Alpha = 0;
        _popup.Active = _blockPanel.Active = false;
        _beside.Add(ComposeBeside());
        return [_background, _popup, new("Tap panel", Rect.Fill()) { _tapPanel }, _beside, _blockPanel];
    }

    protected override void OnStart()
    {
        _tapPanel.Clicked += () =>
        {
            if (AnswersBeside) CloseScreenIfAnimationFinished();
        };
        // The close button works even while the popup still bounces.
        if (CloseButton is not null) CloseButton.Clicked += PressClose;
        base.OnStart();
    }

    protected override void OnEscape()
    {
        if (IsNoticed && !IsClosing) CloseScreenIfAnimationFinished();
    }

    /// <summary>Called when the body is about to be seen for the first time.</summary>
    protected virtual void OnAppearing() { }

    private void PressClose()
    {
        if (TaskAnimator is { StillPlayingEnterAnimation: true }) CloseScreenIfAnimationFinished();
        else if (OnCloseButtonClicked is { } listeners) listeners();
        else Close();
    }

    private async Task Come()
    {
        await AppearOrEnd(Appear);
        if (IsClosing) return;
        if (BodyScreenButton is not null) BodyScreenButton.Clicked += CloseScreenIfAnimationFinished;
        OnShowed?.Invoke();
        base.Open();
    }

    private async Task Appear()
    {
        // Waits until closed screens have gone. A popup that fills the canvas doesn't wait for another one of that kind: the page below would show
        // between them.
        await Screens.WaitUntilSeen(isHidden: TaskAnimator is null ? null : static going => going is PopupScreen { TaskAnimator: not null });
        if (IsClosing) return;
        Sounds.PlaySound(OpenSound);
        // With alpha 0, the popup can't be seen, but its images are painted.
        (_popup.Active, _popup.Alpha) = (true, 0);
        var painted = Stage.Painter.WaitFor(_popup);
        await _backdrop.Remember(Screens.MainScreens.LastOrDefault(static screen => screen is not PopupScreen) is { RunsBehindPopups: true });
        await painted;
        if (IsClosing) return;
        if (TaskAnimator is not null)
        {
            _background.Alpha = Backdrop.Full;
            Show();
            await TaskAnimator.PlayEnterAnimation();
        }
        else await (_entrance = new ScreenAppearanceAnimation(_popup, _background)).Animate(Show);

        void Show()
        {
            _popup.Alpha = 1;
            _beside.Play(_beside.FadeTo(1, 0.2f));
            if (IsUnasked)
            {
                Loop.Pointer.Surprise();
                Object.Play(new Sequence().Wait(SecondsToNotice).Then(Notice));
            }
            else Notice();
            OnAppearing();
        }

        // Brings the body in front of the tap panel, which has covered it until now.
        void Notice()
        {
            IsNoticed = true;
            _popup.MoveToIndex(2);
        }
    }

    private async Task Disappear(ClosingResult result)
    {
        try
        {
            Sounds.PlaySound(CloseSound);
            OnClosing?.Invoke();
            _blockPanel.Active = true;
            // The second press of a hurried double tap isn't meant for what lies below. Later ones are.
            Object.Play(new Sequence().Wait(SecondsOfPress).Then(() => Object.TakesInput = false));
            _entrance?.Stop();
            // The popup has never appeared: it was closed while it waited for the one before it.
            if (!_popup.Active) return;
            if (TaskAnimator is not null) await TaskAnimator.PlayExitAnimation();
            else await new ScreenDisappearanceAnimation(_popup, result is ClosingResult.Close or ClosingResult.ClosePopup ? _background : null).Animate();
        }
        finally
        {
            // Even if something above has failed, the popup must not cover the game for ever.
            if (IsAlive) Stage.Errors.Guard(nameof(Backdrop), _backdrop.Leave);
            base.Close(result);
        }
    }

    private sealed class TapPanel(PopupScreen popup) : PointerArea, IClickSound
    {
        ESound IClickSound.ClickSound => Wait > 0 || !popup.AnswersBeside ? ESound.UX_DisabledBtn : ESound.UX_CommonBtn;

        /// <summary>
        /// Whether the second tap of a double tap that opened the popup is ignored, so that it doesn't close the popup. Not if there is a
        /// <see cref="TaskAnimator"/>: such popups show news, which players tap through.
        /// </summary>
        public override bool RefusesEarlyClicks => popup.TaskAnimator is null;

        public override bool IsTappedThrough => popup.TaskAnimator is not null;

        public override bool Covers(Vector2 position) =>
            base.Covers(position) && (popup.CloseButton is not { IsWorking: true } close || !close.Covers(position));
    }
}
