using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Weapons;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

public static class UnitEntityExtensions
{
    /// <summary>Sorts units by how far they have come on their road, the farthest first.</summary>
    public static void SortByPassedDistance(this FastList<Entity> units) =>
        units.AsSpan().Sort(static (a, b) => b.Get<PassedDistance>().Distance.CompareTo(a.Get<PassedDistance>().Distance));

    public static bool IsBossUnit(this Entity? unit) =>
        unit.IsValid() && unit.Has<UnitConfigLink>() && unit.Get<UnitConfigLink>().Config.UnitType == EUnitType.BOSS;

    /// <summary>Whether the unit's health has run out. New units, whose health isn't set yet, don't count.</summary>
    public static bool IsDying(this Entity unit) => unit.Has<HealthValue>() && unit.Get<HealthValue>().Value <= 0 && !unit.Has<HealthNotInitialized>();

    /// <summary>Whether the unit's armour has reached its limit.</summary>
    /// <param name="isNegativeCap">Whether the lower limit is meant, not the upper one.</param>
    public static bool IsArmorCap(this Entity unit, bool isNegativeCap)
    {
        if (!unit.Has<Buffs>() || unit.Get<Buffs>().Buffers is not { Length: > 0 } buffs) return false;

        var armor = 0f;
        foreach (var buff in buffs)
            if (buff is IArmor { ArmorValue: var value }) armor += value;

        if (!isNegativeCap) return armor >= PropsModificator.ArmorCap.Upper;
        return armor <= PropsModificator.ArmorCap.Lower - unit.GetFurtherArmorLoss();
    }

    /// <summary>How far below the usual limit the unit's armour can fall, by DNA of the side that it attacks.</summary>
    public static float GetFurtherArmorLoss(this Entity unit) =>
        unit.Has<InTeam>() && unit.GetTeam() is { } team && team.Has<DnaLessArmor>() ? team.Get<DnaLessArmor>().Value : 0;
}
