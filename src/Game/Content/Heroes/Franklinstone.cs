using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Heroes;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Heroes;

/// <summary>
/// Baron Patchwork: a hero whose skill sends a monster along the road towards the enemies. The monster hits each of them and pushes it back.
/// </summary>
public sealed class Franklinstone : HeroContent
{
    private const float MonsterSize = 132, BigMonsterSize = 176;

    public override int HeroId => HeroIds.Franklinstone;

    public override AbilityTrees Build(HeroConfig hero)
    {
        var storm = If(HasLevel(10), Storm(hero, BigMonsterSize, "bigRadius", "bigPush")).Else(Storm(hero, MonsterSize, "radius", "push"));
        var (time, best) = (hero.Always("killTime"), new HighestTowerPlaces { CountProvider = Count(1) });
        var spark = new PlaceBuffs(new FranklinstoneTowerPlaceEffect())
            .With<NcFranklinstoneKillBuff>(new FranklinstoneKillBuffProvider { ValueProvider = hero.Stat("MonsterSpark") });
        return HeroSkills.Use(hero,
            HeroSkills.Sound(ESound.Battle_RoarEnemy),
            storm,
            If(HasLevel(20), After(hero.Always("gap"), new DefaultDelayEffectData(), storm)),
            If(HasLevel(5), HeroSkills.AimAtEach(best, On(Target,
            [
                .. spark.LayTemporarily(time),
                Looks.ShowFor(time, VfxIds.FranklinstoneBuff),
                HeroSkills.Sound(ESound.Battle_HeroMinerSkill_TowerEffect),
            ]))));
    }

    /// <summary>Steps that send a monster.</summary>
    /// <param name="radius">The key of the monster's radius in the hero's row.</param>
    /// <param name="push">The key of the distance by which enemies are pushed back.</param>
    private static NodeConfig Storm(HeroConfig hero, float size, string radius, string push) =>
        HeroSkills.Run(new SummonTemplate { Picture = "summons/monster", Size = size }, hero.Always("speed"), hero.Always(radius), isReversed: true,
        [
            .. DamageTree.Heroic(hero.Stat("MonsterDamage")),
            If(HasLevel(15) & !new IsHealthMoreZero { EntityProvider = Target }, OnLinked(Target, new SetMutagenRewardMultiplierANodeConfig
            {
                MutagenRewardMultiplier = (Value(1) + hero.Stat("MonsterMana")).Of(Other),
                Multiply = true,
            })),
            new Shove { Distance = hero.Fixed.Float(push), BossDistance = hero.Fixed.Float("bossPush") },
            On(Target, Looks.ShowHere(VfxIds.MassDamage)),
        ]);

    /// <summary>A step for a hit that pushes its target back on the road. The distances are in board units.</summary>
    private sealed class Shove : ActionNodeConfig
    {
        public required float Distance { get; init; }

        public required float BossDistance { get; init; }

        protected override void Act(Entity entity)
        {
            var unit = entity.Get<TargetEntity>().Target!;
            ref var passed = ref unit.Get<PassedDistance>().Distance;
            passed = Math.Max(passed - (unit.Has<Boss>() ? BossDistance : Distance), 0);
            ref var path = ref unit.GetTeam().Get<UnitPath>();
            // The scene object has to move in the same frame as the distance: from both, the unit's view
            // sees that it was pushed and lets it glide back.
            unit.Get<TransformComponent>().Transform.Position = unit.Get<PositionComponent>().Position = path.GetPointByDistance(passed, out var next);
            unit.Get<WaypointTarget>().Index = next;
            unit.Get<MoveDestination>().Destination = path.Path[next].Position;
        }
    }
}
