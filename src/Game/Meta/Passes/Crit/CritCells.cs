/*
 * Draws the two kinds of row in the crit track's list: a level with its free and golden rewards,
 * and the marker with the player's own crit. The screen creates the cells, takes their Height
 * constants as row sizes and calls Fill whenever a cell has to show a row. The cells keep no copy
 * of the track's state: Fill reads it anew, so a change in the track shows only after another
 * Fill.
 */
using Corvane.Engine.Scene;
using Corvane.Meta.Passes.Views;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Crit;

/// <summary>A level on the crit track, with its two rewards. Higher levels are further up.</summary>
public sealed class CritLevelCell(
    CritRewardsService track, PassRewardField free, PassRewardField golden, LocalizationManager texts) : PassRewardsCell(free, golden, Height)
{
    public const float Height = 190;

    /// <summary>
    /// The row is an index into Levels, counted from 0, not the number of the level. With
    /// ReachedCount 2, rows 0 and 1 count as reached.
    /// </summary>
    public void Fill(int row)
    {
        Object.Name = $"Crit level {track.Levels[row].Level}";
        ShowLevel(row, texts.Percent(track.Levels[row].Damage), row < track.ReachedCount, rises: true);
        var (everybody, owner) = (new PassPlace(row, false), new PassPlace(row, true));
        Free.Show(track.RewardsAt(everybody), track.StateOf(everybody), isPremium: false, isGreat: false, track.NeedsBreak(everybody));
        Golden.Show(track.RewardsAt(owner), track.StateOf(owner), isPremium: true, isGreat: track.RewardsAt(owner).Count > 1);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Object.Add(new SceneObject("Crit", Rect.At(476, (Height - 50) / 2, 128, 50)) { Sign });
    }
}

/// <summary>Shows on the crit track where the player's own crit is.</summary>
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
