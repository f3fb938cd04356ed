using Corvane.Engine.Scene;

namespace Corvane.Meta.Menu.Flow;

/// <summary>
/// Something that the menu shows by itself when the player is on the battle tab, such as a popup. <see cref="MenuFlow"/> finds each service and each
/// widget of the tab that implements this.
/// </summary>
public interface IMenuNews
{
    /// <summary>The news with the lowest number comes first. All that covers the tab comes before what the tab itself shows.</summary>
    int Order { get; }

    /// <summary>Whether the news opens a screen over the battle tab. Otherwise, it is shown on the tab itself.</summary>
    bool Covers => this is not Behaviour;

    /// <summary>
    /// Whether this is only an invitation or an offer. If the player has just had to close other news, it waits for his next visit.
    /// </summary>
    bool IsInvitation => false;

    /// <summary>Whether there is something to show now. Asked just before <see cref="Show"/>. Asking must not change anything.</summary>
    bool IsDue { get; }

    /// <summary>Shows the news.</summary>
    /// <returns>Completes when the player has closed what was shown, so that the next news can come.</returns>
    Task Show();

    /// <summary>
    /// Called in place of <see cref="Show"/> if there is nothing to show now, if something else covers the battle tab, or during the tutorial.
    /// </summary>
    void Miss()
    {
    }
}
