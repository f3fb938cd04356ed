using Corvane.Engine.Drawing;

namespace Corvane.Engine.Worlds;

/// <summary>A behaviour of a world's object that is seen through its <see cref="WorldCamera"/>.</summary>
public interface IWorldDraw
{
    /// <summary>Before anything of the frame is drawn: all new sprites are asked for here.</summary>
    void Prepare(Atlas atlas)
    {
    }

    void Draw(WorldPainter painter);
}
