using Corvane.Config;
using Corvane.Config.Waves;
using Corvane.Data;

namespace Corvane.Meta.Tutorial;

/// <summary>Whom and what a newcomer meets in his first battle.</summary>
/// <param name="Waves">Each with the player's side and the rival's.</param>
/// <param name="RivalTowers">What the rival builds while the player watches.</param>
/// <param name="RivalDamage">A share of what his towers usually do.</param>
[Table("tutorial")]
public sealed record TutorialConfig(
    SideWave[][] Waves,
    [IdOf(EInventoryType.CharacterCard)] int[] RivalTowers,
    [IdOf(EInventoryType.CharacterCard)] int[] RivalDeck,
    [IdOf(EInventoryType.HeroCard)] int RivalHero,
    float RivalDamage);
