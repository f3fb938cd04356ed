using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Players;
using Corvane.Meta.Shop;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Passes.Views;

/// <summary>A row in the list of a track's levels. It raises events for taps, which the view with the list handles.</summary>
public abstract class PassCell : Behaviour
{
    /// <summary>Where the rewards for every player and the golden ones begin, in canvas units from the left.</summary>
    public const float FreeSide = 32, GoldenSide = 628;

    private readonly Visual _line = new(new PassLineLook(0));

    /// <summary>Fills the line in this row up to a share from 0 to 1.</summary>
    protected void ShowLine(float filled, bool rises = false) => _line.Look = new PassLineLook(filled, rises);

    /// <summary>Adds the line through all levels. It is a little longer than the cell, so that no gap is seen between two cells.</summary>
    protected override void OnAwake() =>
        Object.Add(new SceneObject("Line", new() { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 1), SizeDelta = new(56, 3) }) { _line });
}

/// <summary>A row with a level of a track: its number, and a reward on each side.</summary>
public abstract class PassRewardsCell(PassRewardField free, PassRewardField golden, float height) : PassCell
{
    /// <summary>Raised when the player taps a reward: to claim it, or to learn what it is if he can't.</summary>
    public event Action<PassPlace>? OnClaim, OnAsk;

    protected PassRewardField Free => free;
    protected PassRewardField Golden => golden;
    /// <summary>The sign with the level, between the two rewards.</summary>
    protected Visual Sign { get; } = new(PillLook.Step("", false));
    protected int Row { get; private set; }

    protected void ShowLevel(int row, string sign, bool isReached, bool rises = false)
    {
        Row = row;
        Sign.Look = PillLook.Step(sign, isReached);
        ShowLine(isReached ? 1 : 0, rises);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Add("Free", free, FreeSide, isPremium: false);
        Add("Golden", golden, GoldenSide, isPremium: true);
    }

    private void Add(string name, PassRewardField field, float side, bool isPremium)
    {
        field.OnClaim += () => OnClaim?.Invoke(new(Row, isPremium));
        field.OnAsk += () => OnAsk?.Invoke(new(Row, isPremium));
        Object.Add(new SceneObject(name, Rect.At(side, (height - PassRewardField.Height) / 2, PassRewardField.Width, PassRewardField.Height)) { field });
    }
}

/// <summary>A row with a level of a pass.</summary>
public sealed class PassLevelCell(PassRewardField free, PassRewardField golden) : PassRewardsCell(free, golden, Height)
{
    public const float Height = 172;

    private readonly PointerArea _area = new();

    /// <summary>Raised when the player taps the level's number, with the level's row.</summary>
    public event Action<int>? OnLevel;

    public void Fill(PassTrack track, int row)
    {
        var level = track.Config.BPLevels[row];
        Object.Name = $"Level {level.BPLevel}";
        ShowLevel(row, $"{level.BPLevel}", row < track.ReachedCount);
        Show(Free, new(row, false));
        Show(Golden, new(row, true));

        void Show(PassRewardField field, PassPlace place) =>
            field.Show([track.RewardAt(place)], track.StateOf(place), place.IsPremium, track.IsGreat(place));
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _area.Clicked += () => OnLevel?.Invoke(Row);
        Object.Add(new SceneObject("Number", Rect.At(490, (Height - 60) / 2, 100, 60)) { Sign, _area });
    }
}

/// <summary>
/// The row that shows where the player is on a pass, between the levels that he has reached and the next ones. A button sells levels.
/// </summary>
public sealed class PassLineCell(PlayerAvatarController avatars, ItemPictures pictures, Checkout checkout, LocalizationManager texts) : PassCell
{
    public const float Height = 124;

    private readonly Label _points = new("", Lettering.Loud(42, Palette.YellowText));
    private readonly Picture _kind = new("");
    private readonly Button _skip = new(new());
    private readonly Visual _avatar = new(new AvatarLook(""));

    /// <summary>Raised when the player wants to buy levels.</summary>
    public event Action? OnSkip;

