using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View.Board;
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
        if (entity.Has<BountyFlag>()
            || entity.Has<AbilityLink>() && entity.Has<UnitConfigLink>() && entity.Get<UnitConfigLink>().Config.UnitType == EUnitType.BOSS)
        {
            var bounty = World.RaiseEvent(new BountyEvent { Value = entity.Get<ManaReward>().Value });
            bounty.Set(entity.Get<InTeam>());
            bounty.Set(entity.Get<PositionComponent>());
            return;
        }
        if (entity.Has<FragEvent>() && !entity.Has<ShowManaRewardOnUnit>()) return;
        var place = entity.Get<PositionComponent>().Position;
        looks.Numbers.Add(NumberKind.Mana, $"+{TextDischargeFormatter.GetFormattedText(entity.Get<ManaReward>().Value)}", place.X, place.Y);
    }
}
