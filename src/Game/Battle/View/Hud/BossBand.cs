/*
 * Watches for an entity with PreFightBossPhase and starts the announcement when one appears with
 * its bosses picked. Call then builds two independent objects: the band, which runs through a
 * timed sequence and destroys itself, and the ribbons with the names, which stay until Update sees
 * that the phase is nearly over. IsShown doesn't look at the band but works out from the phase's
 * countdown whether it is still there, so both rely on the same constants.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Waves;
using Corvane.Config.Waves;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Battle.View.Hud;

/// <summary>Announces a boss fight with a band across the boards, and shows the names of the bosses that come.</summary>
public sealed class BossBand(ScopeWorld battle, LocalizationManager texts) : Behaviour, IUpdate
{
    /// <summary>
    /// In seconds, except for the angle Tilt. The first four add up to the band's life, 0.25 + 0.2
    /// + 1.2 + 0.2 = 1.85, which Gone subtracts. NameLeaves counts back from the end of the phase.
    /// </summary>
    private const float Wait = 0.25f, ShootIn = 0.2f, Stand = 1.2f, Leave = 0.2f, NameLeaves = 0.6f, Tilt = 4;

    /// <summary>How many seconds of the bosses' introduction are left when the band has gone.</summary>
    private const float Gone = PVPUnitSpawnScheduleSystem.PreFightSeconds - Wait - ShootIn - Stand - Leave;

    /// <summary>
    /// Whether the phase was already there in the previous frame, so that each phase is announced
    /// once at most.
    /// </summary>
    private bool _isCalled;
    /// <summary>
    /// The ribbons in sight, or null before they are made and as soon as they begin to fade.
    /// </summary>
    private SceneObject? _names;

    /// <summary>Whether the band covers the road between the boards.</summary>
    public static bool IsShown(Entity state) => state.Has<PreFightBossPhase>() && state.Get<PreFightBossPhase>().LastTime > Gone;

    public void Update(float deltaTime)
    {
        var state = battle.World.First<PreFightBossPhase>();
        if (state is not null && !_isCalled && state.Has<ComingBoss>() && state.Get<ComingBoss>().PickedBosses is { Length: > 0 } bosses) Call(bosses);
        // Becomes true even if no bosses were picked yet, so they have to be there in the first
        // frame in which the phase is seen. It falls back when the phase is gone, ready for the
        // next one.
        _isCalled = state is not null;
        // The names stay only while the phase exists and has more than 0.6 seconds left. If it
        // vanishes early, they fade at once.
        if (_names is null || state is not null && state.Get<PreFightBossPhase>().LastTime > NameLeaves) return;
        var names = _names;
        // Cleared before the fade, or the next frame would start it again.
        _names = null;
        names.Play(new Sequence().Then(names.FadeTo(0, 0.15f)).Then(names.Destroy));
    }

    private void Call(UnitConfig[] bosses)
    {
        var band = new SceneObject("Boss fight", Rect.At(-60, 690, 1200, 220))
        {
            new Visual(new BandLook(Palette.Red.Face)),
            Parts.Text(Rect.At(100, 36, 1000, 150), texts.GetLocalization("BOSS_FIGHT", "Battle").ToUpper(texts), Lettering.Loud(150)),
        };
        (band.TakesInput, band.Transform.Angle) = (false, Tilt);
        // The resting place. The band comes from 1300 to the right and 90 below and leaves by the
        // opposite way. 90 / 1300 is a slope of about 4 degrees, so it slides along its own tilt.
        var place = band.Rect!.Position;
        band.Rect.Position = place + new Vector2(1300, 90);
        Object.Add(band);
        band.Play(new Sequence()
            .Wait(Wait)
            .Then(band.MoveTo(place, ShootIn, Ease.Out))
            .Wait(Stand)
            .Then(band.MoveTo(place - new Vector2(1300, 90), Leave, Ease.In))
            .Then(band.Destroy));

        // Two bosses of the same kind share one ribbon. Different ones stand below each other, the
        // second 112 lower.
        _names = new("Bosses", Rect.At(540, 1160, 330, 74))
        {
            bosses.Distinct().Select((boss, i) => Parts.Show(
                Rect.At(0, i * 112, 330, 74), new RibbonLook(texts.GetLocalization(boss.NameKey).ToUpper(texts), Palette.Red) { Room = (50, 110) })),
        };
        (_names.TakesInput, _names.Transform.Scale, _names.Alpha) = (false, 0.4f, 0);
        Object.Add(_names);
        // Waits 0.45 seconds, until the band has arrived.
        _names.Play(new Sequence().Wait(Wait + ShootIn).Then(_names.FadeTo(1, 0.1f), _names.ScaleTo(1, 0.3f, Ease.Back)));
    }

    private sealed record BandLook(Shade Face) : Look
    {
        private const float Stripe = 30;

        /// <summary>
        /// The shadow is painted outside the band and 12 lower, so it needs room, above all below.
        /// </summary>
        protected override (float Sides, float Below) Overhang => (10, 40);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Shadow(new Box(0, 12, Width, Height), Palette.Ink.Fade(0.5f), 16);
            canvas.Fill(new Box(0, 0, Width, Height), Face);
            // The clip keeps the rays within the band. It is lifted before the striped edges are
            // drawn.
            canvas.Save();
            canvas.ClipRect(new(0, 0, Width, Height));
            canvas.Rays(Width / 2, Height / 2, Width, 40, SKColors.White.Fade(0.1f));
            canvas.Restore();
            foreach (var y in (ReadOnlySpan<float>)[0, Height - Stripe])
                painter.Draw(new StripesLook { Width = Width, Height = Stripe, HasEdges = true }, 0, y);
        }
    }
}
