/*
 * Writes two choices into DevSettings: whether both sides are immortal, and the id of the next
 * boss, where null stands for any.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;

namespace Corvane.Dev.Pages;

/// <summary>The developer page that chooses the next boss, and makes battles endless.</summary>
[DevPage(EDevGroup.BATTLE, "Bosses and hearts")]
public sealed class WavesPage(DevSettings settings, ResourcesConfig resources) : DevPage
{
    /// <summary>
    /// The toggle is lit only if both sides are immortal. With just one of them immortal it shows
    /// off, and a click sets both. Bosses with "tutorial" in their id are left out.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Toggle("Endless battle", () => settings.ImmortalUser && settings.ImmortalOpponent, on => settings.ImmortalUser = settings.ImmortalOpponent = on),
        Lines.Heading("Next boss"),
        Lines.Choice(3, () => settings.BossId, boss => settings.BossId = boss,
            resources.UnitsConfigs.UnitConfigs.Where(static unit => unit.UnitType == EUnitType.BOSS
                && !unit.NameID.Contains("tutorial", StringComparison.Ordinal))
                .Select(static unit => (unit.NameID, (string?)unit.NameID)).Prepend(("Any", null))),
    ];
}
