using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Rewards;

/// <summary>Shows which cards or pieces of equipment a reward can become. A tap on a card opens it.</summary>
public sealed class InfoRandomCardItemScreen(
    GameConfig config, InventoryItemScreenService itemScreens, ItemCards cards, Func<RewardCard> createCard) : FramedPopup(940, 1000)
{
    private const float Start = 164, MostHeight = 1110;

    private readonly ScrollView _scroll = new();
    private readonly Grid _grid =
        new() { Cell = new(194, 254), Spacing = new(18, 24), Padding = new(14, 16, 14, 40), Columns = 4, CentresRest = true, FitsContent = true };
    private readonly SceneObject _list = new("List", Rect.Top(0)), _view = new("View", new());

    public void Initialize(InventoryItem item)
    {
        var any = cards.AnyOf(item);
        var candidates = FindCandidates(any);
        Title = cards.CardOf(any) is null ? cards.NameOf(any) : Texts.GetLocalization("EVENT_REWARD_KEY");
        foreach (var candidate in candidates)
        {
            var card = createCard();
            _list.Add(new SceneObject(cards.NameOf(candidate), new()) { card });
            card.Init(candidate);
            card.OnClicked += _ => Stage.Errors.Forget(nameof(InfoRandomCardItemScreen), itemScreens.TryOpenOwnScreen(candidate));
        }
        var height = Math.Min(_grid.HeightOf(candidates.Length), MostHeight);
        _view.Rect!.Put(new(28, Start), new(884, height));
        Height = Start + height + 30;
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _list.Add(_grid);
        _view.Add(_scroll);
        _view.Add(_list);
        return [Parts.Sentence(Rect.At(60, 70, 820, 90), Text("RANDOM_CARD_INFO"), Lettering.Plain(40)), _view];
    }

    private InventoryItem[] FindCandidates(InventoryItem any) => any.InventoryType switch
    {
        EInventoryType.CharacterCardRarity => FindTowers(tower => !tower.EventReward && tower.RarityType == (ERarityType)any.SubType),
        EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard => FindTowers(static tower => tower.EventReward),
        EInventoryType.HeroCardRarity =>
            [.. config.HeroesConfig.Heroes
                .Where(hero => hero.RarityType == (ERarityType)any.SubType)
                .Select(hero => new InventoryItem(EInventoryType.UnblockHeroCard, 1, hero.Id))],
        _ =>
            [.. config.EquipmentsConfig.Items
                .Where(equipment => any.SubType == (int)EPieceEquipmentType.Random || any.SubType == (int)equipment.PieceType)
                .Select(equipment => new InventoryItem(EInventoryType.Equipment, 1, equipment.Id))],
    };

    private InventoryItem[] FindTowers(Func<TowerConfig, bool> isWanted) =>
        [.. config.TowersConfig.Towers
            .Where(tower => !tower.InDevelop && isWanted(tower))
            .Select(static tower => new InventoryItem(EInventoryType.UnblockCharacterCard, 1, tower.Id))];
}
