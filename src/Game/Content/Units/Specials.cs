using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config.Reading;
using Corvane.Config.Waves;
using Corvane.Content.Recipes;
using Corvane.Ecs;

namespace Corvane.Content.Units;

/// <summary>A unit that needs no more than one ability with the values of its row.</summary>
public abstract class SpecialContent(string nameId) : UnitContent
{
    public sealed override string NameId => nameId;

    public sealed override AbilityTrees Build(UnitConfig unit) => new AbilityTrees().With(GetAbility(unit.Fixed));

    protected abstract IComponent GetAbility(RowValues values);
}

/// <summary>Carries mana; the wave says how much.</summary>
public abstract class ManaCarrier(string nameId) : UnitContent
{
    public sealed override string NameId => nameId;

    public override AbilityTrees Build(UnitConfig unit) => new AbilityTrees().With(new MutagenTransporter(), new MutagenTransporterNotInitialized());
}

public sealed class ManaSnail() : ManaCarrier("manaSnail");

public sealed class Brain() : SpecialContent("brain")
{
    protected override IComponent GetAbility(RowValues values) => values.Fill(new TelepathAbility());
}

public sealed class Shouter() : SpecialContent("shouter")
{
    protected override IComponent GetAbility(RowValues values) => values.Fill(new MegaphoneAbility());
}

public sealed class Summoner() : SpecialContent("summoner")
{
    protected override IComponent GetAbility(RowValues values) => values.Fill(new SummonOnDeathAbility());
}

public sealed class Ghostling() : SpecialContent("ghostling")
{
    protected override IComponent GetAbility(RowValues values) => values.Fill(new HealthFromSummoner());
}

public sealed class Pumpkin() : SpecialContent("pumpkin")
{
    protected override IComponent GetAbility(RowValues values) => new HollowHead { Every = values.Int("every") };
}

public sealed class Ram() : SpecialContent("ram")
{
    protected override IComponent GetAbility(RowValues values) => values.Fill(new MoveSpeedCurveAbility());
}

/// <summary>Wears its armour from the start; the wave's comes on top.</summary>
public sealed class Turtle : UnitContent
{
    public override string NameId => "turtle";

    public override AbilityTrees Build(UnitConfig unit) => new() { Components = [new Armor(unit.Fixed.Float(nameof(NcUnitArmorBuff.ArmorValue)))] };

    private sealed class Armor(float value) : IComponentConfig
    {
        public IComponent Build(IBuildContext context) => new Buffs { Buffers = new() { new NcUnitArmorBuff { ArmorValue = value } } };
    }
}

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
