using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards;

/// <summary>A popup that shows several received rewards side by side. If there are many, they are arranged in rows by rarity.</summary>
public sealed class GotMultiRewardScreen(ItemCards cards, CardUpgrades upgrades, RewardRows rows) : ReceivedRewardScreen
{
    private const int MostLarge = 12;
    private const float Middle = 900, CardSeconds = 0.07f, NameHeight = 66;

    private readonly SceneObject _place = new("Rewards", new());

    public void Initialize(IReadOnlyList<InventoryItem> items, RewardOffer? offer = null, string? title = null)
    {
        var rewards = cards.Sort(InventoryItemsService.Collapse(items));
        // As long as the entrance plays, a tap doesn't close the list: it may have been meant for the SKIP button of the chest before.
        var entrance = new Sequence().Wait(SecondsToNotice);
        if (rewards.Count > MostLarge || rewards.Count(item => cards.CardOf(item) is not null) > 1)
        {
            OpenSound = ESound.UX_ChestList;
            _place.Add(rows.Compose(rewards, Rect.At(0, 0, 1000, offer is null ? 1420 : 1230), entrance));
            _place.Rect!.Put(new(40, 290), new(1000, 1420));
            Initialize(offer, title, entrance);
            return;
        }
        var (columns, scale) = rewards.Count switch
        {
            <= 2 => (2, 1.5f),
            3 => (3, 1.2f),
            _ => (4, 0.9f),
        };
        var grid =
            new Grid { Cell = new(CardLook.Width * scale, CardLook.Height * scale), Spacing = new(26, 34 + NameHeight), Columns = columns, CentresRest = true };
        _place.Add(grid);
        var height = grid.HeightOf(rewards.Count);
        _place.Rect!.Put(new(40, Middle - height / 2), new(1000, height));

        foreach (var (i, item) in rewards.Index())
        {
            var start = 0.1f + i * CardSeconds;
            var card = cards.CardOf(item);
            var (look, name) = (cards.LookOf(item) with { Sign = card is null ? null : cards.SignOf(item, upgrades.GetState(card)) }, cards.NameOf(item));
            if (item.InventoryType == EInventoryType.Equipment) look = look with { Level = Texts.Level(item.Count) };
            var cell = new SceneObject(item.ToString(), new()) { new Card(look) };
            // If the card shows neither an amount nor a level, its name is written on the card itself.
            if (look.Level != name)
                cell.Add(Parts.Sentence(Rect.At(0, grid.Cell.Y + 14, grid.Cell.X, NameHeight), name, Lettering.Loud(38) with { LineHeight = 1 }));
            _place.Add(cell);
            (cell.Alpha, cell.Transform.Scale) = (0, 0.4f);
            entrance.At(start, cell.FadeTo(1, 0.08f)).At(start, cell.ScaleTo(1, 0.3f, Ease.Back));
        }
        Initialize(offer, title, entrance);
    }

    protected override IEnumerable<SceneObject> ComposeRewards() => [_place];
}
