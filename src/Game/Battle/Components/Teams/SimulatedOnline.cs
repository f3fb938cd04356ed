using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>On the team of a bot that does nothing from time to time, as if its player had left the screen.</summary>
/// <param name="Time">The seconds until the next absence begins, or until the present one ends.</param>
/// <param name="Delay">The seconds between two absences.</param>
/// <param name="Length">The seconds that each absence lasts.</param>
public record struct Afk(float Time, float Delay, float Length) : IComponent;

/// <summary>On the team of a bot that seems to lose its connection: the seconds until that happens, or until the connection is back.</summary>
public struct FakeDisconnect : IComponent { public float Time; }

/// <summary>Marks a bot's team while nobody plays there. <c>IsDisconnected</c> tells whether it looks like a lost connection.</summary>
public struct AfkFlag : IComponent { public bool IsDisconnected; }

/// <summary>On the team of a bot that will leave the battle, however it goes: the seconds until it decides to leave.</summary>
public struct Leave : IComponent { public float Time; }

/// <summary>On the team of a bot that gives up if it seems to lose: the seconds until it looks at both boards again.</summary>
public struct Tilt : IComponent { public float Time; }

/// <summary>On the team of a bot that has decided to leave: the seconds until it leaves, and then those until it has lost.</summary>
public struct LeaveApproved : IComponent
{
    public float Time;
    public EFarewell Farewell;
}

/// <summary>Why a bot leaves, which decides on its last message.</summary>
public enum EFarewell
{
    None,
    Leave,
    Tilt,
}

/// <summary>On a team whose connection seems to be weak: the seconds until a sign shows it, or until the sign goes.</summary>
public struct BadInternet : IComponent
{
    public float Time;
    /// <summary>Whether the sign is shown.</summary>
    public bool IsActive;
}
