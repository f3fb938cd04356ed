namespace Corvane.Meta.Menu.Flow;

/// <summary>
/// Something that the menu shows by itself as soon as the player is on the battle tab. <see cref="MenuFlow"/> finds it by its
/// type. It may be a service of its own, or a widget of the tab.
/// </summary>
public interface IMenuNews
{
    /// <summary>The lowest comes first.</summary>
    int Order { get; }

    /// <summary>Only invites or offers. It waits for another visit if the player has just had to close something.</summary>
    bool IsInvitation => false;

    /// <summary>Asked when its turn has come. A question changes nothing.</summary>
    bool IsDue { get; }

    /// <returns>Done when the next one may come: what was shown is closed.</returns>
    Task Show();

    /// <summary>When its turn came, the player was busy with something else.</summary>
    void Miss()
    {
    }
}
