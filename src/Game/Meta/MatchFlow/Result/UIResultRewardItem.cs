using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>One line of a battle's result: a reason, and the rating, the gold, the pass points and the other thing that it brings or takes.</summary>
public sealed class UIResultRewardItem(LocalizationManager texts, ItemPictures pictures) : Behaviour
{
    public const float Height = 92;

    private const float SlotsStart = 340, SlotsEnd = 916, MostStretch = 1.3f, CountSize = 32;

    /// <summary>What each column is for, and its width: thousands of gold fit, as all numbers are of one size.</summary>
    private static readonly (Predicate<InventoryItem> Holds, float Width)[] Slots =
    [
        (static item => item.InventoryType == EInventoryType.RatingPoints, 140),
        (static item => item.InventoryType == EInventoryType.SoftCurrency, 180),
        (IsOther, 126),
        (static item => item.InventoryType == EInventoryType.BPPoint, 130),
    ];

    private readonly Picture _reason = new("ui/trophy");
    private readonly Label _title = new("", Lettering.Plain(36)) { Align = TextAlign.Left, Wraps = true };
    private readonly Visual _ground = new(new RowLook());
    private readonly Picture[] _pictures = [.. Slots.Select(static _ => new Picture("items/gift"))];
    private readonly Label[] _counts = [.. Slots.Select(static _ => new Label("", Lettering.Value(CountSize)) { Align = TextAlign.Left })];

    /// <param name="titleValue">For titles that have a place for a number.</param>
    /// <param name="keepRewardsActive">Also shows what is 0; the rating always is.</param>
    public void SetupEnable(BattleReward reward, string titleValue = "", bool keepRewardsActive = false)
    {
        _reason.Name = PictureOf(reward);
        _title.Text = texts.GetLocalization(GameConstantsWord.GetRewardKey(reward.BattleResultType)).With(titleValue);
        ShowInColumns(reward.RewardItems, keepRewardsActive);
    }

    /// <summary>The last line: what all reasons bring together.</summary>
    /// <returns>What has no room in it.</returns>
    public InventoryItem[] SetupTotal(List<InventoryItem> items)
    {
        SetupBright("ui/star", "TOTAL");
        ShowInColumns(items, false);
        return [.. items.Where(static item => IsOther(item) && item.Count != 0).Skip(1)];
    }

    /// <summary>The rest of the last line.</summary>
    public void SetupRest(InventoryItem[] items)
    {
        SetupBright("items/gift", "TOTAL_MORE");
        for (var i = 0; i < Slots.Length; i++) Show(i, items.ElementAtOrDefault(i), false);
    }

    /// <summary>What none of the lines brings takes no room in them.</summary>
    public static void Arrange(IReadOnlyList<UIResultRewardItem> lines)
    {
        var (used, x) = (Enumerable.Range(0, Slots.Length).Where(slot => lines.Any(line => line.SlotAt(slot).Active)).ToArray(), SlotsStart);
        var stretch = MathF.Min(MostStretch, (SlotsEnd - SlotsStart) / used.Sum(static slot => Slots[slot].Width));
        foreach (var slot in used)
        {
            var width = Slots[slot].Width * stretch;
            foreach (var line in lines) line.SlotAt(slot).Rect!.Put(new(x, 0), new(width, Height));
            x += width;
        }
    }

    /// <summary>The rating that was lost is back.</summary>
    public void CrossOutLoss()
    {
        var count = _counts[0];
        if (!count.Text.StartsWith(Language.Minus, StringComparison.Ordinal)) return;
        count.Style = Lettering.Value(38, Palette.SecondaryText);
        using var written = new TextLayout(Stage.Assets.Fonts, count.Text, count.Style);
        // From corner to corner, as the minus lies flat and the digit must still be read.
        var (width, height) = (written.Width, 34);
        var length = MathF.Sqrt(width * width + height * height);
        var line = Parts.Show(Rect.At((width - length) / 2, 44, length, 4), new FlatLook(Palette.PriceTooHigh) { Radius = 2 });
        line.Transform.Angle = float.RadiansToDegrees(MathF.Atan2(height, width));
        count.Object.Add(line);
    }

    /// <summary>Can be filled at once, before it is seen.</summary>
    public SceneObject Compose(Rect rect)
    {
        var row = new SceneObject("Reward", rect)
        {
            this,
            _ground,
            new SceneObject("Reason", Rect.At(16, 6, 80, 80)) { _reason },
            new SceneObject("Title", Rect.At(104, 0, SlotsStart - 112, Height)) { _title },
        };
        for (var i = 0; i < Slots.Length; i++)
            row.Add(new SceneObject($"Slot {i}", new())
            {
                new SceneObject("Picture", Rect.At(0, 18, 56, 56)) { _pictures[i] },
                new SceneObject("Count", Rect.Fill(left: 58, right: 4)) { _counts[i] },
            });
        Arrange([this]);
        return row;
    }

    private SceneObject SlotAt(int column) => _counts[column].Object.Parent!;

    private static bool IsOther(InventoryItem item) =>
        item.InventoryType is not (EInventoryType.RatingPoints or EInventoryType.SoftCurrency or EInventoryType.BPPoint);

    private void SetupBright(string picture, string title)
    {
        _reason.Name = picture;
        _title.Text = texts.GetLocalization(title, "Ui");
        _ground.Look = new RowLook { IsBright = true };
    }

    private void ShowInColumns(List<InventoryItem> items, bool keepActive)
    {
        for (var i = 0; i < Slots.Length; i++) Show(i, items.Find(Slots[i].Holds), keepActive);
    }

    private void Show(int slot, InventoryItem? item, bool keepActive)
    {
        var count = _counts[slot];
        SlotAt(slot).Active = item is not null && (item.Count != 0 || item.InventoryType == EInventoryType.RatingPoints || keepActive);
        if (item is null) return;
        _pictures[slot].Name = pictures.Of(item);
        count.Text = item.Count.ToString("+#,0;−#,0;0", texts);
        count.Style = Lettering.Value(CountSize, item.Count < 0 ? Palette.PriceTooHigh : Palette.DarkText);
    }

    private string PictureOf(BattleReward reward) => reward.BattleResultType switch
    {
        EBattleRewardType.Defeat => "ui/skull",
        EBattleRewardType.WinStreak => "ui/fire",
        EBattleRewardType.Premium => "ui/premium",
        EBattleRewardType.CoopWaves => "ui/wave",
        EBattleRewardType.GoldenTicket => "items/golden-ticket",
        EBattleRewardType.ReturnCoopTicket => pictures.Of(reward.RewardItems[0]),
        EBattleRewardType.IncreasedByAds => "ui/time",
        EBattleRewardType.TestSitePoints => "items/test-site-point",
        _ => "ui/trophy",
    };
}
