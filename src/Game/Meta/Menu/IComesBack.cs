namespace Corvane.Meta.Menu;

/// <summary>A screen whose opener waits for its answer. Opened again by itself, it would answer nobody: it says how the player comes back to it.</summary>
public interface IComesBack
{
    /// <summary>Called when the screen has long gone.</summary>
    void ComeBack(MainScreen menu);
}
