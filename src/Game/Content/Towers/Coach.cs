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

/// <summary>Lifts any tower of his tier by one, and makes it sprint for a while. Bars from his talents stay with the tower he trains.</summary>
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

    /// <summary>For the request for the new tower, which will have the buffs that the request has.</summary>
    private sealed class Train : ActionNodeConfig
    {
        private const int MostBars = 5;

        public required float LongerPerBar { get; init; }

        public required float StrongerPerBar { get; init; }

        protected override void Act(Entity entity)
        {
            var merged = entity.Get<MergeTowers>();
            var (coach, trained) = (Ability(merged.TowerDrag).Get<NcCoach>(), Ability(merged.TowerTarget));
            // A developer may put him up beside any deck.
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
