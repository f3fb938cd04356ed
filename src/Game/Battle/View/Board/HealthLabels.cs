using System.Numerics;

namespace Corvane.Battle.View.Board;

/// <summary>
/// Keeps the health over units readable where several walk together: only the one that came first shows its number, and the bars of
/// bosses are stacked.
/// </summary>
public sealed class HealthLabels
{
    private static readonly Vector2 Number = new(0.44f, 0.2f), BossBar = new(0.85f, 0.25f);

    /// <summary>The units on the boards, in the order in which they came.</summary>
    private readonly List<UnitView> _units = [];

    public void Add(UnitView unit)
    {
        _units.Remove(unit);
        _units.Add(unit);
    }

    /// <summary>
    /// How many units of the same kind came before this one, and show their health at the same place. Bosses are one kind, all others the other.
    /// </summary>
    public int CountBefore(UnitView unit)
    {
        var (count, place, size) = (0, unit.Transform.Position, unit.IsBoss ? BossBar : Number);
        foreach (var other in _units)
        {
            if (other == unit) break;
            if (other.IsBoss != unit.IsBoss || !other.ShowsHealth) continue;
            var distance = other.Transform.Position - place;
            if (Math.Abs(distance.X) < size.X && Math.Abs(distance.Y) < size.Y) count++;
        }
        return count;
    }
}
