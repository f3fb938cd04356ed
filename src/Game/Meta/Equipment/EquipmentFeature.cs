using Corvane.Data.Features;
using Corvane.Meta.Equipment.Popups;

namespace Corvane.Meta.Equipment;

/// <summary>Registers the services for gear: the workshop, and what heroes wear.</summary>
public sealed class EquipmentFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(GearScreens),
        typeof(Workshop),
        typeof(Wardrobe),
        typeof(EquipmentAttributes),
        typeof(EquipmentQuests),
    ];
}
