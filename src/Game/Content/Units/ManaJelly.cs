using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Content.Units;

/// <summary>A unit that pays mana when it is killed, and also a little whenever it is hit.</summary>
public sealed class ManaJelly() : ManaCarrier("manaJelly")
{
    public override AbilityTrees Build(UnitConfig unit) =>
        base.Build(unit).With(new ManaDrip()) with { InstallPacks = [new ChangedHealthEffectConfig(new Drip())] };

    /// <summary>A step for a unit whose health has changed. If the unit was hit, the side on whose road it walks gains mana.</summary>
    private sealed class Drip : ActionNodeConfig
    {
        /// <summary>The mana for a hit, and how many seconds after it further hits pay nothing.</summary>
        private const float Gain = 1, Pause = 0.2f;

        protected override void Act(Entity entity)
        {
            var (health, now) = (entity.Get<HealthValue>().Value, entity.World!.Single<BattleTime>().Time);
            ref var drip = ref entity.Get<ManaDrip>();
            var isHit = health < drip.LastHealth;
            drip.LastHealth = health;
            if (!isHit || now - drip.LastTime < Pause) return;
            drip.LastTime = now;
            entity.GetTeam().GainMana(Gain);
        }
    }
}
