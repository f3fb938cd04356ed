using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards.Chests;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards;

/// <summary>Good news, large in turning light. The first tap shows the end of their entrance, the next one goes on.</summary>
public abstract class CelebrationScreen : PopupScreen
{
    private readonly Animator _animator = new();
    private readonly ChestGround _ground = new() { HasChest = false };

    /// <summary>Ground and light of the news: of the card's rarity, for one.</summary>
    protected Tones Mood
    {
        get;
        set => _ground.Tones = field = value;
    }

    protected SceneObject Hint { get; } = new("Hint", Rect.At(190, 1780, 700, 60));

    /// <summary>What is shown, back to front, on the whole canvas.</summary>
    protected abstract IEnumerable<SceneObject> ComposeNews();

    protected virtual void GoOn() => Close();

    /// <summary>Belongs to the initialisation of every celebration.</summary>
    protected void Enter(Sequence entrance)
    {
        _animator.Add(new("Enter", entrance));
        _animator.Add(new("Exit", _animator.Object.FadeTo(0, 0.2f)));
    }

    protected sealed override SceneObject ComposeBody()
    {
        TaskAnimator = new(_animator);
        OnTapClickedWithFinishedAnimation += GoOn;
        Hint.Add(new Label(Texts.GetLocalization("PRESS_TO_CONTINUE_KEY").ToUpper(Texts), Lettering.Loud(44, Palette.SoftText)));
        // Without a size of its own, the body leaves all taps beside its buttons to the panel behind it.
        return new("Celebration", Rect.At(0, 0, 0, 0))
        {
            _animator,
            TaskAnimator,
            new SceneObject("Ground", Rect.At(0, 0, 1080, 1920)) { _ground },
            ComposeNews(),
            Hint,
        };
    }
}
