namespace Corvane.Battle;

/// <summary>What comes between the other player and the battle.</summary>
public enum EFakeOnlineType
{
    None = 0,

    /// <summary>He loses his connection for a while.</summary>
    BotDisconnect = 2,

    /// <summary>He does nothing for a while.</summary>
    Afk = 3,

    BotLeave = 4,
}
