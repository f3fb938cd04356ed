/*
 * Shows the rewards for spent samples along a bar and lets the player claim them. OnAwake builds a
 * tile for each reward, in the order of the config, so a tile's index is also the reward's index
 * in DnaController. UpdateView brings the tiles and the bar up to date, and the lab screen calls
 * it on each change. A claim goes through Take to the controller, whose change signal leads back
 * to UpdateView.
 */
using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Dna;

/// <summary>The track of rewards for the number of experiments. The last reward is always visible, the others can be scrolled.</summary>
public sealed class DnaTrack(
    DnaController lab, DnaData data, DnaConfig config, ItemPictures pictures, InventoryItemScreenService rewards, LocalizationManager texts) : Behaviour
{
    private const float Pitch = 198;

    private readonly ScrollView _scroll = new(isVertical: false);
    /// <summary>
    /// The filled part of the bar. Its length is set in UpdateView.
    /// </summary>
    private readonly SceneObject _way = Parts.Show(new(), new FlatLook(Palette.Yellow.Full));
    private ProgressRewardItem[] _items = [];

    public void UpdateView()
    {
        foreach (var (i, item) in _items.Index()) item.UpdateState(lab.IsTaken(i), lab.CanTakeReward(i), texts.GetLocalization("CLAIM_KEY").ToUpper(texts));
        _way.Rect!.Put(new(0, 220), new(ReachedWay(), 14));
    }

    protected override void OnAwake()
    {
        _items = [.. config.Rewards.Select((reward, i) => new ProgressRewardItem(
            pictures.Of(reward.RewardItem), ItemCards.CountOf(reward.RewardItem, texts), reward.SpendingCount, i == config.Rewards.Count - 1))];
        // Leaves out the last reward, which isn't on the road. Ten rewards make it 9 * 198 + 30 =
        // 1812 wide.
        var road = new SceneObject(
            "Road", new() { AnchorMin = new(0, 0), AnchorMax = new(0, 1), Pivot = new(0, 0.5f), SizeDelta = new((_items.Length - 1) * Pitch + 30, 0) })
        {
            Parts.Show(Rect.At(0, 218, (_items.Length - 1) * Pitch + 30, 18), new FlatLook(Palette.Track)),
            _way,
        };
        for (var i = 0; i < _items.Length; i++)
        {
            // The handlers below need their own copy of the index. They would otherwise share the
            // loop's variable, which is past the last reward when a tap comes.
            var (index, isLast) = (i, i == _items.Length - 1);
            _items[i].Clicked += () =>
            {
                if (lab.CanTakeReward(index)) Take(index);
                else rewards.Explain(config.Rewards[index].RewardItem);
            };
            // The claim button and the tile both end in Take. A second call for the same reward
            // does no harm, as the controller returns an empty list once it is taken.
            _items[i].OnClaimed += () => Take(index);
            // The last cell is placed from the right edge and added to this object, not to the
            // road, so scrolling doesn't move it.
            var cell = new SceneObject(
                $"Lab reward {i + 1}", Rect.At(isLast ? Rect.Width - Pitch - 8 : 20 + i * Pitch, 24, ProgressRewardItem.Width, ProgressRewardItem.Height))
            {
                _items[i],
            };
            if (isLast) Object.Add(cell);
            else road.Add(cell);
        }
        // The right margin of 218 keeps the scrolled rewards clear of the last one.
        Object.Add(new SceneObject("Rewards", Rect.Fill(right: Pitch + 20)) { _scroll, road });
        UpdateView();
        // Scrolls to the first reward that isn't claimed yet.
        var next = Enumerable.Range(0, _items.Length).FirstOrDefault(i => !lab.IsTaken(i));
        // Keeps one claimed reward in view before the next: index 4 jumps to 3 * 198 = 594. If all
        // are claimed, next is 0 and the track stays at its start.
        if (next > 1) _scroll.JumpTo((next - 1) * Pitch);
    }

    /// <summary>Returns the length of the filled part of the track, in canvas units.</summary>
    private float ReachedWay()
    {
        // Adds up one stretch for each reward on the road. The first ends in the middle of the
        // first tile, at 20 + 89 = 109, the others are 198 long. With rewards at 5 and 15 and 10
        // samples spent, the result is 109 + 0.5 * 198 = 208.
        var (way, from) = (0f, 0);
        foreach (var (i, reward) in config.Rewards.SkipLast(1).Index())
        {
            // The clamp gives 1 for stretches already passed and 0 for those not yet begun. The
            // counts in the config must rise from reward to reward, or this divides by zero.
            var share = Math.Clamp((data.SpendCount - from) / (float)(reward.SpendingCount - from), 0, 1);
            way += share * (i == 0 ? 20 + ProgressRewardItem.Width / 2 : Pitch);
            from = reward.SpendingCount;
        }
        return way;
    }

    /// <summary>Claims the reward and shows what the player has received.</summary>
    private void Take(int reward)
    {
        // An empty list means that nothing was claimed, so no reward screen opens.
        var got = lab.TakeReward(reward);
        if (got.Count > 0) Forget(rewards.OpenRewardScreen(got));
    }
}
