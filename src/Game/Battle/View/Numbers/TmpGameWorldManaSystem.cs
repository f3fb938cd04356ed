using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View.Board;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Ui.Kit.Figures;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Numbers;

/// <summary>
/// Shows gained mana as a number on the board. Usual kills pay too often for that. Beaten bosses and carriers raise a
/// <see cref="BountyEvent"/> instead, which is shown larger.
/// </summary>
public sealed class TmpGameWorldManaSystem(BattleLooks? looks = null) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ManaReward>().On<ManaAddRequest>().With<PositionComponent>().Without<MutagenTransporter>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (looks is null) return;
        if (FindPayer(entity) is { } unit)
        {
            var bounty = World.RaiseEvent(new BountyEvent { Value = entity.Get<ManaReward>().Value, Unit = unit });
            bounty.Set(entity.Get<InTeam>());
            bounty.Set(entity.Get<PositionComponent>());
            return;
        }
        if (entity.Has<FragEvent>() && !entity.Has<ShowManaRewardOnUnit>()) return;
        var place = entity.Get<PositionComponent>().Position;
        looks.Numbers.Add(NumberKind.Mana, $"+{TextDischargeFormatter.GetFormattedText(entity.Get<ManaReward>().Value)}", place.X, place.Y);
    }

    /// <summary>The boss or the carrier that has paid the mana. Null if it came from somewhere else.</summary>
    private static UnitConfig? FindPayer(Entity entity) =>
        entity.Has<BountyFlag>() ? entity.Get<BountyFlag>().Carrier
        : entity.Has<AbilityLink>() && entity.Has<UnitConfigLink>() && entity.Get<UnitConfigLink>().Config is { UnitType: EUnitType.BOSS } boss ? boss
        : null;
}
