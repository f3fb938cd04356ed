using Corvane.Battle.Abilities;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Sounds;
using Corvane.Battle.Towers;
using Corvane.Battle.Units;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Content.Recipes;

/// <summary>
/// Dropped on another kind of its tier, the tower trades places with it. Both are cured, and the dropped one has to rest.
/// The steps behind it go on with the other tower. Two of its own kind merge.
/// </summary>
public class Swapping : Merging
{
    /// <summary>Seconds, seen from the tower. Without them it needs no rest.</summary>
    public IFloatValueProvider? Rest { get; init; }

    public override bool CanDrop(Entity tower, Entity target) =>
        IsSameKind(tower, target) ? base.CanDrop(tower, target) : AreEqual(tower, target) && CanSwap(target);

    /// <summary>With which other kinds it trades places.</summary>
    protected virtual bool CanSwap(Entity target) => true;

    protected override Entity? Drop(Entity tower, Entity target)
    {
        if (IsSameKind(tower, target)) return base.Drop(tower, target);
        foreach (var cured in new[] { tower, target }) Cure(cured);
        tower.SwapPlaces(target);
        if (Rest is not null) tower.GoToRest(Rest.GetValue(tower));
        tower.PlayOwnSound(ESound.Battle_BossScientistSkill_Dispel);
        return target;
    }

    private static void Cure(Entity tower)
    {
        if (tower.Has<FrozenTowerState>()) tower.Thaw();
        tower.RemoveMarks();
        tower.RemoveBuffs(IsHarm);
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities) ability.RemoveBuffs(IsHarm);
        tower.World!.CreateVfx(VfxIds.GeneralDispel, tower, canFollowParent: true);
    }

    /// <summary>The Lady's gift counts as negative as long as it does not double the damage, but nobody wants to be cured of it.</summary>
    private static bool IsHarm(IBuff buff) => buff is { IsNegative: true } and not NcLadyDamageBuff { Value: > 0 };
}
