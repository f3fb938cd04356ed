namespace Corvane.Ui.Items;

/// <summary>An entry that comes in with a bounce, and trembles while the player has to choose one.</summary>
public abstract class AnimatedItemView : ItemView, ICardAnimator
{
    private readonly CardAnimator _animator;

    protected AnimatedItemView() => _animator = new(this);

    public void SetShake(bool shaking) => _animator.SetShake(shaking);

    public void SetPunchScale() => _animator.SetPunchScale();

    public void SetNormal(bool value) => _animator.SetNormal(value);

    public void SetCollectionBounce() => _animator.SetCollectionBounce();
}
