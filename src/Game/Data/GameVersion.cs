/*
 * Cuts the assembly's version to three numbers, as in 1.2.3 for 1.2.3.0.
 */
namespace Corvane.Data;

public static class GameVersion
{
    public static string Current { get; } = typeof(GameVersion).Assembly.GetName().Version!.ToString(3);
}
