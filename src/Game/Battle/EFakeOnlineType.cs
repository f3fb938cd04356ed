namespace Corvane.Battle;

/// <summary>How the play of a bot is disturbed in a battle, as if a person sat on the other side.</summary>
public enum EFakeOnlineType
{
    None = 0,

    /// <summary>The bot seems to lose its connection for a while, and may not come back.</summary>
    BotDisconnect = 2,

    /// <summary>The bot does nothing for a while.</summary>
    Afk = 3,

    /// <summary>The bot leaves the battle before its end.</summary>
    BotLeave = 4,
}
