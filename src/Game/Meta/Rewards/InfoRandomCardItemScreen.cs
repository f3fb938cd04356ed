/*
 * Lists what a random card or equipment pieces can turn into, and fits the popup's height to that
 * list. Initialize sets the texts and gives KeepTrue a refresh, tied to the changes of the tower
 * and hero states, in which FindCandidates looks up the items and Show builds a card for each.
 * ComposeContent puts the list, its view and the button into the popup, but their places come from
 * Show, since they depend on the number of candidates.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Draws;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards;

/// <summary>
/// A popup with the cards that a random card can turn into, or the gear that can be built from pieces. A tap on one opens its info.
/// </summary>
public sealed class InfoRandomCardItemScreen(
    GameConfig config,
    CharactersStateData towerStates,
    HeroesStateData heroStates,
    DeckStateData decks,
    SmartRandomizerTowerId towers,
    SmartRandomizerHeroId heroes,
    InventoryItemScreenService itemScreens,
    ItemCards cards,
    ItemPictures pictures,
    Func<RewardCard> createCard) : FramedPopup(940, 1000)
{
    /// <summary>
    /// The list begins just below the sentence, which ends at 240 + 90 = 330. MostHeight limits
    /// only the visible part of the list; the rest is reached by scrolling.
    /// </summary>
    private const float Start = 334, MostHeight = 1040;

    private readonly Label _sentence = new("", Lettering.Plain(40)) { Wraps = true };
    private readonly Picture _picture = new("") { Floats = true };
    private readonly ScrollView _scroll = new();
    /// <summary>
    /// Four cells and their gaps take 4 * 194 + 3 * 18 = 830 of the 884 that Show gives the view,
    /// so wider cells or a fifth column wouldn't fit.
    /// </summary>
    private readonly Grid _grid =
        new() { Cell = new(194, 254), Spacing = new(18, 24), Padding = new(14, 16, 14, 40), Columns = 4, CentresRest = true, FitsContent = true };
    private readonly SceneObject _list = new("List", Rect.Top(0)), _view = new("View", new()), _ok = new("OK", new());

    public void Initialize(InventoryItem item)
    {
        (Title, _picture.Name) = (cards.NameOf(item), pictures.Of(item));
        _sentence.Text = item.InventoryType == EInventoryType.EquipmentPiece
            ? Text("PARTS_BUILD").With(GameConstants.CountPiecesForCreateEquipment)
            : Text("RANDOM_CARD_INFO");
        // The list is updated when cards change, because a card that is complete can't be drawn any more.
        KeepTrue(() => Show(FindCandidates(item)), towerStates.Changed, heroStates.Changed);
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _list.Add(_grid);
        _view.Add(_scroll);
        _view.Add(_list);
        _ok.Add(new Button(new(Text("BUTTON_OK").ToUpper(Texts)), () => Close()));
        return [new("Picture", Rect.At(390, 84, 160, 160)) { _picture }, new("Sentence", Rect.At(60, 240, 820, 90)) { _sentence }, _view, _ok];
    }

    private void Show(InventoryItem[] candidates)
    {
        // Show can run again while the popup is open, so the cards of the last run have to go
        // first.
        _list.Clear();
        foreach (var candidate in candidates)
        {
            var card = createCard();
            // The type is compared too, because ids of different item types may be the same
            // number.
            card.IsChosen = candidate.InventoryType == EInventoryType.UnblockHeroCard && candidate.SubType == decks.CurrentHeroId;
            _list.Add(new SceneObject(cards.NameOf(candidate), new()) { card });
            card.Init(candidate);
            card.OnClicked += _ => itemScreens.Explain(candidate);
        }
        var height = Math.Min(_grid.HeightOf(candidates.Length), MostHeight);
        _view.Rect!.Put(new(28, Start), new(884, height));
        _ok.Rect!.Put(new(265, Start + height + 20), new(410, 124));
        // The 184 are the gap of 20, the button's 124 and 40 below it. With the longest view, the
        // popup is 334 + 1040 + 184 = 1558 high.
        Height = Start + height + 184;
    }

    /// <summary>Returns the items that can be drawn now. If the player has unlocked none of the rarity, returns all cards of the rarity.</summary>
    private InventoryItem[] FindCandidates(InventoryItem any)
    {
        // Only the two card types use this value. For equipment, SubType is a piece type, which
        // the last case compares itself.
        var rarity = (ERarityType)any.SubType;
        return any.InventoryType switch
        {
            EInventoryType.CharacterCardRarity => List(
                EInventoryType.UnblockCharacterCard,
                towers.GetCandidates(rarity),
                config.TowersConfig.Towers.Where(tower => tower.RarityType == rarity && config.TowersConfig.CanRandomTowerInRewards(tower.Id))),
            EInventoryType.HeroCardRarity =>
                List(EInventoryType.UnblockHeroCard, heroes.GetCandidates(rarity), config.HeroesConfig.Heroes.Where(hero => hero.RarityType == rarity)),
            _ =>
                [.. config.EquipmentsConfig.Items
                    .Where(equipment => any.SubType == (int)EPieceEquipmentType.Random || any.SubType == (int)equipment.PieceType)
                    .Select(equipment => new InventoryItem(EInventoryType.Equipment, 1, equipment.Id))],
        };
    }

    /// <summary>
    /// The query in all is lazy, so the config is filtered only if open is empty.
    /// </summary>
    private static InventoryItem[] List(EInventoryType type, IReadOnlyList<ICardState> open, IEnumerable<ICardConfig> all) =>
        [.. (open.Count > 0 ? open.Select(static state => state.Id) : all.Select(static card => card.Id)).Select(id => new InventoryItem(type, 1, id))];
}
