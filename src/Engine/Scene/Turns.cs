using Corvane.Engine.Drawing;

namespace Corvane.Engine.Scene;

/// <summary>A behaviour that has a turn in every frame.</summary>
public interface IUpdate
{
    void Update(float deltaTime);
}

/// <summary>A behaviour that moves something along in the animation step, after all updates.</summary>
public interface IAnimate
{
    void Animate(float deltaTime);
}

/// <summary>A behaviour that looks at what all others did in this frame.</summary>
public interface ILateUpdate
{
    void LateUpdate(float deltaTime);
}

/// <summary>A behaviour that draws its object's rectangle, before the object's children.</summary>
public interface IDraw
{
    void Draw(Painter painter);
}

/// <summary>A ground that may hide all that was drawn before it. What is hidden behind the whole canvas is not drawn at all.</summary>
public interface ICover : IDraw
{
    /// <param name="alpha">How opaque it would be drawn.</param>
    bool Hides(float alpha);
}

/// <summary>A behaviour that places its object's children. Asked at most once a frame, after a child came, went or changed its size.</summary>
public interface ILayout
{
    void Arrange();
}
