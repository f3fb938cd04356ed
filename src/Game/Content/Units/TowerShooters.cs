using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config.Reading;
using Corvane.Config.Waves;
using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Content.Units;

/// <summary>Slows down to shoot at a tower, and makes up for it afterwards.</summary>
/// <param name="projectile">The picture of its shot.</param>
public abstract class TowerShooter(string nameId, string projectile) : CasterContent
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

public sealed class Toad() : TowerShooter("toad", "slime")
{
    protected override IEnumerable<IComponent> GetShots(RowValues values) => [values.Fill(new IrradiatedAbility())];
}

public sealed class Caster() : TowerShooter("caster", "virus")
{
    protected override IEnumerable<IComponent> GetShots(RowValues values) => [Cooldown(values), values.Fill(new IrradiatedAbility())];
}

public sealed class Virus() : TowerShooter("virus", "virus")
{
    protected override IEnumerable<IComponent> GetShots(RowValues values) =>
        [values.Fill(new ZombieVirusAbility()), values.Fill(new PerformZombieVirusAbilityOnDeath())];
}

public sealed class Slime() : TowerShooter("slime", "slime")
{
    protected override IEnumerable<IComponent> GetShots(RowValues values) => [values.Fill(new SlimeAbility()), new PerformSlimeAbilityOnDeath()];
}
