using Corvane.Engine.Drawing;

namespace Corvane.Engine.Scene;

/// <summary>A behaviour that is updated once a frame, with the seconds of game time since the last one.</summary>
public interface IUpdate
{
    void Update(float deltaTime);
}

/// <summary>A behaviour that animates something: it is called once a frame, after all updates.</summary>
public interface IAnimate
{
    void Animate(float deltaTime);
}

/// <summary>A behaviour that is called once a frame after all updates and animations, to react to their results.</summary>
public interface ILateUpdate
{
    void LateUpdate(float deltaTime);
}

/// <summary>A behaviour that draws its object's rectangle, before the object's children.</summary>
public interface IDraw
{
    void Draw(Painter painter);
}

/// <summary>A background that can hide everything drawn before it. If it fills the whole canvas, what it hides is not drawn at all.</summary>
public interface ICover : IDraw
{
    /// <param name="alpha">The opacity with which the background is drawn, from 0 to 1.</param>
    bool Hides(float alpha);
}

/// <summary>A behaviour that places its object's children. Called before a frame is drawn if the object's size or children have changed.</summary>
public interface ILayout
{
    void Arrange();
}
