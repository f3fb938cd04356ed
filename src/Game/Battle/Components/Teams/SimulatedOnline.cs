using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>On a bot's team that looks elsewhere now and then: until it does, or looks back.</summary>
/// <param name="Delay">Between two times.</param>
/// <param name="Length">Of each.</param>
public record struct Afk(float Time, float Delay, float Length) : IComponent;

/// <summary>On a bot's team with a bad line: until it breaks, or is there again.</summary>
public struct FakeDisconnect : IComponent { public float Time; }

/// <summary>Nobody plays on the bot's board for the moment.</summary>
public struct AfkFlag : IComponent { public bool IsDisconnected; }

/// <summary>On a bot's team that will have enough, whatever happens: until it decides to go.</summary>
public struct Leave : IComponent { public float Time; }

/// <summary>On a bot's team that gives up when all looks lost: until it looks at the board again.</summary>
public struct Tilt : IComponent { public float Time; }

/// <summary>On a bot's team that has decided to go: until it goes, and then until the battle is over.</summary>
public struct LeaveApproved : IComponent
{
    public float Time;
    public EFarewell Farewell;
}

/// <summary>What a bot's last word is about.</summary>
public enum EFarewell
{
    None,
    Leave,
    Tilt,
}

/// <summary>On a team whose line is weak now and then: until a sign tells of it, or goes.</summary>
public struct BadInternet : IComponent
{
    public float Time;
    public bool IsActive;
}
