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
/// Shoots, and every few seconds takes some of the rival's mana; partners lose none. His talents bring a safe for all Thieves of the side,
/// and a secret place.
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
                            If(HasTalent<ThiefTalent_2_2_FreeHands>(),
                                If(!IsCoop & new ThiefMutagenRewardProvider() > new Loot(), freeHands)
                                    .Else(new RemoveBuffANodeConfig<ThiefTalent_2_2_FreeHandsBuff>())),
                            If(IsCoop, ManaGains.Earn(new ThiefMutagenRewardProvider())).Else(ManaGains.Earn(new Loot()), new Take()),
                            Looks.ShowAtMuzzle(VfxIds.SpreadOutMutagen))),
                    ],
                },
            ],
            KindComponents = [new ComponentConfig(new FloatData())],
            InitializeSkillNodeConfig = new ManyNodeConfig().Then(
                If(Has<ThiefTalent_1_1_Safe>(), PutUpSafe(tower)),
                If(Has<ThiefTalent_3_1_SecretTechnology>(), IfFound(new SelectRandom { ManySelector = Targets.OwnPlaces },
                    new SetThiefTalent_3_1_SecretTechnologyPlaceANodeConfig { ValueProvider = tower.Talent("15_3_1") }))),
        };
    }

    /// <summary>What is in the safe is the kind's number. Some Thief must be there to open it.</summary>
    private NodeConfig[] PutUpSafe(TowerConfig tower)
    {
        var requests =
            new ByFilterEntity { FilterSettings = new() { With = [typeof(ThiefTalent_1_1_SafeRequest), typeof(InTeam)] }, PredictorEntity = new InSameTeam() };
        var room = tower.CalculateAttributesForKey("Talent_15_1_1_V1", 1);
        return
        [
            IfFound(new SelectRandom { ManySelector = Targets.OwnPlaces }, new Stand { Room = room }),
            Set(new FragEventEffectConfig(new Save { Share = tower.Fixed.Float("saved"), Room = room }) { ListeningOnlySameTeamEvent = true }),
            Set(new ThiefTalentSafeEffectConfig(
                ForEach(requests, new SetClearEntityANodeConfig()),
                IfFound(new SelectFirstByManyEntities { ManySelector = Targets.OwnTowersOf(TowerId) },
                    If(new Saved() > 0, ManaGains.Earn(new Saved())),
                    new Empty()))
            {
                ListeningOnlySameTeamEvent = true,
            }),
        ];
    }

    /// <summary>Nobody can lose more than he has.</summary>
    private static int GetLoot(Entity thief) => Math.Min(thief.Get<NcThief>().MutagenReward, (int)thief.GetTeam(opposite: true).Get<Mana>().Value);

    private sealed class Loot : IIntValueProvider
    {
        public int GetValue(Entity entity) => GetLoot(entity);
    }

    /// <summary>What is stolen has not been spent: it must not count as that.</summary>
    private sealed class Take : ActionNodeConfig
    {
        protected override void Act(Entity entity)
        {
            var loot = GetLoot(entity);
            entity.GetTeam(opposite: true).Get<Mana>().Value -= loot;
        }
    }

    private static float GetSafe(Entity entity) => entity.GetTeam().GetTowerType(TowerIds.Thief)!.Get<FloatData>().Data;

    private static float GetRoom(Entity entity, float room) => entity.GetTeam().GetTowerType(TowerIds.Thief)!.Has<ThiefTalent_2_1_BigPot>() ? 2 * room : room;

    /// <summary>The Thief's button shows it.</summary>
    private static void SetSafe(Entity entity, float mana)
    {
        var kind = entity.GetTeam().GetTowerType(TowerIds.Thief)!;
        kind.Get<FloatData>().Data = mana;
        kind.Get<TowerTypeCounter>().Counter = (int)mana;
    }

    private sealed class Saved : IIntValueProvider
    {
        public int GetValue(Entity entity) => (int)GetSafe(entity);
    }

    private sealed class Empty : ActionNodeConfig
    {
        protected override void Act(Entity entity) => SetSafe(entity, 0);
    }

    /// <summary>For a death: a share of what it pays goes into the safe, as long as there is room.</summary>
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

    /// <summary>The safe is seen on a place, where it takes no room.</summary>
    private sealed class Stand : ActionNodeConfig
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
