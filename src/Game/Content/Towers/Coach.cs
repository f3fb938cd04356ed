using Corvane.Battle.Abilities;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using static Corvane.Content.Language.Talents;

namespace Corvane.Content.Towers;

/// <summary>
/// Coach: a tower that merges with any tower of its tier. The new tower keeps the kind of the other one and attacks faster for a while.
/// </summary>
public sealed class Coach : TowerContent
{
    public override int TowerId => TowerIds.Coach;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["39_1_1"] = Mark<CoachTalent_1_1_ProteinBar>(),
        ["39_1_2"] = Mark<CoachTalent_1_2_EnergyBar>(),
    };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities = [Attacks.Shooting(Targets.First, Shot.Of(tower)).With(new NcCoach())],
        Drop = new Merging { IsJoker = true, KeepsKind = true }.Then(new Train
        {
            LongerPerBar = tower.CalculateAttributesForKey("Talent_39_1_1_V1", 1),
            StrongerPerBar = tower.CalculateAttributesForKey("Talent_39_1_2_V1", 1),
        }),
    };

    /// <summary>
    /// A step for the request to place the new tower, which will get the buffs of the request. Bonuses
    /// from earlier merges with a Coach are passed on.
    /// </summary>
    private sealed class Train : ActionNodeConfig
    {
        private const int MostBars = 5;

        /// <summary>How much each earlier Protein Bar prolongs the time of faster attacks, as a share.</summary>
        public required float LongerPerBar { get; init; }

        /// <summary>How much each Energy Bar raises the tower's damage, as a share.</summary>
        public required float StrongerPerBar { get; init; }

        protected override void Act(Entity entity)
        {
            var merged = entity.Get<MergeTowers>();
            var (coach, trained) = (Ability(merged.TowerDrag).Get<NcCoach>(), Ability(merged.TowerTarget));
            // Null if the Coach isn't in the deck: developers can place any tower.
            var talents = entity.GetTeam().GetTowerType(TowerIds.Coach);

            var protein = Count<CoachTalent_1_1_ProteinBarFlag>(trained);
            entity.AddBuff(new NcCoachSpeedBuff { Value = coach.AddSpeedValue, Timer = coach.Duration * (1 + LongerPerBar * protein) });
            if (talents?.Has<CoachTalent_1_1_ProteinBar>() == true) Add<CoachTalent_1_1_ProteinBarFlag>(entity, protein + 1);

            if (talents?.Has<CoachTalent_1_2_EnergyBar>() != true) return;
            var energy = Math.Min(Count<CoachTalent_1_2_EnergyBarFlag>(trained) + 1, MostBars);
            Add<CoachTalent_1_2_EnergyBarFlag>(entity, energy);
            entity.AddBuff(new CoachTalent_1_2_EnergyBarBuff { Value = StrongerPerBar * energy });
        }

        private static Entity Ability(Entity tower) => tower.Get<AbilityList>().AbilitiesEntities[0];

        private static int Count<T>(Entity ability) where T : struct, IBuff
        {
            var count = 0;
            foreach (var buff in ability.GetBuffs())
                if (buff is T) count++;
            return count;
        }

        private static void Add<T>(Entity request, int count) where T : struct, IBuff
        {
            for (var i = 0; i < Math.Min(count, MostBars); i++) request.AddBuff(default(T));
        }
    }
}
