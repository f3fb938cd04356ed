using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Passes.Views;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Crit;

/// <summary>A level of the crit road. The next one is above it.</summary>
public sealed class CritLevelCell(CritRewardsService track, PassRewardField free, PassRewardField golden, LocalizationManager texts) : PassCell
{
    public const float Height = 190;

    private static readonly Shade Reached = Palette.Yellow.Face, Ahead = new(Palette.Rgb(0x6A86D8), Palette.Rgb(0x3D52A0));

    private readonly Visual _crit = new(new PillLook("", Ahead));
    private int _row;

    public event Action<PassPlace>? OnClaim, OnAsk;

    public void Fill(int row)
    {
        _row = row;
        var isReached = row < track.ReachedCount;
        Object.Name = $"Crit level {track.Levels[row].Level}";
        _crit.Look = new PillLook(texts.Percent(track.Levels[row].Damage), isReached ? Reached : Ahead);
        ShowLine(isReached ? 1 : 0, rises: true);
        var (everybody, owner) = (new PassPlace(row, false), new PassPlace(row, true));
        free.Show(track.RewardsAt(everybody), track.StateOf(everybody), isPremium: false, isGreat: false, track.NeedsBreak(everybody));
        golden.Show(track.RewardsAt(owner), track.StateOf(owner), isPremium: true, isGreat: track.RewardsAt(owner).Count > 1);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        free.OnClaim += () => OnClaim?.Invoke(new(_row, false));
        free.OnAsk += () => OnAsk?.Invoke(new(_row, false));
        golden.OnClaim += () => OnClaim?.Invoke(new(_row, true));
        golden.OnAsk += () => OnAsk?.Invoke(new(_row, true));
        const float top = (Height - PassRewardField.Height) / 2;
        Object.Add(
        [
            new("Free", Rect.At(FreeSide, top, PassRewardField.Width, PassRewardField.Height)) { free },
            new("Golden", Rect.At(GoldenSide, top, PassRewardField.Width, PassRewardField.Height)) { golden },
            new("Crit", Rect.At(476, (Height - 50) / 2, 128, 50)) { _crit },
        ]);
    }
}

/// <summary>The player's own crit, where it stands on the road.</summary>
public sealed class OwnCritCell(CritRewardsService track, LocalizationManager texts) : PassCell
{
    public const float Height = 110;

    private readonly Label _crit = new("", Lettering.Loud(42, Palette.Gold));

    public void Fill() => _crit.Text = texts.Percent(track.PlayerCrit);

    protected override void OnAwake()
    {
        base.OnAwake();
        ShowLine(0.5f, rises: true);
        Object.Add(new SceneObject("Own crit", Rect.At(420, 12, 240, 84))
        {
            new Visual(new PanelLook(new(Palette.Rgb(0xFF9A5A), Palette.Rgb(0xE5402E))) { Radius = 42 }),
            Parts.Picture(Rect.At(-22, -6, 92, 92), "ui/crit"),
            new SceneObject("Value", Rect.At(64, 14, 166, 56)) { _crit },
        });
    }
}
