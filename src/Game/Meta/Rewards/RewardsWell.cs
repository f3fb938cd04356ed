using System.Numerics;
using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Rewards;

/// <summary>Rewards in a sunk field; a tap explains them. A few are as large as they fit, many stand in two rows, still more are scrolled.</summary>
public sealed class RewardsWell(Func<RewardCard> createCard, InventoryItemScreenService itemScreens) : Behaviour
{
    public const float Height = 370;

    public const int MostInRow = 5;

    private const float Gap = 18;

    private readonly SceneObject _cards = new("Cards", Rect.Top(0));

    private float Inside => Rect.Height - 8;

    /// <param name="areTaken">The player has them already.</param>
    public void Show(IReadOnlyList<InventoryItem> rewards, bool areTaken = false)
    {
        _cards.Clear();
        var (cell, columns) = Arrange(rewards.Count);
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
            card.OnClicked += _ => itemScreens.Explain(item);
        }
        _cards.Rect!.Height = Math.Max(Inside, height);
    }

    private (Vector2 Cell, int Columns) Arrange(int count)
    {
        var card = new Vector2(CardLook.Width, CardLook.Height);
        if (count <= MostInRow) return (card * Math.Min(1, ((Rect.Width - Gap) / count - Gap) / card.X), Math.Max(1, count));
        var (cell, columns) = Fit(2);
        // A third row that is cut off shows that there is more.
        return count <= 2 * columns ? (cell, (count + 1) / 2) : Fit(2.4f);

        (Vector2 Cell, int Columns) Fit(float rows)
        {
            var size = card * ((Inside - 3 * Gap) / rows / card.Y);
            return (size, (int)((Rect.Width - Gap) / (size.X + Gap)));
        }
    }

    protected override void OnAwake()
    {
        Object.Add(new Visual(new WellLook()));
        Object.Add(new SceneObject("List", Rect.Fill(0, 4, 0, 4)) { _cards, new ScrollView() });
    }
}
