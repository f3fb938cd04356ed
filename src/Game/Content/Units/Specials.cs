using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config.Reading;
using Corvane.Config.Waves;
using Corvane.Content.Recipes;
using Corvane.Ecs;

namespace Corvane.Content.Units;

/// <summary>Base class of units with a single ability, which is a component with values from their row.</summary>
public abstract class SpecialContent(string nameId) : UnitContent
{
    public sealed override string NameId => nameId;

    public sealed override AbilityTrees Build(UnitConfig unit) => new AbilityTrees().With(GetAbility(unit.Fixed));

    protected abstract IComponent GetAbility(RowValues values);
}

/// <summary>Base class of units that carry mana, which is paid when they are killed. Their wave decides how much it is.</summary>
public abstract class ManaCarrier(string nameId) : UnitContent
{
    public sealed override string NameId => nameId;

    public override AbilityTrees Build(UnitConfig unit) => new AbilityTrees().With(new MutagenTransporter(), new MutagenTransporterNotInitialized());
}

public sealed class ManaSnail() : ManaCarrier("manaSnail");

/// <summary>A unit that weakens the critical hits of towers.</summary>
public sealed class Brain() : SpecialContent("brain")
{
    protected override IComponent GetAbility(RowValues values) => values.Fill(new TelepathAbility());
}

/// <summary>A unit that makes all units on its road faster.</summary>
public sealed class Shouter() : SpecialContent("shouter")
{
    protected override IComponent GetAbility(RowValues values) => values.Fill(new MegaphoneAbility());
}

/// <summary>A unit out of which others come when it is killed.</summary>
public sealed class Summoner() : SpecialContent("summoner")
{
    protected override IComponent GetAbility(RowValues values) => values.Fill(new SummonOnDeathAbility());
}

/// <summary>A unit that comes when a <see cref="Summoner"/> is killed, with a share of its health. Bosses call it, too.</summary>
public sealed class Ghostling() : SpecialContent("ghostling")
{
    protected override IComponent GetAbility(RowValues values) => values.Fill(new HealthFromSummoner());
}

/// <summary>A unit that takes no damage from every n-th hit.</summary>
public sealed class Pumpkin() : SpecialContent("pumpkin")
{
    protected override IComponent GetAbility(RowValues values) => new HollowHead { Every = values.Int("every") };
}

/// <summary>A unit that dashes forward from time to time.</summary>
public sealed class Ram() : SpecialContent("ram")
{
    protected override IComponent GetAbility(RowValues values) => values.Fill(new MoveSpeedCurveAbility());
}

/// <summary>A unit with armour of its own, to which that of the wave is added.</summary>
public sealed class Turtle : UnitContent
{
    public override string NameId => "turtle";

    public override AbilityTrees Build(UnitConfig unit) => new() { Components = [new Armor(unit.Fixed.Float(nameof(NcUnitArmorBuff.ArmorValue)))] };

    private sealed class Armor(float value) : IComponentConfig
    {
        public IComponent Build(IBuildContext context) => new Buffs { Buffers = new() { new NcUnitArmorBuff { ArmorValue = value } } };
    }
}

/// <summary>A unit that explodes when it is killed, which hurts the units around it.</summary>
public sealed class Bomb : UnitContent
{
    public override string NameId => "bomb";

    public override AbilityTrees Build(UnitConfig unit) => new()
    {
        InstallPacks =
        [
            new UnitKilledEffectConfig(new Explosion
            {
                Radius = unit.Fixed.Float("Radius"),
                Share = unit.Fixed.Float("share"),
                BossShare = unit.Fixed.Float("bossShare"),
            }),
        ],
    };
}
