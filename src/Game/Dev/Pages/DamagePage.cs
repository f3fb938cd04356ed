using Corvane.Battle.End;
using Corvane.Config.Cards;
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

/// <summary>The developer page that shows what the towers and the hero of a side have done since the last reset.</summary>
[DevPage(EDevGroup.BATTLE, "Damage meter", InBattle = true)]
public sealed class DamagePage(DpsMeter meter, TowersConfig towers, LocalizationManager texts) : DevPage
{
    private const int Rows = 8;

    private EDevTeam _team;

    public override IEnumerable<SceneObject> Compose()
    {
        // The panel creates the page anew each time it opens. What was measured meanwhile stays.
        if (!meter.Enable) meter.Reset();
        yield return Lines.Buttons(("Reset", meter.Reset));
        yield return Lines.Choice(2, () => _team, team => _team = team, [("Player", EDevTeam.Player), ("Bot", EDevTeam.Bot)]);
        for (var i = 0; i < Rows; i++)
        {
            var row = i;
            yield return Lines.Note(() => Describe(row));
        }
    }

    private string Describe(int row) => meter.GetTowers((int)_team)
        .Select(tower => $"{NameOf(tower.TowerId)}: {tower.DamagePerSecond:N0} a second, {tower.Hits} hits, {tower.Crits} crits, "
            + $"{tower.Misses} misses, {tower.OverDamage:N0} too much")
        .ElementAtOrDefault(row) ?? "";

    private string NameOf(int tower) => tower == 0 ? "Hero" : texts.GetLocalization(towers.GetConfigByTowerId(tower).NameKey);
}
