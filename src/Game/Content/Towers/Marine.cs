/*
 * Builds one ability that fires bullets or, with the talent, a grenade on every nth attack. A
 * repeating timer on that ability works out the time bonus, and both kinds of hit run the same
 * growth steps to use it. The next-wave event clears the bonus, as does a hit that finds the place
 * changed.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Trooper: a tower that does more damage every few seconds, up to a limit. It loses the bonus when the next wave begins, and when it comes to
/// another place.
/// </summary>
public sealed class Marine : TowerContent
{
    private const float ThrowSpeed = 4;

    public override int TowerId => TowerIds.Marine;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["12_1_1"] = Mark<Marine_1_1_GrenadeLauncher>() };

    public override TowerTrees Build(TowerConfig tower)
    {
        // The reset has to come before the bonus is prepared, or the first hit after a move would
        // still carry the old bonus.
        NodeConfig[] growth = [Growing.ResetIfChanged(Attacker.Then(Place)), new PrepareMoreDamageByTimeANodeConfig { ApplyElemental = false }];
        // The cast drops any fraction, so 4.9 would mean every 4th attack.
        var isGrenade = HasTalent<Marine_1_1_GrenadeLauncher>() & IsEveryNthAttack((int)tower.CalculateAttributesForKey("Talent_12_1_1_V1", 1));
        var attack = Attacks.Attack(Targets.First,
            If(isGrenade, new Shot("bomb", ThrowSpeed).Lob(
                Looks.ShowHere(VfxIds.BigExplosion),
                Hits.HitWithin(Value(tower.Fixed.Float("grenadeRadius")), DamageTree.Standard(tower.Fixed.Float("grenadePower"), growth))))
            .Else(new Shot("bullet").Shoot(Hits.HitTarget(growth))));
        // Setting InstallPacks replaces the whole list, so the attack's own packs are spread in
        // ahead of the reset. Timer ticks without a target, or while frozen, skip the calculation.
        return new()
        {
            Abilities =
            [
                attack.With(new MoreDamageByTime(), new EntityCollection(), new AutoAttackCounter()) with
                {
                    InstallPacks = [.. attack.InstallPacks, new NextWaveEventEffectConfig(new ResetMoreDamageByTimeANodeConfig())],
                    InitializeNodeConfig = Every(new MoreDamageByTimeIntervalProvider(), new DefaultDelayEffectData(),
                        If(Targets.Exist & !Has<FrozenTowerState>(), new CalculateMoreDamageByTimeANodeConfig())),
                },
            ],
        };
    }
}
