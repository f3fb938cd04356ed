using Corvane.Config.Reading;

namespace Corvane.Config.Waves;

/// <summary>All kinds of enemies.</summary>
public sealed class UnitsConfigs
{
    private readonly Dictionary<string, UnitConfig> _byName;

    public UnitsConfigs(IReadOnlyList<UnitConfig> units)
    {
        UnitConfigs = units;
        _byName = units.ByName(static unit => unit.NameID);
    }

    public IReadOnlyList<UnitConfig> UnitConfigs { get; }

    /// <summary>Returns the unit with this id, or the first one if there is none.</summary>
    public UnitConfig FindByName(string unitId) => _byName.GetValueOrDefault(unitId, UnitConfigs[0]);

    /// <summary>Returns the unit with this id.</summary>
    /// <param name="place">Where in a table the id is written, for the error message.</param>
    /// <exception cref="InvalidDataException">There is no unit with this id.</exception>
    internal UnitConfig GetByName(string unitId, string place) => _byName.Find(unitId, place, "units.json");

    /// <summary>Returns the unit with this <see cref="UnitConfig.NameIntId"/>, or null if there is none.</summary>
    public UnitConfig? FindByHash(int nameIntId) => UnitConfigs.FirstOrDefault(unit => unit.NameIntId == nameIntId);
}
