using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Quests.View;

/// <summary>Adds the rewards of a quest to its cell, as one right-aligned row of pictures and amounts.</summary>
internal static class QuestRewardRow
{
    private const float Size = 52, Gap = 18;

    /// <param name="tapped">Called with the reward that the player taps. If null, the rewards can't be tapped.</param>
    /// <returns>Where the free space to the left of the row ends, in canvas units.</returns>
    public static float Add(
        SceneObject cell, float right, float y, IEnumerable<InventoryItem> rewards, ItemPictures pictures, LocalizationManager texts,
        Action<InventoryItem>? tapped = null)
    {
        foreach (var item in rewards.Reverse())
        {
            var count = ItemCards.CountOf(item, texts).TrimStart('×');
            var width = Size + (count.Length > 0 ? 10 + count.Length * 21 : 0);
            right -= width;
            var reward = new SceneObject($"{item}", Rect.At(right, y, width, Size));
            if (tapped is not null) reward.Add(new PointerArea(() => tapped(item)));
            reward.Add(Parts.Picture(Rect.At(0, 0, Size, Size), pictures.Of(item)));
            reward.Add(Parts.Text(Rect.At(Size + 6, 2, width - Size, Size - 4), count, Lettering.Loud(36), TextAlign.Left));
            cell.Add(reward);
            right -= Gap;
        }
        return right;
    }
}
