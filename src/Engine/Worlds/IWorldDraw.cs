namespace Corvane.Engine.Worlds;

/// <summary>
/// A behaviour that draws an object of a world, as seen by a <see cref="WorldCamera"/>. All objects of the same layer and order are drawn
/// in three passes, so that no shadow falls on a neighbour and no neighbour hides a number.
/// </summary>
public interface IWorldDraw
{
    /// <summary>Draws what lies flat on the ground, such as shadows. Called in the first pass.</summary>
    void DrawGround(WorldPainter painter)
    {
    }

    /// <summary>Draws the object itself. Called in the second pass.</summary>
    void Draw(WorldPainter painter)
    {
    }

    /// <summary>Draws what informs the player, such as health bars and numbers. Called in the last pass.</summary>
    void DrawSigns(WorldPainter painter)
    {
    }
}
