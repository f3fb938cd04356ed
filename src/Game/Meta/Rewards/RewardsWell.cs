using System.Numerics;
using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Rewards;

/// <summary>Rewards in a sunk field; a tap explains them. Up to three are large, up to twelve stand in two rows, more are scrolled.</summary>
public sealed class RewardsWell(Func<RewardCard> createCard, InventoryItemScreenService itemScreens) : Behaviour
{
    public const float Height = 370;

    private const int MostLarge = 3, MostInRow = 5, Columns = 6;
    private const float RowScale = 0.62f, SmallScale = 0.48f, Gap = 18, Inside = Height - 8;

    private readonly SceneObject _cards = new("Cards", Rect.Top(0));

    /// <param name="areTaken">The player has them already.</param>
    public void Show(IReadOnlyList<InventoryItem> rewards, bool areTaken = false)
    {
        foreach (var old in _cards.Children.ToArray()) old.Destroy();
        var (isLarge, isRow) = (rewards.Count <= MostLarge, rewards.Count <= MostInRow);
        var cell = new Vector2(CardLook.Width, CardLook.Height) * (isLarge ? 1 : isRow ? RowScale : SmallScale);
        var columns = isRow ? Math.Max(1, rewards.Count) : Math.Min(Columns, (rewards.Count + 1) / 2);
        var height = (rewards.Count + columns - 1) / columns * (cell.Y + Gap) + Gap;
        var top = Math.Max(0, (Inside - height) / 2) + Gap;
        var left = (Rect.Width - columns * cell.X - (columns - 1) * Gap) / 2;
        foreach (var (i, item) in rewards.Index())
        {
            var (row, column) = Math.DivRem(i, columns);
            var card = createCard();
            var place = new SceneObject(item.ToString(), Rect.At(left + column * (cell.X + Gap), top + row * (cell.Y + Gap), cell.X, cell.Y)) { card };
            _cards.Add(place);
            if (areTaken) place.Add(Parts.Picture(Rect.At(cell.X - 78, -16, 96, 96), "ui/check"));
            card.Init(item);
            card.OnClicked += _ => Stage.Errors.Forget("A reward in a list", itemScreens.TryOpenInventoryItemInfoScreen(item));
        }
        _cards.Rect!.Height = Math.Max(Inside, height);
    }

    protected override void OnAwake()
    {
        Object.Add(new Visual(new WellLook()));
        Object.Add(new SceneObject("List", Rect.Fill(0, 4, 0, 4)) { _cards, new ScrollView() });
    }
}
