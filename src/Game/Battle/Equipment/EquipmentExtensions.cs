using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Equipment;

public static class EquipmentExtensions
{
    /// <summary>What the gear of a side adds to one kind of value of its towers, such as their damage.</summary>
    /// <typeparam name="T">The kind of value.</typeparam>
    /// <param name="faction">The faction of the tower that gets the bonus.</param>
    public static float GetEquipmentBonus<T>(this Entity team, EFactionType faction) where T : struct, IEquipmentModification
    {
        if (!team.Has<T>()) return 0;
        ref var values = ref team.Get<T>();
        var isActivated = team.Has<ActivatedEquipmentState>() && team.Get<ActivatedEquipmentState>().IsActivated;
        return values.PermanentValue[faction] + (isActivated ? values.ActivationValue[faction] : 0);
    }

    /// <summary>The faction of the tower that the ability belongs to. None for heroes and units, which get no bonus from gear.</summary>
    public static EFactionType GetFaction(this Entity? ability) =>
        ability.IsValid() && ability.Has<TowerConfigLink>() ? ability.Get<TowerConfigLink>().Link.FactionType : EFactionType.None;
}
