using System.Numerics;
using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Rewards;

/// <summary>
/// A widget that lists rewards in a sunken field. A tap on one opens its info. Many rewards are shown in two rows, still more can be scrolled.
/// </summary>
public sealed class RewardsWell(Func<RewardCard> createCard, InventoryItemScreenService itemScreens) : Behaviour
{
    public const float Height = 370;

    /// <summary>The most rewards that are shown in a single row.</summary>
    public const int MostInRow = 5;

    private const float Gap = 18;

    private readonly SceneObject _cards = new("Cards", Rect.Top(0));

    private float Inside => Rect.Height - 8;

    /// <param name="areTaken">Whether the player has already claimed the rewards; each then has a check mark.</param>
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
            var scale = cell.X / CardLook.Width;
            if (areTaken) place.Add(Parts.Picture(Rect.At(cell.X - 78 * scale, -16 * scale, 96 * scale, 96 * scale), "ui/check"));
            card.Init(item);
            card.OnClicked += _ => itemScreens.Explain(item);
        }
        _cards.Rect!.Height = Math.Max(Inside, height);
    }

    /// <summary>Returns the size of a card and the number of columns.</summary>
    private (Vector2 Cell, int Columns) Arrange(int count)
    {
        var card = new Vector2(CardLook.Width, CardLook.Height);
        if (count <= MostInRow) return (card * Math.Min(1, ((Rect.Width - Gap) / count - Gap) / card.X), Math.Max(1, count));
        var (cell, columns) = Fit(2);
        // The third row is cut off, so that the player sees that he can scroll.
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
