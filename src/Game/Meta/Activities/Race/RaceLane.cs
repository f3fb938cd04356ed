/*
 * Draws one lane of the race, and the road beneath all lanes. OnAwake puts the parts of a lane
 * together once, and Show then updates them with each new standing: badge, points, bar, runner and
 * prize. The lane doesn't know its own rank, so the caller passes it in with the goal and the
 * rewards. The two looks at the end share PaintFinish, so that the finishing line has the same
 * pattern and distance from the left on the road and on the player's lane.
 */
using System.Globalization;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities.Looks;
using Corvane.Meta.Players;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;
using SkiaSharp;

namespace Corvane.Meta.Activities.Race;

/// <summary>The lane of the player or of a rival in the race: the place, the way to the goal, the points, and what the place pays.</summary>
public sealed class RaceLane(
    PlaceSaveData place, ItemPictures pictures, AvatarsConfig avatars, PlayerAvatarController own, LocalizationManager texts) : Behaviour
{
    /// <summary>The height of a lane, and how far the finishing line is from its left edge, in canvas units.</summary>
    public const float Height = 186, Finish = 628;

    /// <summary>
    /// A full bar ends at 132 + 476 = 608, which is 20 short of the finishing line. The avatar is
    /// centred there, so half its width takes it onto the line: the player's reaches 608 + 61 =
    /// 669.
    /// </summary>
    private const float Start = 132, Track = 476;

    /// <summary>
    /// The index is the place counted from 0, so only places 0 to 2 may be looked up here.
    /// </summary>
    private static readonly Shade[] Metals =
    [
        new(Palette.Rgb(0xFFE14A), Palette.Rgb(0xE08A06)), new(Palette.Rgb(0xDCE6F6), Palette.Rgb(0x7F90B0)), new(Palette.Rgb(0xF2AE78), Palette.Rgb(0xA85A22)),
    ];

    private readonly Visual _badge = new(new PlaceBadgeLook(null)), _avatar = new(new AvatarLook("")), _prize = new(new PanelLook());
    private readonly Bar _bar = new(place.IsUser ? Palette.Green : Palette.Blue);
    private readonly Label _points = new("", Lettering.Loud(place.IsUser ? 42 : 36, place.IsUser ? SKColors.White : Palette.YellowText));
    private readonly SceneObject _rewards = new("Rewards", Rect.At(812, 20, 244, Height - 40)), _runner = new("Runner", Rect.At(0, 0, 1, 1));
    /// <summary>
    /// The smoke trails to the left of the avatar. Without points the runner stands at 172, so the
    /// player's smoke would cover 50 to 106, right across the badge at 2 to 122.
    /// </summary>
    private readonly SceneObject _dust = Parts.Picture(Rect.At(place.IsUser ? -122 : -100, -10, 56, 56), "effects/smoke");

    public event Action? RewardsTapped;

    private float Size => place.IsUser ? 122 : 100;

    /// <summary>Shows the current place and points in this lane, and what the place pays.</summary>
    /// <param name="index">The place, counted from 0. Null if nobody has a point yet.</param>
    public void Show(int? index, int goal, IReadOnlyList<InventoryItem> rewards)
    {
        // Rivals can gain points beyond the goal while the player is still running, so the number
        // and the bar stop at the goal.
        var points = Math.Min(place.Points, goal);
        _badge.Look = new PlaceBadgeLook(index);
        _points.Text = points.ToString("N0", texts);
        // The cast keeps the fraction, which whole numbers would cut to 0 until the goal is
        // reached. The settings demand a goal of at least 1, so this doesn't divide by zero.
        _bar.Value = (float)points / goal;
        // At the start, the dust would hide the number of the place.
        _dust.Active = _bar.Value > 0.2f;
        // With 50 of 200 points, the runner goes to 132 + 119 = 251. The minimum of 40 holds it at
        // 172 until the bar is about 8 % full.
        var x = Start + Math.Max(40, Track * _bar.Value);
        // The runner takes as long as the bar needs to fill, so both arrive together.
        _runner.Play(_runner.MoveTo(new(x, -Height / 2 + 6), IsWorking ? _bar.FillSeconds : 0, Ease.Out));
        // Null doesn't match the pattern, so before the first point each lane has the plain panel,
        // as do places from index 3 on.
        _prize.Look = new PanelLook(index is < 3 and { } metal ? Metals[metal] : Palette.Panel) { Radius = 30, Outline = 5 };
        ShowRewards(rewards);
    }

    protected override void OnAwake()
    {
        var middle = Height / 2;
        // The player's look is followed through a subscription, while a rival's is read once from
        // his saved ids.
        if (place.IsUser) Keep(own.Looks.Subscribe(look => _avatar.Look = look));
        else _avatar.Look = avatars.GetLook(place.AvatarId, place.FrameId, place.PremiumStatus);
        _rewards.Add(_prize);
        _rewards.Add(new PointerArea(() => RewardsTapped?.Invoke()));
        // Smoke and avatar hang on the runner, so moving that one object moves both.
        _runner.Add(_dust);
        _runner.Add(new SceneObject("Avatar", Rect.At(-Size / 2, -Size / 2, Size, Size)) { _avatar });
        if (place.IsUser) Object.Add(new Visual(new OwnLaneLook()));
        Object.Add(new SceneObject("Place", Rect.At(2, middle - 52, 120, 112)) { _badge });
        Object.Add(new SceneObject("Way", Rect.At(Start, middle + 14, Track, 46)) { _bar });
        Object.Add(_runner);
        Object.Add(new SceneObject("Points", Rect.At(680, middle - 26, 118, 60)) { _points });
        Object.Add(_rewards);
    }

    private void ShowRewards(IReadOnlyList<InventoryItem> rewards)
    {
        _rewards.Clear();
        // The rewards share 228 units, with 8 left free on each side of the 244. Two rewards get
        // 114 each and start at 8 and 122. An empty list is harmless, because the float division
        // gives infinity and the loop doesn't run.
        var width = 228f / rewards.Count;
        foreach (var (i, item) in rewards.Index())
        {
            var x = 8 + i * width;
            _rewards.Add(Parts.Picture(Rect.At(x + width / 2 - 38, 18, 76, 76), pictures.Of(item)));
            _rewards.Add(Parts.Text(Rect.At(x, 92, width, 50), item.Count.ToString(CultureInfo.InvariantCulture), Lettering.Loud(36)));
        }
    }
}

