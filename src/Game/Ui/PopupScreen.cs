using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Ui;

/// <summary>
/// A screen that drops in over the others, which it darkens. A tap beside its body closes it, once it stands. Its opener goes on as soon
/// as it begins to go; while it falls out, the screens below can be touched already, and a popup that follows waits.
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
    private bool _isNoticed;

    protected PopupScreen() => _tapPanel = new TapPanel(this);

    /// <summary>The popup has come in.</summary>
    public event Action? OnShowed;

    /// <summary>The popup begins to go.</summary>
    public event Action? OnClosing;

    /// <summary>The close button was pressed. Whoever listens decides what follows; else the popup closes.</summary>
    public event Action? OnCloseButtonClicked;

    /// <summary>A tap beside the body, likewise.</summary>
    public event Action? OnTapClickedWithFinishedAnimation;

    public event Action? OnSkipAnimation;

    public required SoundController Sounds { protected get; init; }

    protected ESound OpenSound { get; set; } = ESound.UX_PopUp_OpenPopUp;

    protected ESound CloseSound { get; init; } = ESound.UX_PopUp_ClosePopUp;

    /// <summary>The player may be about to tap something below it: before he can have noticed it, he can only close it by its button.</summary>
    public bool IsUnasked { private get; set; }

    /// <summary>A part of the body.</summary>
    protected PointerArea? CloseButton { get; set; }

    /// <summary>A part of the body that answers like a tap beside it.</summary>
    protected PointerArea? BodyScreenButton { get; set; }

    /// <summary>A part of the body that moves it, instead of the usual drop.</summary>
    protected TaskAnimator? TaskAnimator { get; set; }

    public override void Open() => Forget(Come());

    /// <summary>The first result counts; whatever else was pressed meanwhile is ignored.</summary>
    public override void Close(ClosingResult result = ClosingResult.Close)
    {
        if (!TryAnswer(result)) return;
        CloseSubScreens();
        Forget(Disappear(result));
    }

    /// <summary>What a tap beside the body does: ends the entrance, else tells its listeners, else closes the popup.</summary>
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

    /// <summary>The part that moves. Beside it, the screens below are seen.</summary>
    protected abstract SceneObject ComposeBody();

    /// <summary>What stands beside the body, on the whole canvas, and doesn't move with it.</summary>
    protected virtual IEnumerable<SceneObject> ComposeBeside() => [];

    protected sealed override IEnumerable<SceneObject> Compose()
    {
        _popup = ComposeBody();
        // A tap on the body is no tap beside it.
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
            // Nobody has seen yet what he would close.
            if (_isNoticed && _entrance is not { IsPlaying: true }) CloseScreenIfAnimationFinished();
        };
        // It answers while the popup still bounces.
        if (CloseButton is not null) CloseButton.Clicked += PressClose;
        base.OnStart();
    }

    protected override void OnEscape()
    {
        if (!IsClosing) CloseScreenIfAnimationFinished();
    }

    /// <summary>The body is about to be seen for the first time.</summary>
    protected virtual void OnAppearing() { }

    private void PressClose()
    {
        if (TaskAnimator is { StillPlayingEnterAnimation: true }) CloseScreenIfAnimationFinished();
        else if (OnCloseButtonClicked is { } listeners) listeners();
        else Close();
    }

    private async Task Come()
    {
        await OrEnd(Appear);
        if (IsClosing) return;
        if (BodyScreenButton is not null) BodyScreenButton.Clicked += CloseScreenIfAnimationFinished;
        OnShowed?.Invoke();
        base.Open();
    }

    private async Task Appear()
    {
        // A whole page comes over the one before it: between them, nothing else is seen.
        await Screens.WaitUntilSeen(isHidden: TaskAnimator is null ? null : static going => going is PopupScreen { TaskAnimator: not null });
        if (IsClosing) return;
        Sounds.PlaySound(OpenSound);
        // Nobody sees it yet, but it is painted.
        (_popup.Active, _popup.Alpha) = (true, 0);
        var painted = Stage.Painter.WaitFor(_popup);
        await _backdrop.Remember(Screens.MainScreens.LastOrDefault(static screen => screen is not PopupScreen) is { GoesOn: true });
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

        // Until then, the tap panel lies over it.
        void Notice()
        {
            _isNoticed = true;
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
            // A hurried second press on the same button is not meant for what lies below; whatever follows is.
            Object.Play(new Sequence().Wait(SecondsOfPress).Then(() => Object.TakesInput = false));
            _entrance?.Stop();
            // It still waited for the popup before it.
            if (!_popup.Active) return;
            if (TaskAnimator is not null) await TaskAnimator.PlayExitAnimation();
            else await new ScreenDisappearanceAnimation(_popup, result is ClosingResult.Close or ClosingResult.ClosePopup ? _background : null).Animate();
        }
        finally
        {
            // Whatever failed above, the popup must not lie over the game for ever.
            if (IsAlive) Stage.Errors.Guard(nameof(Backdrop), _backdrop.Leave);
            base.Close(result);
        }
    }

    private sealed class TapPanel(PopupScreen popup) : PointerArea, IClickSound
    {
        ESound IClickSound.ClickSound => Wait > 0 || !popup._isNoticed ? ESound.UX_DisabledBtn : ESound.UX_CommonBtn;

        /// <summary>The second tap on a button that opened the popup doesn't close it. Through news, one taps on.</summary>
        public override bool NeedsRest => popup.TaskAnimator is null;

        public override bool IsTappedThrough => popup.TaskAnimator is not null;

        public override bool Covers(Vector2 position) =>
            base.Covers(position) && (popup.CloseButton is not { IsWorking: true } close || !close.Covers(position));
    }
}
