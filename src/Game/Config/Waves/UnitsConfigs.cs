namespace Corvane.Config.Waves;

public sealed class UnitsConfigs
{
    private readonly Dictionary<string, UnitConfig> _byName;

    public UnitsConfigs(IReadOnlyList<UnitConfig> units)
    {
        UnitConfigs = units;
        _byName = units.ToDictionary(unit => unit.NameID);
    }

    public IReadOnlyList<UnitConfig> UnitConfigs { get; }

    /// <summary>The first unit for a name that nobody has.</summary>
    public UnitConfig FindByName(string unitId) => _byName.GetValueOrDefault(unitId, UnitConfigs[0]);

    /// <summary>For tables, which must not name a unit that does not exist.</summary>
    internal UnitConfig GetByName(string unitId) =>
        _byName.TryGetValue(unitId, out var unit) ? unit : throw new InvalidDataException($"There is no unit {unitId}");

    public UnitConfig? FindByHash(int nameIntId) => UnitConfigs.FirstOrDefault(unit => unit.NameIntId == nameIntId);
}
