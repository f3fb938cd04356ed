using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config.Reading;
using Corvane.Config.Waves;
using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Content.Units;

/// <summary>Base class of units that shoot at towers. They slow down for the shot, then speed up again.</summary>
/// <param name="projectile">The picture of the shot.</param>
public abstract class TowerShooter(string nameId, string projectile) : CastingUnitContent
{
    public sealed override string NameId => nameId;

    public sealed override AbilityTrees Build(UnitConfig unit)
    {
        var trees = base.Build(unit);
        return trees with { Components = [.. trees.Components, new Weapon(projectile)] };
    }

    protected sealed override IEnumerable<IComponent> GetAbilities(RowValues values) =>
    [
        new WeaponShootTransform(),
        new ParabolicProjectile(),
        new SmoothMove { SpeedMultiplierBefore = values.As<Curve>("moveBeforeCast"), SpeedMultiplierAfter = values.As<Curve>("moveAfterCast") },
        .. GetShots(values),
    ];

    protected abstract IEnumerable<IComponent> GetShots(RowValues values);

    private sealed class Weapon(string projectile) : IComponentConfig
    {
        public IComponent Build(IBuildContext context) =>
            new ProjectileWeapon { Setting = new([new(context.Storage.Templates.GetLob(projectile))]) };
    }
}

/// <summary>A unit that shoots at a tower, which then loses a tier. A tower of the first tier is removed.</summary>
public sealed class Toad() : TowerShooter("toad", "slime")
{
    protected override IEnumerable<IComponent> GetShots(RowValues values) => [values.Fill(new IrradiatedAbility())];
}

/// <summary>A unit that shoots at towers again and again. Each of them then loses a tier, or is removed if it has only one.</summary>
public sealed class Caster() : TowerShooter("caster", "virus")
{
    protected override IEnumerable<IComponent> GetShots(RowValues values) => [Cooldown(values), values.Fill(new IrradiatedAbility())];
}

/// <summary>A unit that shoots at a tower, whose hits then heal units. When it is killed, it shoots again.</summary>
public sealed class Virus() : TowerShooter("virus", "virus")
{
    protected override IEnumerable<IComponent> GetShots(RowValues values) =>
        [values.Fill(new ZombieVirusAbility()), values.Fill(new PerformZombieVirusAbilityOnDeath())];
}

/// <summary>A unit that shoots at a tower, which then attacks more slowly. When it is killed, it shoots again.</summary>
public sealed class Slime() : TowerShooter("slime", "slime")
{
    protected override IEnumerable<IComponent> GetShots(RowValues values) => [values.Fill(new SlimeAbility()), new PerformSlimeAbilityOnDeath()];
}
