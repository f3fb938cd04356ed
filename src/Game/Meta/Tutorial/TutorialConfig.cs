using Corvane.Config;
using Corvane.Config.Waves;
using Corvane.Data;

namespace Corvane.Meta.Tutorial;

/// <summary>The opponent and the waves of the first battle, which teaches the game.</summary>
/// <param name="Waves">The waves. Each has an entry for the player's side and one for the rival's.</param>
/// <param name="RivalTowers">The ids of the towers that the rival builds while the player watches.</param>
/// <param name="RivalDamage">The factor on the damage of the rival's towers.</param>
[Table("tutorial")]
public sealed record TutorialConfig(
    SideWave[][] Waves,
    [IdOf(EInventoryType.CharacterCard)] int[] RivalTowers,
    [IdOf(EInventoryType.CharacterCard)] int[] RivalDeck,
    [IdOf(EInventoryType.HeroCard)] int RivalHero,
    float RivalDamage);
