using Corvane.Config.Reading;

namespace Corvane.Config.Waves;

public sealed class UnitsConfigs
{
    private readonly Dictionary<string, UnitConfig> _byName;

    public UnitsConfigs(IReadOnlyList<UnitConfig> units)
    {
        UnitConfigs = units;
        _byName = units.ByName(static unit => unit.NameID);
    }

    public IReadOnlyList<UnitConfig> UnitConfigs { get; }

    /// <summary>The first unit for a name that nobody has.</summary>
    public UnitConfig FindByName(string unitId) => _byName.GetValueOrDefault(unitId, UnitConfigs[0]);

    /// <summary>For tables, which must not name a unit that does not exist.</summary>
    internal UnitConfig GetByName(string unitId, string place) => _byName.Find(unitId, place, "units.json");

    public UnitConfig? FindByHash(int nameIntId) => UnitConfigs.FirstOrDefault(unit => unit.NameIntId == nameIntId);
}
