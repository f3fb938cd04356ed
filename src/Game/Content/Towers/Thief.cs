using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Actions;
using Corvane.Battle.Constructor.Effects;
using Corvane.Battle.Constructor.Predictors;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Towers;

/// <summary>Shoots, and every few seconds takes some of the rival's mana.</summary>
public sealed class Thief : TowerContent
{
    public override int TowerId => TowerIds.Thief;

    public override TowerTrees Build(TowerConfig tower)
    {
        var attack = Attacks.Shooting(Targets.First, new("bullet")).With(new NcThief());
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
                            ManaGains.Earn(new Loot()),
                            new Take(),
                            Looks.ShowAtMuzzle(VfxIds.SpreadOutMutagen))),
                    ],
                },
            ],
        };
    }

    /// <summary>Nobody can lose more than he has.</summary>
    private static int GetLoot(Entity thief) => Math.Min(thief.Get<NcThief>().MutagenReward, (int)thief.GetTeam(opposite: true).Get<Mana>().Value);

    private sealed class Loot : IIntValueProvider
    {
        public int GetValue(Entity entity) => GetLoot(entity);
    }

    private sealed class Take : ActionNodeConfig
    {
        protected override void Act(Entity entity) => entity.GetTeam(opposite: true).TrySpendMana(GetLoot(entity));
    }
}
