using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Factions;

/// <summary>Makes the enemies of a side faster for each card of the faction in its rival's deck.</summary>
public sealed class DirtyTrickFactionModificationSystem(GameConfig config) : FactionRule<DirtyTrickFactionModification>(config)
{
    private const float SharePerCard = 0.08f;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<SpawnedMobEvent>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var mob = entity.Get<SpawnedMobEvent>().Mob;
        if (mob.IsValid() && mob.Has<MoveSpeed>()) mob.Get<MoveSpeed>().Speed *= 1 + CountCards(entity, ofRival: true) * SharePerCard;
    }
}
