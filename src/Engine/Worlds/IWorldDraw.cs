namespace Corvane.Engine.Worlds;

/// <summary>
/// A behaviour of a world's object that is seen through a <see cref="WorldCamera"/>. Things of one layer and order are
/// drawn in three rounds, so that no shadow falls on a neighbour and no neighbour hides a number.
/// </summary>
public interface IWorldDraw
{
    /// <summary>What lies flat on the ground.</summary>
    void DrawGround(WorldPainter painter)
    {
    }

    void Draw(WorldPainter painter)
    {
    }

    /// <summary>What tells the player something: bars, badges, numbers.</summary>
    void DrawSigns(WorldPainter painter)
    {
    }
}
