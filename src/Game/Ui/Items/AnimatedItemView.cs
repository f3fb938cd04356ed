namespace Corvane.Ui.Items;

/// <summary>The view of a list entry that can bounce in, and that trembles while the player has to choose an entry.</summary>
public abstract class AnimatedItemView : ItemView, ICardAnimator
{
    private readonly CardAnimator _animator;

    protected AnimatedItemView() => _animator = new(this);

    public void SetShake(bool shaking) => _animator.SetShake(shaking);

    /// <summary>Makes the card larger for a moment, so that the player looks at it.</summary>
    public void SetPunchScale() => _animator.SetPunchScale();

    public void SetNormal(bool value) => _animator.SetNormal(value);

    public void SetCollectionBounce() => _animator.SetCollectionBounce();
}
