/*
 * Creates one entity that carries the week's faction and a marker component for the chosen rule. A
 * FactionRule looks for BattleFaction together with its own marker, so the marker decides which
 * rule finds a faction to work with. If the setup has no weekly faction, no entity is created and
 * the rules read the faction as None.
 */
using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Factions;

/// <summary>Tells the battle which faction the week favours, and which faction rule it has chosen.</summary>
public sealed class BattleFactionInitializer(BattleSetup setup) : EcsInitializer
{
    public override void Awake()
    {
        if (setup.Faction is not { } week) return;
        var entity = World.CreateEntity();
        entity.Set(new BattleFaction { FactionType = week.Faction, ModificatorType = week.Modificator });
        switch (week.Modificator)
        {
            case EFactionModificatorType.Mutation: entity.Set<MutationFactionModification>(); break;
            case EFactionModificatorType.AccurateEye: entity.Set<AccurateEyeFactionModification>(); break;
            case EFactionModificatorType.Promotion:
                // Starts with a full interval, since a remaining time of 0 would raise towers on
                // the first unpaused update.
                entity.Set(new PromotionFactionModification { RemainingTime = PromotionFactionModificationSystem.Interval });
                break;
            case EFactionModificatorType.Upping: entity.Set<UppingFactionModification>(); break;
            case EFactionModificatorType.Commissions: entity.Set<CommissionsFactionModification>(); break;
            case EFactionModificatorType.AgileFighter: entity.Set<AgileFighterFactionModification>(); break;
            case EFactionModificatorType.BusinessTrips: entity.Set<BusinessTripsFactionModification>(); break;
            case EFactionModificatorType.DirtyTrick: entity.Set<DirtyTrickFactionModification>(); break;
        }
    }
}
