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
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;

namespace Corvane.Content.Towers;

/// <summary>
/// Pickpocket: a tower that shoots, and steals mana from the rival every few seconds. In co-op, it earns the mana instead of taking it from the
/// partner. Its talents add a safe that collects mana, and a place where towers attack faster.
/// </summary>
public sealed class Thief : TowerContent
{
    public override int TowerId => TowerIds.Thief;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["15_1_1"] = Mark<ThiefTalent_1_1_Safe>(),
        ["15_2_1"] = Mark<ThiefTalent_2_1_BigPot>(),
        ["15_2_2"] = Mark<ThiefTalent_2_2_FreeHands>(),
        ["15_3_1"] = Mark<ThiefTalent_3_1_SecretTechnology>(),
    };

    public override TowerTrees Build(TowerConfig tower)
    {
        var attack = Attacks.Shooting(Targets.First, Shot.Of(tower)).With(new NcThief());
        var freeHands = Renew(new ThiefTalentFreeHandsBuffProvider { ValueProvider = tower.Talent("15_2_2") });
        return new()
        {
            Abilities =
            [
                attack with
                {
                    InitializeNodeConfig = new ResetStealTimerANodeConfig(),
                    InstallPacks =
                    [
                        .. attack.InstallPacks,
                        new AlwaysEffectConfig(If(new IsReadySteal(),
                            new ResetStealTimerANodeConfig(),
                            // A partner isn't robbed, so in co-op the hands stay free.
                            If(HasTalent<ThiefTalent_2_2_FreeHands>(),
                                If(IsCoop | new ThiefMutagenRewardProvider() > new Loot(), freeHands)
                                    .Else(new RemoveBuffANodeConfig<ThiefTalent_2_2_FreeHandsBuff>())),
                            If(IsCoop, ManaGains.Earn(new ThiefMutagenRewardProvider())).Else(ManaGains.Earn(new Loot()), new Take()),
                            Looks.ShowAtMuzzle(VfxIds.SpreadOutMutagen))),
                    ],
                },
            ],
            KindComponents = [new ComponentConfig(new FloatData())],
            InitializeSkillNodeConfig = new ManyNodeConfig().Then(
                If(Has<ThiefTalent_1_1_Safe>(), PutUpSafe(tower)),
                If(Has<ThiefTalent_3_1_SecretTechnology>(), OnFound(new SelectRandom { ManySelector = Targets.OwnPlaces },
                    new SetThiefTalent_3_1_SecretTechnologyPlaceANodeConfig { ValueProvider = tower.Talent("15_3_1") }))),
        };
    }

    /// <summary>
    /// Steps for the entity that stands for all Thieves, which also stores the mana in the safe. Kills fill the safe. When a wave begins,
    /// it is opened if there is a Thief on the board.
    /// </summary>
    private NodeConfig[] PutUpSafe(TowerConfig tower)
    {
        var requests =
            new ByFilterEntity { FilterSettings = new() { With = [typeof(ThiefTalent_1_1_SafeRequest), typeof(InTeam)] }, PredictorEntity = new InSameTeam() };
        var room = tower.CalculateAttributesForKey("Talent_15_1_1_V1", 1);
        return
        [
            OnFound(new SelectRandom { ManySelector = Targets.OwnPlaces }, new PutSafe { Room = room }),
            Set(new FragEventEffectConfig(new Save { Share = tower.Fixed.Float("saved"), Room = room }) { ListeningOnlySameTeamEvent = true }),
            Set(new ThiefTalentSafeEffectConfig(
                ForEach(requests, new SetClearEntityANodeConfig()),
                OnFound(new SelectFirstByManyEntities { ManySelector = Targets.OwnTowersOf(TowerId) },
                    If(new Saved() > 0, ManaGains.Earn(new Saved())),
                    new Empty()))
            {
                ListeningOnlySameTeamEvent = true,
            }),
        ];
    }

    /// <summary>Returns how much mana a Thief steals: never more than the rival has.</summary>
    private static int GetLoot(Entity thief) => Math.Min(thief.Get<NcThief>().MutagenReward, (int)thief.GetTeam(opposite: true).Get<Mana>().Value);

    private sealed class Loot : IIntValueProvider
    {
        public int GetValue(Entity entity) => GetLoot(entity);
    }

    /// <summary>A step that takes the stolen mana from the rival. It changes his mana directly, since the mana must not count as spent.</summary>
    private sealed class Take : ActionNodeConfig
    {
        protected override void Act(Entity entity)
        {
            var loot = GetLoot(entity);
            ref var mana = ref entity.GetTeam(opposite: true).Get<Mana>();
            mana.Value -= loot;
            mana.Stolen += loot;
        }
    }

    /// <summary>Returns the mana in the safe of the entity's side.</summary>
    private static float GetSafe(Entity entity) => entity.GetTeam().GetTowerType(TowerIds.Thief)!.Get<FloatData>().Data;

    /// <summary>Returns how much mana the safe can hold. A talent doubles <paramref name="room"/>.</summary>
    private static float GetRoom(Entity entity, float room) => entity.GetTeam().GetTowerType(TowerIds.Thief)!.Has<ThiefTalent_2_1_BigPot>() ? 2 * room : room;

    /// <summary>Stores how much mana is in the safe, and shows it on the Thief's button.</summary>
    private static void SetSafe(Entity entity, float mana)
    {
        var kind = entity.GetTeam().GetTowerType(TowerIds.Thief)!;
        kind.Get<FloatData>().Data = mana;
        kind.Get<TowerTypeCounter>().Counter = (int)mana;
    }

    /// <summary>The mana in the safe.</summary>
    private sealed class Saved : IIntValueProvider
    {
        public int GetValue(Entity entity) => (int)GetSafe(entity);
    }

    /// <summary>A step that empties the safe.</summary>
    private sealed class Empty : ActionNodeConfig
    {
        protected override void Act(Entity entity) => SetSafe(entity, 0);
    }

    /// <summary>A step for the death of a unit. A share of the unit's reward goes into the safe, as long as there is room.</summary>
    private sealed class Save : ActionNodeConfig
    {
        public required float Share { get; init; }

        public required float Room { get; init; }

        protected override void Act(Entity entity)
        {
            var unit = entity.Get<TargetEntity>().Target!;
            if (!unit.Has<ManaReward>()) return;
            var team = entity.GetKillerTeam();
            SetSafe(team, Math.Min(GetSafe(team) + unit.Get<ManaReward>().Value * Share, GetRoom(team, Room)));
        }
    }

    /// <summary>A step for a place that shows the safe there. A tower can stand on the same place.</summary>
    private sealed class PutSafe : ActionNodeConfig
    {
        public required float Room { get; init; }

        protected override void Act(Entity entity)
        {
            var safe = entity.World!.CreateEntity();
            safe.Set(new ThiefSafe { Room = GetRoom(entity, Room) });
            safe.Set(new TowerPlaceEntityLink { TowerPlaceEntity = entity });
            safe.Set(entity.Get<InTeam>());
            safe.Set<ShiftAvailableTag>();
        }
    }
}
