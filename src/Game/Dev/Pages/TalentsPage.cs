/*
 * Edits two sets of talent ids in DevSettings, one for the player and one for the bot, with a
 * toggle for each talent of each tower that has some. The toggles ask Chosen on every refresh and
 * click, so switching the side at the top needs no new lines.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Pages;

/// <summary>The developer page that chooses which talents count in the next battles, whatever the cards have.</summary>
[DevPage(EDevGroup.BATTLE, "Talents of the next battles")]
public sealed class TalentsPage(DevSettings settings, TowersConfig towers, TalentsConfig talents, LocalizationManager texts) : DevPage
{
    private bool _isBot = true;

    /// <summary>
    /// An empty set stands for the talents of the cards, so the button that restores them only
    /// clears the set of the side shown.
    /// </summary>
    private HashSet<string> Chosen => _isBot ? settings.OpponentTalents : settings.UserTalents;

    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Choice(2, () => _isBot, isBot => _isBot = isBot, [("Player", false), ("Bot", true)]),
        Lines.Buttons(("As the cards have them", () => Chosen.Clear())),
        .. towers.Towers.Where(tower => talents.GetConfigs(tower.Id).Count > 0).SelectMany(ListTalents),
    ];

    private IEnumerable<SceneObject> ListTalents(TowerConfig tower) =>
    [
        Lines.Heading(texts.GetLocalization(tower.NameKey)),
        .. talents.GetConfigs(tower.Id).Select(talent => Lines.Toggle(
            texts.GetLocalization(talent.NameKey),
            () => Chosen.Contains(talent.TalentId),
            on => _ = on ? Chosen.Add(talent.TalentId) : Chosen.Remove(talent.TalentId))),
    ];
}
