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

/// <summary>Throws bottles where the first enemy stands. The fire stays on the road and burns everybody in it.</summary>
public sealed class Molotov : TowerContent
{
    private const float ThrowSpeed = 4;

    /// <summary>Longer than any frame, so that the fire is still there.</summary>
    private const float BeforeTheEnd = 0.12f;

    public override int TowerId => TowerIds.Molotov;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["16_1_1"] = Mark<MolotovTalent_1_1_Apogee>() };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Attack(Targets.First, new Shot("bottle", ThrowSpeed).Lob(Burn(tower))),
            // The fire has a strength of its own; critical hits and buffs are those of the thrower.
            new AbilityTrees().With(
                new AbilityTag { Tag = "Molotov" },
                new NcDamageValue(),
                new TrapLifeTime(),
                new AOERadius { Radius = tower.Fixed.Float("radius") }),
        ],
    };

    private static NodeConfig Burn(TowerConfig tower)
    {
        var fire = Attacker.Then(Entities.Tower).Then(new AbilityListEntityProvider { IndexAbility = 1 });
        var lifeTime = new TrapLifeTimeProvider().Of(fire);
        return Traps.Lay(VfxIds.RoadFire, lifeTime,
            Copy<NcDamageValue>(fire),
            Copy<AOERadius>(fire),
            Every(Value(tower.Fixed.Float("tick")), new DefaultDelayEffectData(), Hits.HitAroundWith(new AOERadiusFloatProvider(), DamageTree.Carried)),
            If(HasTalent<MolotovTalent_1_1_Apogee>().Of(Attacker), After(lifeTime - Value(BeforeTheEnd), new DefaultDelayEffectData(), Explode(tower))));
    }

    private static NodeConfig[] Explode(TowerConfig tower) =>
    [
        new SetDamageValueANodeConfig
        {
            PhysicalProvider = Value(0),
            ElementalProvider = new DamageValueProvider { IsPhysical = false } * tower.Talent("16_1_1"),
        },
        Hits.HitAroundWith(Value(tower.Fixed.Float("blastRadius")), DamageTree.Carried),
        Looks.ShowHere(VfxIds.BigExplosion),
    ];
}
