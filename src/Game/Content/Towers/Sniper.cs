using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>Deadeye: a tower whose hits kill an enemy if they would leave it with little health. For bosses, the limit is lower.</summary>
public sealed class Sniper : TowerContent
{
    public override int TowerId => TowerIds.Sniper;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities = [Attacks.Shooting(Targets.First, new("bullet") { Flash = VfxIds.BigGunMuzzle, Spark = VfxIds.BigBulletDamage }).With(new NcSniper())],
    };
}
