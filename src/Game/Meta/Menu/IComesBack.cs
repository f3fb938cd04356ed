namespace Corvane.Meta.Menu;

/// <summary>
/// A screen whose opener waits for its answer. If it were simply opened again, nobody would get that answer, so the screen itself brings the player
/// back to it.
/// </summary>
public interface IComesBack
{
    /// <summary>Opens the screen again in its usual way. Called after the screen has closed.</summary>
    void ComeBack(MainScreen menu);
}
