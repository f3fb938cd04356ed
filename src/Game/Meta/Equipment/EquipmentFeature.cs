using Corvane.Data.Features;

namespace Corvane.Meta.Equipment;

/// <summary>What heroes wear, and where it is made.</summary>
public sealed class EquipmentFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(EquipmentController), typeof(Workshop)];
}
