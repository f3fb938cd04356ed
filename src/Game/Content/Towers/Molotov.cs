using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Firebrand: a tower that throws bottles at the first enemy. They leave a fire on the road, which hurts all enemies in it for some seconds.
/// </summary>
public sealed class Molotov : TowerContent
{
    private const float ThrowSpeed = 4;

    /// <summary>
    /// How many seconds before its end a fire explodes, with the talent for it. This is longer than any frame, so that the fire still exists then.
    /// </summary>
    private const float BeforeTheEnd = 0.12f;

    public override int TowerId => TowerIds.Molotov;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["16_1_1"] = Mark<MolotovTalent_1_1_Apogee>() };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Attack(Targets.First, new Shot("bottle", ThrowSpeed).Lob(Burn(tower))),
            // Holds the values of the fire, which has damage of its own. Critical hits and buffs come from the first ability.
            new AbilityTrees().With(
                new AbilityTag { Tag = "Molotov" },
                new NcDamageValue(),
                new TrapLifeTime(),
                new AOERadius { Radius = tower.Fixed.Float("radius") }),
        ],
    };

    /// <summary>Steps for a bottle that has landed. They leave a fire on the road.</summary>
    private static NodeConfig Burn(TowerConfig tower)
    {
        var fire = Attacker.Then(Entities.Tower).Then(new AbilityListEntityProvider { IndexAbility = 1 });
        var lifeTime = new TrapLifeTimeProvider().Of(fire);
        return Traps.Lay(VfxIds.RoadFire, lifeTime,
            Copy<NcDamageValue>(fire),
            Copy<AOERadius>(fire),
            Every(Value(tower.Fixed.Float("tick")), new DefaultDelayEffectData(), Hits.HitWithin(new AOERadiusFloatProvider(), DamageTree.Carried)),
            If(HasTalent<MolotovTalent_1_1_Apogee>().Of(Attacker), After(lifeTime - Value(BeforeTheEnd), new DefaultDelayEffectData(), Explode(tower))));
    }

    /// <summary>Steps for a fire that let it explode. All enemies around it are hit.</summary>
    private static NodeConfig[] Explode(TowerConfig tower) =>
    [
        new SetDamageValueANodeConfig
        {
            PhysicalProvider = Value(0),
            ElementalProvider = new DamageValueProvider { IsPhysical = false } * tower.Talent("16_1_1"),
        },
        Hits.HitWithin(Value(tower.Fixed.Float("blastRadius")), DamageTree.Carried),
        Looks.ShowHere(VfxIds.BigExplosion),
    ];
}
