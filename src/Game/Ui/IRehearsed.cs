namespace Corvane.Ui;

/// <summary>
/// A page with much code of its own. After the start, a second game that nobody sees opens it before the player does, since code
/// is slow at its first run.
/// </summary>
public interface IRehearsed
{
    /// <summary>Gives the page an example where it needs to be told something.</summary>
    void Rehearse()
    {
    }
}