/// <summary>Draws the background of the player's own lane, with the finishing line across it.</summary>
internal sealed record OwnLaneLook : Look
{
    protected override (float Sides, float Below) Overhang => (6, 6);

    public override void Paint(Painter painter)
    {
        // The ink goes first and is 6 units taller at the top and at the bottom, so the yellow box
        // leaves it visible as an edge.
        painter.Canvas.Fill(new Box(0, -6, Width, Height + 12), Palette.Ink);
        painter.Canvas.Fill(new Box(0, 0, Width, Height), new(Palette.Rgb(0xFFE76A), Palette.Rgb(0xFFAE1E)));
        painter.Canvas.Fill(new Box(0, 0, Width, 5), Palette.Rgb(0xFFF8C0));
        // The yellow fill would cover the finishing line of the road, so it is painted again on
        // top.
        RaceTrackLook.PaintFinish(painter.Canvas, 0, Height);
    }
}

/// <summary>Draws the road with all lanes, and the finishing line.</summary>
internal sealed record RaceTrackLook(int Lanes) : Look
{
    private const float Field = 22;

    protected override (float Sides, float Below) Overhang => (0, 0);

    public static void PaintFinish(SKCanvas canvas, float top, float height)
    {
        canvas.Save();
        // The clip cuts off the last row. A lane of 186 needs nine rows of 22, which would reach
        // down to 198. Save and Restore keep the clip away from later painting.
        canvas.ClipRect(new(RaceLane.Finish, top, RaceLane.Finish + 2 * Field, top + height));
        for (var row = 0; row * Field < height; row++)
            for (var column = 0; column < 2; column++)
                canvas.Fill(
                    new Box(RaceLane.Finish + column * Field, top + row * Field, Field, Field),
                    (row + column) % 2 == 0 ? SKColors.White : Palette.Rgb(0x2A2A4A));
        canvas.Restore();
    }

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Fill(new Box(0, 0, Width, Height), new(Palette.Rgb(0x6D7690), Palette.Rgb(0x464E6C)));
        // Starting at 1 leaves out the outer edges, so four lanes get three dashed lines. Each
        // dash is 8 high and lies half above and half below the border.
        for (var lane = 1; lane < Lanes; lane++)
            for (var x = 8f; x < RaceLane.Finish; x += 64) canvas.Fill(new Box(x, lane * RaceLane.Height - 4, 36, 8, 4), SKColors.White.Fade(0.55f));
        PaintFinish(canvas, 0, Lanes * RaceLane.Height);
    }
}
