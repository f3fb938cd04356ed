using Corvane.Engine.Animation;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Items;

/// <summary>An entry of a list that can come in with a bounce.</summary>
public interface IBounceAnimator
{
    void SetCollectionBounce();
}

/// <summary>The animations of a card in a list.</summary>
public interface ICardAnimator : IBounceAnimator
{
    /// <summary>Starts or stops the trembling that tells the player to choose a card.</summary>
    void SetShake(bool shaking);

    /// <summary>Shows the card at its normal size if <paramref name="value"/> is true. Otherwise hides it until it bounces in.</summary>
    void SetNormal(bool value);
}

internal sealed class CardAnimator(Behaviour card) : ICardAnimator
{
    private Tween? _shake, _scale;

    private SceneObject Object => card.Object;

    public void SetShake(bool shaking)
    {
        _shake?.Stop();
        Object.Transform.Angle = 0;
        if (!shaking) return;
        const float degrees = 1.8f, seconds = 0.07f;
        _shake = Object.Play(new Sequence()
            .Then(Object.TurnTo(degrees, seconds)).Then(Object.TurnTo(-degrees, 2 * seconds)).Then(Object.TurnTo(0, seconds)).Repeat());
    }

    public void SetPunchScale() => Scale(1.18f, 0.35f);

    public void SetCollectionBounce() => Scale(0.6f, 0.3f);

    public void SetNormal(bool value)
    {
        _scale?.Stop();
        (Object.Alpha, Object.Transform.Scale) = (value ? 1 : 0, 1);
    }

    private void Scale(float from, float seconds)
    {
        SetNormal(true);
        Object.Transform.Scale = from;
        _scale = Object.Play(Object.ScaleTo(1, seconds, Ease.Back));
    }
}
