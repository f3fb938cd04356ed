using System.Numerics;

namespace Corvane.Engine.Scene;

/// <summary>
/// Where a scene object stands in its parent: x right, y up, z into the depth. An object with a <see cref="Rect"/>
/// gets its place from it, and turns and scales round its pivot.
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

    /// <summary>From this object's space to the root's.</summary>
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

    /// <summary>The turn in the plane of the screen, in degrees against the clock.</summary>
    public float Angle
    {
        get => float.RadiansToDegrees(2 * MathF.Atan2(_localRotation.Z, _localRotation.W));
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(value));
    }

    /// <summary>The same scale on both axes of the screen.</summary>
    public float Scale
    {
        get => _localScale.X;
        set => LocalScale = new(value, value, 1);
    }

    /// <summary>Whoever knows its matrix has parents that know theirs, so an unknown one ends the walk down.</summary>
    internal void Changed()
    {
        if (!_known) return;
        _known = false;
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++) children[i].Transform.Changed();
    }

    private static Matrix4x4 Inverse(SceneObject parent) =>
        Matrix4x4.Invert(parent.Transform.World, out var inverse) ? inverse : Matrix4x4.Identity;
}
