using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Equipment;

public static class EquipmentExtensions
{
    /// <summary>What a team's equipment adds for the towers of a faction.</summary>
    public static float GetEquipmentBonus<T>(this Entity team, EFactionType faction) where T : struct, IEquipmentModification
    {
        if (!team.Has<T>()) return 0;
        ref var values = ref team.Get<T>();
        var isActivated = team.Has<ActivatedEquipmentState>() && team.Get<ActivatedEquipmentState>().IsActivated;
        return values.PermanentValue[faction] + (isActivated ? values.ActivationValue[faction] : 0);
    }

    /// <summary>The faction of an ability's tower. Heroes and units have none, and get nothing from equipment.</summary>
    public static EFactionType GetFaction(this Entity? ability) =>
        ability.IsValid() && ability.Has<TowerConfigLink>() ? ability.Get<TowerConfigLink>().Link.FactionType : EFactionType.None;
}
