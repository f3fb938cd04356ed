using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Entities;

namespace Corvane.Content.Towers;

/// <summary>
/// Blowtorch: a tower with a beam on the first enemy. The longer the beam stays on the same enemy, the more damage it does, up to a limit.
/// </summary>
public sealed class Welder : TowerContent
{
    public override int TowerId => TowerIds.Welder;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Beaming(Targets.First,
                Growing.ResetIfChanged(Target),
                new PrepareMoreDamageByTimeANodeConfig { ApplyPhysical = false },
                new CalculateMoreDamageByTimeANodeConfig { EntityProvider = Attacker })
                .With(new MoreDamageByTime(), new EntityCollection(), new HitVoice { Sound = ESound.Battle_HitBlast }),
        ],
    };
}
