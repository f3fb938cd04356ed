using System.Numerics;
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
/// Captain Crate: a hero whose skill sends a plane with bombs for the road and boxes for the board. Towers on a place with a box do more damage for
/// the rest of the battle.
/// </summary>
public sealed class Pilot : HeroContent
{
    /// <summary>The level of the hero from which on another box opens the one that a place already has.</summary>
    private const int BoxOpeningLevel = 15;

    /// <summary>The seconds until the plane is over the first enemies.</summary>
    private const float Approach = 0.4f;

    private const float PlaneSpeed = 8, BoxHeight = 3, BoxSpeed = 3.5f;

    /// <summary>The way from the middle of the road to the start of the flight, outside the screen.</summary>
    private static readonly Vector3 OutOfSight = new(4.4f, 0, 0);

    /// <summary>The state of a place: 0 without a box, 1 with a closed one, 2 with an open one.</summary>
    private static readonly IIntValueProvider Phase = new TowerPlaceEffectPhaseProvider<PilotSupportBoxTowerPlaceEffect>();

    public override int HeroId => HeroIds.Pilot;

    public override AbilityTrees Build(HeroConfig hero)
    {
        var most = hero.Fixed.As<int[][]>("bombs")[^1][1];
        return HeroSkills.Use(hero,
        [
            HeroSkills.Sound(ESound.UX_AirplaneFly),
            FlyOver,
            .. Enumerable.Range(0, most).Select(i =>
                If(hero.Steps("bombs") > Count(i), After(Value(Approach + i * hero.Fixed.Float("gap")), new DefaultDelayEffectData(), Bomb(hero, i)))),
            ForEach(Targets.OwnPlaces, If(Phase.Is(2), SpeedUp(hero))),
            After(hero.Always("boxDelay"), new DefaultDelayEffectData(),
                HeroSkills.AimAtEach(new BoxPlaces { CountProvider = hero.Steps("boxes") }, SendBox(hero))),
        ]);
    }

    /// <summary>Steps that let the plane fly over the road, from the house to where the enemies come from.</summary>
    private static NodeConfig FlyOver => HeroSkills.Make(
        Set(new ConstructorFlag()),
        Set(new Projectile()),
        new SetPositionComponentANodeConfig { Vector3Provider = new MiddleOfRoad { Offset = OutOfSight } },
        new SetMoveDestinationANodeConfig { PointDestination = new MiddleOfRoad { Offset = -OutOfSight } },
        new SetMoveSpeedANodeConfigs { SpeedProvider = Value(PlaneSpeed) },
        new InstantiateGoWithBindingEntityANodeConfig { InstantiateSettings = new TemplateProviderSettings { TemplateProvider = new PlaneTemplate() } },
        Set(new ReachedPositionEffectConfig(new SetClearEntityANodeConfig())));

    /// <summary>Steps that drop one of the bombs.</summary>
    /// <param name="index">The number of the bomb, from 0. Each falls a little farther behind the first enemy.</param>
    private static NodeConfig Bomb(HeroConfig hero, int index) => HeroSkills.Drop("bomb", new AheadOfFirstUnit { Distance = Value(-index) },
        Hits.HitWithin(hero.Always("radius"),
        [
            .. DamageTree.Heroic(hero.Stat("PilotDamage")),
            HeroSkills.Weaken<CarpetBombingSlowdownBuff>(
                new CarpetBombingSlowdownBuffProvider { ValueProvider = hero.Stat("PilotSlow") }, hero.Always("slowTime")),
        ]),
        Looks.ShowHere(VfxIds.PilotCarpetBombingExplosion),
        HeroSkills.Sound(ESound.Battle_HeroMinerSkill_Explosion));

    /// <summary>Steps that let a box sink on a parachute to the target, a place of the board.</summary>
    private static NodeConfig SendBox(HeroConfig hero) => HeroSkills.Make(
        Set(new ConstructorFlag()),
        Set(new Projectile()),
        Copy<TargetEntity>(),
        new SetPositionComponentANodeConfig { Vector3Provider = new ByEntityPosition { EntityProvider = Target, Offset = new(0, BoxHeight, 0) } },
        new SetMoveSpeedANodeConfigs { SpeedProvider = Value(BoxSpeed) },
        new InstantiateGoWithBindingEntityANodeConfig
        {
            InstantiateSettings = new TemplateProviderSettings { TemplateProvider = new SummonTemplate { Picture = "summons/support-box", Size = 110 } },
        },
        Set(new ReachedPositionEffectConfig(On(Target, Deliver(hero)), new SetClearEntityANodeConfig())));

    /// <summary>Steps for a place where a box has landed. If there is already one, that one is opened instead.</summary>
    private static NodeConfig Deliver(HeroConfig hero)
    {
        var box = new PilotSupportBoxTowerPlaceEffect { PhaseNumber = 1 };
        var buffs = new PlaceBuffs(box).With<SupportBoxDamageBuff>(new SupportBoxDamageBuffProvider { ValueProvider = hero.Stat("PilotBoxDamage") });
        return new ManyNodeConfig().Then(
            Looks.ShowHere(VfxIds.PilotSupportBoxPlace),
            If(Phase.Is(0), buffs.Lay(), ShowInCorner(VfxIds.PilotBox, 0))
                .Else(
                    new ChangeTowerPlaceEffectPhaseANodeConfig { Effect = box, PhaseNumberProvider = Count(2) },
                    ShowInCorner(VfxIds.PilotOpenBox, 0.2f),
                    SpeedUp(hero)));
    }

    /// <summary>Steps for a place that show a visual effect in its corner, where no tower hides it.</summary>
    private static NodeConfig ShowInCorner(string effect, float height) => new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
        new SetPositionComponentANodeConfig { Vector3Provider = new ByEntityPosition { EntityProvider = Source, Offset = new(-0.34f, height - 0.4f, 0) } },
        new InstantiateGoWithBindingEntityANodeConfig { InstantiateSettings = new InstantiateVfxSettings { VfxId = effect } });

    /// <summary>Steps for a place that let the tower there attack faster for a while.</summary>
    private static NodeConfig SpeedUp(HeroConfig hero) => new OnTowerPlaceEffectStayANodeConfig().Then(ForEach(new TowerAbilities(),
        Renew(new SupportBoxAttackBuffProvider { ValueProvider = hero.Stat("PilotBoxSpeed"), TimerProvider = hero.Always("speedTime") })));

    private sealed class MiddleOfRoad : IVector3Provider
    {
        public required Vector3 Offset { get; init; }

        public Vector3 GetValue(Entity entity) => entity.GetTeam().Get<UnitPath>().GetPosition(0.5f) + Offset;
    }

    /// <summary>
    /// Selects random places for the boxes. Places with an open box are left out. Once the hero can open boxes, places with a closed one come first.
    /// </summary>
    private sealed class BoxPlaces : CollectingSelector
    {
        private Random _random = null!;

        public required IIntValueProvider CountProvider { get; init; }

        public override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

        protected override void Collect(Entity entity)
        {
            var team = entity.GetTeam();
            var opens = team.Get<HeroLevel>().Level >= BoxOpeningLevel;
            var places = team.Get<TeamTowerPlaces>().TowerPlaces.Cast<Entity>().ToArray();
            _random.Shuffle(places);
            foreach (var phase in opens ? new[] { 1, 0 } : [0])
                foreach (var place in places)
                    if (Found.Length < CountProvider.GetValue(entity) && Phase.GetValue(place) == phase) Found.Add(place);
        }
    }
}
