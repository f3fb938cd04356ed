/*
 * Turns DNA components on a team's entity into buffs on abilities. One system answers the
 * installation of a tower and walks through all its abilities; the other answers a kill and
 * touches only the ability that the kill event links to. Neither keeps state: both look at the
 * team when the event is handled.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

/// <summary>Gives each new tower the buffs that its side has researched as DNA.</summary>
public sealed class NsDnaAddBuffsSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.On<InstalledTowerEvent>().With<TargetEntity>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TargetEntity>().Target is not { } tower || !tower.IsValid()) return;
        var team = entity.GetTeam();
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
        {
            // Each component is checked on its own, so the buffs combine: a team with two of them
            // gives a tower with two abilities four buffs.
            if (team.Has<DnaAddDamage>()) ability.AddBuff(new DnaMoreDamageBuff { Value = team.Get<DnaAddDamage>().Value });
            if (team.Has<DnaAddAttackSpeed>()) ability.AddBuff(new DnaAddAttackSpeedBuff { Value = team.Get<DnaAddAttackSpeed>().Value });
            if (team.Has<DnaAddCritDamage>()) ability.AddBuff(new DnaAddCritChanceBuff { Value = team.Get<DnaAddCritDamage>().Value });
            if (team.Has<DnaLessArmor>()) ability.AddBuff(new DnaLessArmorBuff { Value = team.Get<DnaLessArmor>().Value });
        }
    }
}

/// <summary>Gives an ability that has killed an enemy more damage for its next hit. Several kills before that hit add up.</summary>
public sealed class NsDnaMoreDamageAfterKillSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<FragEvent>().With<AbilityLink>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The pattern "is var" matches anything and only names the team; the check for the
        // component decides.
        if (entity.GetKillerTeam() is var team && team.Has<DnaMoreDamageAfterKill>())
            entity.Get<AbilityLink>().AbilityEntity.AddBuff(new DnaMoreDamageAfterKillBuff { Value = team.Get<DnaMoreDamageAfterKill>().Value });
    }
}
