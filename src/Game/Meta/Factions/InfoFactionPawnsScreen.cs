/*
 * Lists a faction's towers as cards, with a count of those found. ComposeContent builds the frame,
 * the scrolling grid and the click handler, and Initialize then fills in the texts and cards for
 * one faction. Because Initialize writes to the panel that ComposeContent creates, composing has
 * to come first. A tap on a card opens the explanation of that tower's card item.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Factions;

/// <summary>A popup with all towers of a faction. The player's own come first.</summary>
public sealed class InfoFactionPawnsScreen(
    GameConfig config, FactionsConfig factions, CharactersStateData characters, DescriptorCardSource sources,
    InventoryItemScreenService itemScreens) : FramedPopup(960, 1240)
{
    private readonly Picture _icon = new("");
    private readonly Label _found = new("", Lettering.Plain(44)) { Align = TextAlign.Left },
        _description = new("", Lettering.Plain(34)) { Align = TextAlign.Left, Wraps = true };
    /// <summary>
    /// Null until ComposeContent has run.
    /// </summary>
    private ItemsPanel _towers = null!;

    public void Initialize(EFactionType type)
    {
        var faction = factions.GetFactionData(type);
        // Each tower is paired with its saved state once, and the array then serves the count, the
        // order and the cards.
        var cards = config.TowersConfig.Towers
            .Where(tower => tower.FactionType == faction.Type)
            .Select(tower => (Tower: tower, State: characters.FindById(tower.Id)))
            .ToArray();
        (Title, Mood, _icon.Name) = (Texts.GetLocalization(faction.NameKey), Palette.Purple, faction.Icon!);
        _description.Text = Texts.GetLocalization(faction.DescriptionKey);
        // With 3 of 12 towers found, the text ends in "3/12".
        _found.Text = $"{Texts.GetLocalization("FINDED_KEY")} {cards.Count(static card => card.State.Found)}/{cards.Length}";
        // Found towers come first, and both groups run from the lowest rarity up. Only towers not
        // yet found get a text about their source, while found ones get an empty one.
        _towers.Model =
        [
            .. cards.OrderByDescending(static card => card.State.Found).ThenBy(static card => card.Tower.RarityType).Select(card =>
                new CharacterModel(card.Tower, card.State, new(false, card.State.Found ? "" : sources.GetSource(card.Tower, card.State)))),
        ];
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _towers = new(() => new UiBaseCharacterCard(config, Texts));
        // The cast holds because Initialize puts nothing but CharacterModel objects into the
        // panel.
        _towers.OnItemClicked += (_, model) => itemScreens.Explain(new(EInventoryType.CharacterCard, 1, ((CharacterModel)model).Config.Id));
        // The content starts with no height, and the column fits it to the grid so that it can
        // scroll. Four cells of 196 with three gaps of 18 take 838 of the 840 available, so wider
        // cells or gaps need a wider grid.
        return
        [
            new("Icon", Rect.At(50, 96, 130, 130)) { _icon },
            new("Found", Rect.At(210, 88, 660, 58)) { _found },
            new("Description", Rect.At(210, 146, 690, 92)) { _description },
            Parts.Well(Rect.At(36, 254, 888, 936)),
            new("Scroll", Rect.At(44, 264, 872, 916))
            {
                new ScrollView(),
                new SceneObject("Content", Rect.Top(0))
                {
                    new Column { FitsContent = true, Padding = new(10, 20, 10, 20) },
                    new SceneObject("Towers", Rect.At(0, 0, 840, 0)) { _towers, new Grid { Columns = 4, Cell = new(196, 257), Spacing = new(18, 30) } },
                },
            },
        ];
    }
}
