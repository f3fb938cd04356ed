using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards.Chests;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards;

/// <summary>
/// A full-screen popup that celebrates something, such as a reward, before turning rays of light. The first tap skips the entrance animation, the
/// next one closes the popup.
/// </summary>
public abstract class CelebrationScreen : PopupScreen
{
    private readonly Animator _animator = new();
    private readonly ChestGround _ground = new() { HasChest = false };
    private readonly SceneObject _offer = new("Offer", Rect.At(50, 1624, 980, 132)) { Active = false };

    /// <summary>The colours of the background and its light, such as those of a card's rarity.</summary>
    protected Tones Mood
    {
        get;
        set => _ground.Tones = field = value;
    }

    /// <summary>The line "tap to continue" at the bottom.</summary>
    protected SceneObject Hint { get; } = new("Hint", Rect.At(190, 1780, 700, 60));

    protected sealed override bool OffersMore
    {
        get => base.OffersMore;
        set => Hint.Active = !(_offer.Active = base.OffersMore = value);
    }

    /// <summary>
    /// The two buttons that are shown if the popup <see cref="OffersMore"/>. They stand above the place of the <see cref="Hint"/>, so that whoever
    /// taps there as usual doesn't refuse the offer.
    /// </summary>
    protected Button More { get; } = new(new());

    /// <inheritdoc cref="More"/>
    protected Button Enough { get; } = new(new());

    /// <summary>Whether the offer can be refused. If it costs the player nothing, not even a short break, he needs only one button.</summary>
    protected bool CanRefuse
    {
        set
        {
            Enough.Object.Active = value;
            More.Rect.Put(new(value ? 360 : 180, 0), new(620, 132));
        }
    }

    /// <summary>Creates the objects in front of the background, back to front, placed on the whole canvas.</summary>
    protected abstract IEnumerable<SceneObject> ComposeNews();

    /// <summary>Called when the player leaves the popup after the entrance has ended. Closes it unless overridden.</summary>
    protected virtual void GoOn() => Close();

    /// <summary>Sets the entrance animation. Each derived popup has to call this while it is initialised.</summary>
    protected void Enter(Sequence entrance)
    {
        _animator.Add(new("Enter", entrance));
        _animator.Add(new("Exit", _animator.Object.FadeTo(0, 0.2f)));
    }

    protected sealed override SceneObject ComposeBody()
    {
        TaskAnimator = new(_animator);
        OnTapClickedWithFinishedAnimation += () =>
        {
            // The Escape key doesn't refuse what costs nothing, either.
            if (!OffersMore || Enough.Object.Active) GoOn();
        };
        Hint.Add(new Label(Texts.GetLocalization("PRESS_TO_CONTINUE_KEY").ToUpper(Texts), Lettering.Loud(44, Palette.SoftText)));
        Enough.Clicked += GoOn;
        _offer.Add([new("Enough", Rect.At(0, 0, 330, 132)) { Enough }, new("More", Rect.At(360, 0, 620, 132)) { More }]);
        // Without a size of its own, the body leaves all taps beside its buttons to the panel behind it.
        return new("Celebration", Rect.At(0, 0, 0, 0))
        {
            _animator,
            TaskAnimator,
            new SceneObject("Ground", Rect.At(0, 0, 1080, 1920)) { _ground },
            ComposeNews(),
            Hint,
            _offer,
        };
    }
}
