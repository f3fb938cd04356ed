using Corvane.Battle.Abilities;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>
/// Statue: a tower whose hits curse the enemy: it takes more physical damage from all towers. Each further hit makes the curse stronger, up to a
/// limit.
/// </summary>
public sealed class Metalman : TowerContent
{
    public override int TowerId => TowerIds.Metalman;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Shooting(Targets.First, new("nugget"), new ApplyBuffANodeConfig
            {
                TransferBuff = new MetalmanTransferBuff
                {
                    ToEntityProvider = Entities.Target,
                    BuffProvider = new MetalmanCurseBuffFactoryProvider(),
                    MaxStackValue = tower.Fixed.Int("maxStack"),
                },
            }),
        ],
    };
}
