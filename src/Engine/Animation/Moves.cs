using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Animation;

/// <summary>
/// Extension methods that animate a scene object. Most of them only create a tween: it starts when it is played, alone or in a
/// <see cref="Sequence"/>.
/// </summary>
public static class Moves
{
    /// <summary>Plays a tween until its end, or until the object is destroyed.</summary>
    public static T Play<T>(this SceneObject item, T tween) where T : Tween =>
        (item.Stage ?? throw new InvalidOperationException($"{item.Name} is on no stage.")).Tweens.Play(tween, item);

    /// <summary>
    /// Creates a tween that moves the object to a position in its parent: the <see cref="Rect.Position"/> of its rectangle, if it has one.
    /// </summary>
    public static Tween MoveTo(this SceneObject item, Vector2 place, float seconds, Func<float, float>? ease = null) =>
        Place(item, _ => place, seconds, ease);

    public static Tween MoveBy(this SceneObject item, Vector2 way, float seconds, Func<float, float>? ease = null) =>
        Place(item, from => from + way, seconds, ease);

    public static Tween ScaleTo(this SceneObject item, float scale, float seconds, Func<float, float>? ease = null) =>
        item.ScaleTo(new Vector2(scale), seconds, ease);

    public static Tween ScaleTo(this SceneObject item, Vector2 scale, float seconds, Func<float, float>? ease = null) => new Change<Vector3>(
        () => item.Transform.LocalScale, value => item.Transform.LocalScale = value, _ => new(scale, 1), Vector3.Lerp, seconds, ease ?? Ease.Linear);

    /// <summary>
    /// Draws attention to something that has just changed: sets the object's scale to <paramref name="from"/> and animates it back to 1.
    /// </summary>
    public static void Pop(this SceneObject item, float from = 0.6f, float seconds = 0.3f)
    {
        item.Transform.Scale = from;
        item.Play(item.ScaleTo(1, seconds, Ease.Back));
    }

    /// <summary>Creates a tween that rotates the object to an angle, in degrees counterclockwise. It may turn the long way round.</summary>
    public static Tween TurnTo(this SceneObject item, float angle, float seconds, Func<float, float>? ease = null) =>
        Number(() => item.Transform.Angle, value => item.Transform.Angle = value, angle, seconds, ease);

    public static Tween FadeTo(this SceneObject item, float alpha, float seconds, Func<float, float>? ease = null) =>
        Number(() => item.Alpha, value => item.Alpha = value, alpha, seconds, ease);

    /// <summary>Creates a tween that moves any number from its current value to <paramref name="target"/>.</summary>
    public static Tween Number(Func<float> get, Action<float> set, float target, float seconds, Func<float, float>? ease = null) =>
        new Change<float>(get, set, _ => target, float.Lerp, seconds, ease ?? Ease.Linear);

    private static Change<Vector2> Place(SceneObject item, Func<Vector2, Vector2> target, float seconds, Func<float, float>? ease) =>
        item.Rect is { } rect
            ? new(() => rect.Position, value => rect.Position = value, target, Vector2.Lerp, seconds, ease ?? Ease.Linear)
            : new(() => new(item.Transform.LocalPosition.X, item.Transform.LocalPosition.Y),
                value => item.Transform.LocalPosition = new(value, item.Transform.LocalPosition.Z),
                target, Vector2.Lerp, seconds, ease ?? Ease.Linear);
}
