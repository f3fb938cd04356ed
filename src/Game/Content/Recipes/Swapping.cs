using Corvane.Battle.Abilities;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Effects;
using Corvane.Battle.Sounds;
using Corvane.Battle.Towers;
using Corvane.Battle.Units;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Content.Language;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Content.Recipes;

/// <summary>
/// What happens when a tower that swaps places is dropped. On another kind of its tier: the two trade places and lose ice, infections, marks and
/// harmful buffs, the dropped one has to rest, and the next steps run on the other one. On its own kind it merges.
/// </summary>
public class Swapping : Merging
{
    private Node _medicine = null!;

    /// <summary>How many seconds the dropped tower rests after a swap, asked of that tower. If null, it doesn't rest.</summary>
    public IFloatValueProvider? Rest { get; init; }

    protected override void OnBuild(IBuildContext context) =>
        _medicine = new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new InfectedDownGradeData { Count = 1 }] }
            .Then(new TryClearVfxEntityByConfigIdANodeConfig { VfxId = VfxIds.InfectedTower }).Build(context);

    public override bool CanDrop(Entity tower, Entity target) =>
        IsSameKind(tower, target) ? base.CanDrop(tower, target) : AreEqual(tower, target) && CanSwap(target);

    /// <summary>Whether the tower can trade places with <paramref name="target"/>, which is of another kind.</summary>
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

    private void Cure(Entity tower)
    {
        if (tower.Has<FrozenTowerState>()) tower.Thaw();
        // An infection by a partner, in co-op, raises the tower instead.
        if (tower.GetDelayEffectData<InfectedDownGradeData>() is { Count: > 0 }) _medicine.Perform(tower);
        tower.RemoveMarks();
        tower.RemoveBuffs(static buff => buff.IsNegative);
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities) ability.RemoveBuffs(static buff => buff.IsNegative);
        tower.World!.CreateVfx(VfxIds.GeneralDispel, tower, canFollowParent: true);
    }
}
