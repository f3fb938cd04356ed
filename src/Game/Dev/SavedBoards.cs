using System.Text.Json;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Dev.Methods;

namespace Corvane.Dev;

/// <summary>A tower on a saved board.</summary>
public sealed record SavedTower(EDevTeam Team, int X, int Y, int Tower, int Tier);

/// <summary>Boards with the towers of both sides, which developers save for later battles. They are files in the folder of the save.</summary>
public sealed class SavedBoards(DebugLogger log, TowersConfig towers, GameOptions options)
{
    public const int Count = 4;

    private readonly string _folder = options.DataFolder;

    public void Save(int number, IEnumerable<SavedTower> board)
    {
        try
        {
            File.WriteAllText(GetPath(number), JsonSerializer.Serialize(board));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            log.PrintWarning($"Board {number} is not kept: {exception.Message}");
        }
    }

    /// <summary>Reads a saved board, without towers that the game no longer has. Empty if it was never saved.</summary>
    public IReadOnlyList<SavedTower> Load(int number)
    {
        try
        {
            if (!File.Exists(GetPath(number))) return [];
            var board = JsonSerializer.Deserialize<SavedTower[]>(File.ReadAllText(GetPath(number))) ?? [];
            return [.. board.Where(tower => towers.CheckTowerId(tower.Tower))];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or JsonException)
        {
            log.PrintWarning($"Board {number} cannot be read: {exception.Message}");
            return [];
        }
    }

    private string GetPath(int number) => Path.Combine(_folder, $"board-{number}.json");
}
