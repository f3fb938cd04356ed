using Corvane.Data.Features;
using Corvane.Meta.Equipment.Popups;

namespace Corvane.Meta.Equipment;

/// <summary>What heroes wear, and where it is made.</summary>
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
