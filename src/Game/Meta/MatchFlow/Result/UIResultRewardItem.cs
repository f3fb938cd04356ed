using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>A line in the rewards of a battle: a reason, with columns for rating, gold, one other item and pass points.</summary>
public sealed class UIResultRewardItem(LocalizationManager texts, ItemPictures pictures) : Behaviour
{
    public const float Height = 92;

    private const float SlotsStart = 340, SlotsEnd = 916, MostStretch = 1.3f, CountSize = 32;

    /// <summary>
    /// Which item a column shows, and its width in canvas units. Numbers have the same size in all columns, so the one for gold is wide enough for
    /// thousands.
    /// </summary>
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

    /// <summary>Shows the rewards of one reason.</summary>
    /// <param name="titleValue">The number for titles that contain one.</param>
    /// <param name="keepRewardsActive">Whether items whose count is 0 are shown, too. The rating always is.</param>
    public void SetupEnable(BattleReward reward, string titleValue = "", bool keepRewardsActive = false)
    {
        _reason.Name = PictureOf(reward);
        _title.Text = texts.GetLocalization(GameConstantsWord.GetRewardKey(reward.BattleResultType)).With(titleValue);
        ShowInColumns(reward.RewardItems, keepRewardsActive);
    }

    /// <summary>Turns the line into the sum of all rewards.</summary>
    /// <returns>The items for which the line has no room.</returns>
    public InventoryItem[] SetupTotal(List<InventoryItem> items)
    {
        SetupBright("ui/star", "TOTAL");
        ShowInColumns(items, false);
        return [.. items.Where(static item => IsOther(item) && item.Count != 0).Skip(1)];
    }

    /// <summary>Turns the line into the second line of the sum, with the items that had no room in the first.</summary>
    public void SetupRest(InventoryItem[] items)
    {
        SetupBright("items/gift", "TOTAL_MORE");
        for (var i = 0; i < Slots.Length; i++) Show(i, items.ElementAtOrDefault(i), false);
    }

    /// <summary>Arranges the columns of all lines. Columns that no line uses take no room.</summary>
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

    /// <summary>Crosses out the lost rating, because it was given back.</summary>
    public void CrossOutLoss()
    {
        var count = _counts[0];
        if (!count.Text.StartsWith(Language.Minus, StringComparison.Ordinal)) return;
        count.Style = Lettering.Value(38, Palette.SecondaryText);
        using var written = new TextLayout(Stage.Assets.Fonts, count.Text, count.Style);
        // The line is diagonal, so that it isn't mistaken for the minus sign and the digits can be read.
        var (width, height) = (written.Width, 34);
        var length = MathF.Sqrt(width * width + height * height);
        var line = Parts.Show(Rect.At((width - length) / 2, 44, length, 4), new FlatLook(Palette.PriceTooHigh) { Radius = 2 });
        line.Transform.Angle = float.RadiansToDegrees(MathF.Atan2(height, width));
        count.Object.Add(line);
    }

    /// <summary>Creates the object of the line. It can be filled before it is awake.</summary>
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
