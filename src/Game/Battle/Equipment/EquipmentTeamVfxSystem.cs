/*
 * Turns the activation trigger on a team into a visual effect request on a new entity, placed at
 * the centre of that team's field. The trigger is only read here and is removed by
 * EquipmentActivationSystem, so this system has to see the team before that removal.
 */
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Equipment;

/// <summary>Shows the gadget of a side on its board when the hero's skill switches it on.</summary>
public sealed class EquipmentTeamVfxSystem : EntitySystem
{
    private const float ShrinkSeconds = 0.4f;

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<EquipmentActivationHeroAbilityTrigger>().With<Team>().With<TeamPivots>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var item in entity.Get<Team>().PlayerData.Equipments)
            if (GetEffect(item.EquipmentType) is { } effect)
            {
                World.CreateEntity().Set(new VfxRequest
                {
                    Id = effect,
                    Position = entity.Get<TeamPivots>().FieldCenter.Position,
                    EmissionDisableLifeTime = ShrinkSeconds,
                });
                // One request per activation: with both a Radio and a Drone, the one listed first
                // is shown.
                return;
            }
    }

    private static string? GetEffect(EEquipmentType gadget) => gadget switch
    {
        EEquipmentType.Radio => VfxIds.TeamTransmitter,
        EEquipmentType.Clock => VfxIds.TeamWatch,
        EEquipmentType.Drone => VfxIds.TeamDrone,
        _ => null,
    };
}
