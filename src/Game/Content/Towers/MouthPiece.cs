/*
 * Builds a tower with one shooting ability and wraps its trees in an aura, which hands a buff to
 * other towers.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>Loudmouth: a tower that lets its four neighbours attack faster. It shoots at enemies as well.</summary>
public sealed class MouthPiece : TowerContent
{
    public override int TowerId => TowerIds.MouthPiece;

    /// <summary>
    /// The buff goes to the first ability of the tower that receives it, so a tower gains from it
    /// only through the ability it lists first.
    /// </summary>
    public override TowerTrees Build(TowerConfig tower) =>
        new TowerTrees { Abilities = [Attacks.Shooting(Targets.First, Shot.Of(tower)).With(new NcMouthpiece())] }
            .WithAura<NcMouthPieceBuff>(TowerId, new MouthPieceTransferBuff
            {
                BuffProvider = Auras.FromAbility(new MouthPieceBuffFactoryProvider()),
                ToEntityProvider = new FirstAbilityListEntityProvider(),
            });
}
