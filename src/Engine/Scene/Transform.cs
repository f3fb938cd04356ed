using System.Numerics;

namespace Corvane.Engine.Scene;

/// <summary>
/// The position, rotation and scale of a scene object in its parent: x right, y up, z away from the viewer. If the object has a
/// <see cref="Rect"/>, its position is that of the rectangle's pivot, round which it also rotates and scales.
/// </summary>
public sealed class Transform
{
    private Vector3 _localPosition;
    private Vector3 _localScale = Vector3.One;
    private Quaternion _localRotation = Quaternion.Identity;
    private Matrix4x4 _world;
    private bool _known;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }

    public Vector3 LocalPosition
    {
        get => Object.Rect is { } rect ? new(rect.PivotInParent, _localPosition.Z) : _localPosition;
        set
        {
            if (Object.Rect is { } rect) rect.Position += new Vector2(value.X, value.Y) - rect.PivotInParent;
            _localPosition = value;
            Changed();
        }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set
        {
            _localScale = value;
            Changed();
        }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set
        {
            _localRotation = value;
            Changed();
        }
    }

    /// <summary>The matrix that converts from this object's space to the root's. It is cached.</summary>
    public ref readonly Matrix4x4 World
    {
        get
        {
            if (!_known)
            {
                _world = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation)
                    * Matrix4x4.CreateTranslation(LocalPosition);
                if (Object.Parent is { } parent) _world *= parent.Transform.World;
                _known = true;
            }
            return ref _world;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Object.Parent is { } parent ? Vector3.Transform(value, Inverse(parent)) : value;
    }

    public Quaternion Rotation
    {
        get => Object.Parent is { } parent ? parent.Transform.Rotation * _localRotation : _localRotation;
        set => LocalRotation = Object.Parent is { } parent ? Quaternion.Inverse(parent.Transform.Rotation) * value : value;
    }

    /// <summary>The local rotation in the plane of the screen, in degrees counterclockwise.</summary>
    public float Angle
    {
        get => float.RadiansToDegrees(2 * MathF.Atan2(_localRotation.Z, _localRotation.W));
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(value));
    }

    /// <summary>The local scale of both x and y. If they differ, that of x.</summary>
    public float Scale
    {
        get => _localScale.X;
        set => LocalScale = new(value, value, 1);
    }

    /// <summary>Discards the cached matrices of this object and of everything below it.</summary>
    internal void Changed()
    {
        // A matrix is only cached together with those of all parents, so nothing below this object has one either.
        if (!_known) return;
        _known = false;
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++) children[i].Transform.Changed();
    }

    private static Matrix4x4 Inverse(SceneObject parent) =>
        Matrix4x4.Invert(parent.Transform.World, out var inverse) ? inverse : Matrix4x4.Identity;
}
