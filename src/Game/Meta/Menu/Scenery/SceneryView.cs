/*
 * Keeps one drawn picture of the current scenery and, only while a change is under way, a second
 * one of the scenery before it. Show swaps the two and notes the time, and Draw works out from
 * that time how far the change has come, then lets the old picture go. Each frame paints sky first
 * and land over it, so the land hides whatever hangs below its upper edge. What never moves comes
 * from the looks in Picture, while rays, clouds and the place's own moving things are drawn anew.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu.Flow;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>
/// Draws the scenery of the battle tab, with moving clouds and rays. If the player's league has changed, the old scenery sinks down, and the new one
/// rises behind the squad.
/// </summary>
public sealed class SceneryView(PlayerScenery player, SoundController sounds) : Behaviour, ICover, IMenuNews
{
    private const float TurnSeconds = 250, Horizon = 1080, Height = 2000, MoveSeconds = 1.1f, LookingSeconds = 0.6f, Rise = 1100, Sink = 500;

    /// <summary>The width over which the clouds move, and how much of it is left of the canvas, in canvas units.</summary>
    private const float Sky = 1720, BesideSky = 320;

    /// <summary>
    /// Speed is in canvas units per second of slow time: at 7, a cloud needs 1720 / 7, or about 246
    /// seconds, to come round.
    /// </summary>
    private static readonly (float X, float Y, float Size, float Alpha, float Speed)[] Clouds =
        [(150, 470, 300, 0.95f, 7), (930, 560, 260, 0.9f, 5), (560, 420, 200, 0.6f, 11)];

    private readonly TurningRays _rays = new(1500, 18);
    private Picture _shown = new(player.Shown);
    private Picture? _old;
    private double _movedAt;

    public int Order => 15;

    /// <summary>
    /// Compares instances, which works because Place hands out shared ones. Leagues past the last
    /// scenery share it, so moving between them is no news.
    /// </summary>
    public bool IsDue => player.Now != player.Shown;

    public async Task Show()
    {
        // Must come before the new picture, which is made from player.Shown. It also ends IsDue.
        player.Shown = player.Now;
        (_old, _shown, _movedAt) = (_shown, new(player.Shown), Stage.Clock.RealTime);
        sounds.PlaySound(ESound.UX_ChestSpawn);
        await Stage.Waits.Seconds(MoveSeconds + LookingSeconds, this);
    }

    public bool Hides(float alpha) => alpha >= 1;

    public void Draw(Painter painter)
    {
        var time = Stage.Clock.RealTime;
        // Runs evenly from 0 to 1: 0.55 seconds after the change it is 0.5. Without an old picture
        // it is 1, which leaves the land at rest.
        var way = _old is null ? 1 : Math.Clamp((float)(Stage.Clock.RealTime - _movedAt) / MoveSeconds, 0, 1);
        if (_old is not null)
        {
            DrawSky(painter, _old, time);
            // The new sky fades in over the old one, which stays opaque beneath it. Alpha has to
            // be back at 1 before the lands are drawn, as they slide and don't fade.
            painter.Alpha = way;
        }
        DrawSky(painter, _shown, time);
        if (_old is not null)
        {
            painter.Alpha = 1;
            DrawLand(painter, _old, time, Sink * Ease.In(way));
        }
        DrawLand(painter, _shown, time, Rise * (1 - Ease.Out(way)));
        if (way >= 1) _old = null;
    }

    private void DrawSky(Painter painter, Picture picture, double time)
    {
        var (canvas, place, slowTime) = (painter.Canvas, picture.Place, Stage.Clock.SlowTime);
        painter.Draw(picture.Sky);
        canvas.Save();
        canvas.ClipRect(new(0, 0, Rect.Width, Horizon));
        // The rays get their opacity through their colour, so the painter's alpha is multiplied in
        // here to let them fade in with their sky.
        _rays.Draw(painter, place.Sun.X, place.Sun.Y, place.Rays.Fade(0.5f * painter.Alpha), slowTime.Lap(TurnSeconds));
        place.DrawFar(painter, time);
        // The phase puts each cloud at its X at the start: (150 + 320) / 1720 of the way is 470
        // units, less 320 is 150. Positions run from -320 to 1400. The widest cloud reaches 225
        // units to each side, so its jump back happens out of sight.
        for (var i = 0; place.Clouds > 0 && i < Clouds.Length; i++)
            painter.Draw(picture.Clouds[i], slowTime.Lap(Sky / Clouds[i].Speed, (Clouds[i].X + BesideSky) / Sky) * Sky - BesideSky, Clouds[i].Y);
        canvas.Restore();
    }

    private static void DrawLand(Painter painter, Picture picture, double time, float sunk)
    {
        painter.Canvas.Save();
        painter.Canvas.Translate(0, sunk);
        painter.Draw(picture.Land);
        picture.Place.DrawNear(painter, time);
        painter.Canvas.Restore();
    }

    /// <summary>The drawn parts of a scenery.</summary>
    private sealed record Picture(Place Place)
    {
        public Look Sky { get; } = new SkyLook(Place) { Width = 1080, Height = Horizon };

        public Look Land { get; } = new LandLook(Place) { Width = 1080, Height = SceneryView.Height };

        /// <summary>
        /// Has the order of the static Clouds, since DrawSky uses one index for both.
        /// </summary>
        public Artwork[] Clouds { get; } = [.. SceneryView.Clouds.Select(cloud => new CloudLook(cloud.Size, cloud.Alpha * Place.Clouds))];
    }

    private sealed record CloudLook(float Size, float Alpha) : Artwork
    {
        public override SKRect Measure(Assets assets) => Box.Centred(0, 0, Size * 1.5f, Size * 0.8f);

        public override void Paint(Painter painter) => painter.Cloud(0, 0, Size, Alpha);
    }

    private sealed record SkyLook(Place Place) : Look
    {
        public override bool IsOpaque => true;

        public override bool IsSoft => Place.HasSoftSky;

        protected override (float Sides, float Below) Overhang => (0, 0);

        public override void Paint(Painter painter)
        {
            var (upper, middle, horizon) = Place.Sky;
            painter.Canvas.Fill(new Box(0, 0, Width, 620), new(upper, middle));
            // Starts one unit above the end of the upper part, so that no seam shows between them.
            painter.Canvas.Fill(new Box(0, 619, Width, Height - 619), new(middle, horizon));
            Place.PaintSky(painter);
        }
    }

    private sealed record LandLook(Place Place) : Look
    {
        public override SKRect Measure(Assets assets) => new(0, Place.Top, Width, Height);

        public override void Paint(Painter painter) => Place.PaintLand(painter);
    }
}