    public void Fill(PassTrack track)
    {
        _points.Text = track.Points.ToString("N0", texts);
        _kind.Name = pictures.Of(new(track.PointsType, 0));
        _skip.Object.Active = track.SkipLevelsProducts.Count > 0;
        if (_skip.Object.Active)
            _skip.Look = checkout.PutPrice(
                new(texts.GetLocalization("BUTTON_SKIP_LEVELS", "Ui").ToUpper(texts)) { Tones = Palette.Blue, Lip = 10, TextSize = 36, Radius = 30 },
                track.SkipLevelsProducts[0].PriceItem);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        ShowLine(0.5f);
        Keep(avatars.Looks.Subscribe(look => _avatar.Look = look));
        _skip.Clicked += () => OnSkip?.Invoke();
        Object.Add(
        [
            Parts.Show(Rect.At(-32, 41, 1144, 18), new FlatLook(Palette.Ink)),
            Parts.Show(Rect.At(-32, 46, 1144, 8), new FlatLook(Palette.YellowText)),
            Parts.Show(Rect.At(94, 18, 320, 64), new PanelLook(Palette.DarkPanel) { Radius = 32, HasShadow = false }),
            new("Kind", Rect.At(60, 8, 84, 84)) { _kind },
            new("Points", Rect.At(160, 22, 240, 56)) { _points },
            new("You", Rect.At(486, -4, 108, 108)) { _avatar },
            new("Skip levels", Rect.At(GoldenSide, 4, PassRewardField.Width, 82)) { _skip },
        ]);
    }
}

/// <summary>The row with the chest that can be earned again and again after the last level of a pass.</summary>
public sealed class PassLastChestCell(ItemPictures pictures, ItemCards cards, LocalizationManager texts) : PassCell
{
    public const float Height = 250;

    private readonly Visual _panel = new(new PassRewardLook(EPassReward.Ahead, true, true));
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _name = new("", Lettering.Loud(46)), _count = new("", Lettering.Loud(64, Palette.Gold));
    private readonly Label _distance = new("", Lettering.Plain(34, Palette.SoftText)) { Wraps = true };
    private readonly Button _claim = new(new()) { Breathes = true };
    private readonly PointerArea _area = new();

    /// <summary>Raised when the player taps the chest: to claim it, or to learn what is in it if he can't.</summary>
    public event Action? OnClaim, OnAsk;

    public void Fill(PassTrack track)
    {
        var (last, waiting) = (track.Config.BPLevels[^1], track.WaitingChests);
        ShowLine(track.CurrentLevel.IsOverLevel ? 1 : 0);
        _panel.Look = new PassRewardLook(waiting > 0 ? EPassReward.Next : EPassReward.Ahead, true, true);
        _picture.Name = pictures.Of(last.PremiumInventoryItem);
        _name.Text = cards.NameOf(last.PremiumInventoryItem);
        _count.Text = waiting > 1 ? $"×{waiting}" : "";
        _distance.Text = texts.GetLocalization("LAST_CHEST", "Pass").With(last.BPPoints);
        (_claim.Object.Active, _distance.Object.Active) = (waiting > 0, waiting == 0);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _claim.Look = new(texts.GetLocalization("CLAIM_KEY").ToUpper(texts)) { TextSize = 56 };
        _claim.Clicked += () => OnClaim?.Invoke();
        _area.Clicked += () => (_claim.Object.Active ? OnClaim : OnAsk)?.Invoke();
        Object.Add(new SceneObject("Last chest", Rect.At(140, 24, 800, 206))
        {
            _area,
            _panel,
            new SceneObject("Chest", Rect.At(24, 6, 190, 190)) { _picture },
            new SceneObject("Count", Rect.At(130, 130, 150, 76)) { _count },
            new SceneObject("Name", Rect.At(240, 20, 520, 60)) { _name },
            new SceneObject("Distance", Rect.At(250, 90, 500, 96)) { _distance },
            new SceneObject("Claim chests", Rect.At(330, 92, 340, 92)) { _claim },
        });
    }
}
