/*
 * Draws the badges of one league on a line and animates the step to the reached rank. Compose
 * creates the badges, and Enter then moves the line and pops up the newest badge, so Compose has
 * to run first. The reached rank has to be among the config's ranks, because its index picks the
 * badge.
 */
using Corvane.Config.Ranks;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Ranks;

/// <summary>Shows all ranks of a league side by side, with a line that leads to the one that was just reached.</summary>
internal sealed class RankWay(RatingConfig config, RatingPositionData reached)
{
    private const float Width = 1000, Middle = 90, Size = 112, NewSize = 146;

    /// <summary>
    /// The bar has no fill time of its own, since Enter moves its value.
    /// </summary>
    private readonly Bar _line = new(Palette.Yellow) { FillSeconds = 0 };
    private readonly List<SceneObject> _badges = [];

    private readonly RatingPositionData[] _ranks = [.. config.RatingData.Where(rank => config.GetLeague(rank) == config.GetLeague(reached))];

    private float Pitch => Width / _ranks.Length;

    private int Index => Array.IndexOf(_ranks, reached);

    public SceneObject Compose(Rect rect)
    {
        // Runs from the centre of the first badge to that of the last: with 5 ranks, the pitch is
        // 200 and the line goes from 100 to 900.
        var way = new SceneObject("Ranks", rect) { new SceneObject("Line", Rect.At(Pitch / 2, Middle - 13, Width - Pitch, 26)) { _line } };
        foreach (var (i, rank) in _ranks.Index())
        {
            var size = i == Index ? NewSize : Size;
            var badge = Parts.Show(
                Rect.At((i + 0.5f) * Pitch - size / 2, Middle - size / 2, size, size),
                RankBadgeLook.Of(config, rank) with { HasNumber = true, IsAhead = i > Index });
            if (i < Index) badge.Add(Parts.Picture(Rect.At(size - 42, -6, 50, 50), "ui/check"));
            _badges.Add(badge);
            way.Add(badge);
        }
        return way;
    }

    public void Enter(Sequence entrance, float start)
    {
        var (shown, reach) = (ShareOf(Index - 1), _badges[Index]);
        _line.Value = shown;
        // Hides the new badge until the line has almost arrived.
        reach.Transform.Scale = 0;
        entrance.At(start, Moves.Number(() => shown, value => _line.Value = shown = value, ShareOf(Index), 0.4f, Ease.Out)).At(
            start + 0.3f, reach.ScaleTo(1, 0.3f, Ease.Back));
    }

    /// <summary>
    /// With 5 ranks, index 2 gives 0.5. For the first rank, the index before it is −1 and counts as
    /// 0; a league with one rank divides by 1.
    /// </summary>
    private float ShareOf(int index) => Math.Max(0, index) / (float)Math.Max(1, _ranks.Length - 1);
}
