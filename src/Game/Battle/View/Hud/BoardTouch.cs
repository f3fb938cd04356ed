using System.Numerics;
using Corvane.Battle.Towers;
using Corvane.Engine.Input;
using Corvane.Engine.Worlds;

namespace Corvane.Battle.View.Hud;

/// <summary>Hands the player's finger on the board to the battle.</summary>
public sealed class BoardTouch : IBoardInput
{
    public Vector2? Touch { get; private set; }

    /// <param name="camera">Through which the board is seen.</param>
    public PointerArea Watch(WorldCamera camera)
    {
        var area = new PointerArea { Drags = DragAxes.Both };
        area.Pressed += place => Touch = camera.ToWorld(place);
        area.Dragged += place => Touch = camera.ToWorld(place);
        area.Released += _ => Touch = null;
        return area;
    }
}
