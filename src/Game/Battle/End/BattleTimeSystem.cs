/*
 * Advances the battle's clock and its frame number; the clock stops once EndedGameState is set,
 * while frames are counted on.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.End;

public sealed class BattleTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<BattleTime>().With<GameFrame>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!entity.Has<EndedGameState>()) entity.Get<BattleTime>().Time += deltaTime;
        entity.Get<GameFrame>().FrameNumber++;
    }
}
