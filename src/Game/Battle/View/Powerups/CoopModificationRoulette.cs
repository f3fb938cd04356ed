/*
 * Polls the battle for the drawn powerups and starts one show for each new round number. Begin
 * blanks the signs at the edge, fills both drums and plays a single timed sequence on this object:
 * the drums land one after the other, FlyOff sends copies of both signs to the edge, and the
 * machine shrinks away. The real signs are filled in only when the copies arrive.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Powerups;
using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Powerups;

/// <summary>
/// A roulette that shows the powerups of a new co-op round. A machine with two drums drops onto the road: one stops at a good powerup, then
/// the other at a bad one. Their signs fly to the edge of the board, where they stay for the round.
/// </summary>
public sealed class CoopModificationRoulette(
    ScopeWorld battle, GameConfig config, CoopModificationSigns signs, LocalizationManager texts, SoundController sounds, Random random)
    : Behaviour, IUpdate
{
    /// <summary>When the two drums stop, in seconds. The first one stops with the last tick of the sound.</summary>
    private const float FirstStop = 2.12f, SecondStop = 2.75f, FlightSeconds = 0.4f;

    private static readonly Vector2 MachinePlace = new(347, 670), SignsPlace = new(959, 371);
    /// <summary>
    /// The centres of the frames inside the machine, derived from the layout in AddWindow: 30 + 79
    /// + 160 / 2 = 189 and 362 + 159 = 521 across, 42 + 20 + 152 / 2 = 138 down. Move a window
    /// there and these must follow, or the signs take off from the wrong spot.
    /// </summary>
    private static readonly Vector2 GoodWindow = new(189, 138), BadWindow = new(521, 138);

    private readonly Visual _title = new(new RibbonLook("", Palette.Purple));
    private readonly PowerupDrum _good = new(), _bad = new();
    private readonly SceneObject _machine = new("Machine", Rect.At(MachinePlace.X, MachinePlace.Y, 710, 290));
    /// <summary>
    /// The round last shown. It starts at -1 so that the first drawn round, even 0, counts as new.
    /// </summary>
    private int _round = -1;

    private CoopUIConfig Surprises => config.CoopConfig.UIConfig;

    public void Update(float deltaTime)
    {
        // Once the battle has ended no new show starts; a sequence that is already playing is not
        // stopped here.
        if (battle.World.First<CoopModificationRouletteData>() is not { } state || state.Has<EndBattleState>()) return;
        var drawn = state.Get<CoopModificationRouletteData>();
        // The component can stay on its entity for many frames, so the round number decides
        // whether the show is due.
        if (drawn.Round == _round) return;
        _round = drawn.Round;
        Begin(drawn);
    }

    protected override void OnAwake()
    {
        _machine.Add(new Visual(new PanelLook(new(Palette.Rgb(0x8A4CE8), Palette.Rgb(0x4C1F9C))) { Radius = 60 }));
        AddWindow(_good, 30, Palette.Green, "ROUND_BUFF");
        AddWindow(_bad, 362, Palette.Red, "ROUND_DEBUFF");
        _machine.Add(new SceneObject("Title", Rect.At(194, -56, 322, 88)) { _title });
        _machine.Active = false;
        Object.Add(_machine);
        Object.Add(new SceneObject("Signs", Rect.At(SignsPlace.X, SignsPlace.Y, 109, 250))
        {
            new Visual(new PanelLook(Palette.DarkPanel) { Radius = 40, HasShadow = false }),
            signs,
        });
    }

    private void AddWindow(PowerupDrum drum, float x, Tones tones, string key) => _machine.Add(new SceneObject(key, Rect.At(x, 42, 318, 212))
    {
        new Visual(new WindowLook(tones)),
        new SceneObject("Drum", Rect.At(8, 16, 302, 170)) { drum },
        Parts.Show(Rect.At(79, 20, 160, 152), new FrameLook()),
        Parts.Show(Rect.At(37, 186, 244, 48), new PillLook(texts.GetLocalization(key, "Battle").ToUpper(texts), tones.Face)),
    });

    private void Begin(CoopModificationRouletteData drawn)
    {
        _title.Look = new RibbonLook(texts.GetLocalization("ROUND_N", "Battle").With(drawn.Round).ToUpper(texts), Palette.Purple);
        // Puts back the question marks, so that the edge neither keeps the last round's signs nor
        // gives the result away early.
        signs.Show(null, null);
        _good.Spin(Order(Surprises.BuffUIConfigs, drawn.Buff, rounds: 4), isGood: true, FirstStop);
        // This drum turns 0.63 seconds longer than the first, so its strip gets one more pass of
        // the other signs.
        _bad.Spin(Order(Surprises.DebuffUIConfigs, drawn.Debuff, rounds: 5), isGood: false, SecondStop);
        sounds.PlaySound(ESound.UX_SurpriseMachine);
        sounds.PlaySound(ESound.UX_BossRoulette);

        const float height = 160;
        // Starts 160 units above the resting place. Rect counts y downwards but MoveBy counts it
        // upwards, so the move by -160 below lowers the machine from 510 to 670. Position, opacity
        // and scale are all reset, because the previous show left the machine faded out and at 0.6
        // of its size.
        _machine.Rect!.Put(MachinePlace - new Vector2(0, height), new(710, 290));
        (_machine.Active, _machine.Alpha, _machine.Transform.Scale) = (true, 0, 1);
        // The times given to At count from the start of the sequence. The flight follows
        // PickPowerupsSystem.SpinSeconds while the landings use the constants above, so
        // SpinSeconds must not fall below SecondStop, or the signs leave before the second drum
        // has landed.
        Object.Play(new Sequence()
            .Then(_machine.MoveBy(new(0, -height), 0.35f, Ease.Back), _machine.FadeTo(1, 0.15f))
            .At(FirstStop, () => Land(_good, ESound.UX_GoodLuck))
            .At(SecondStop, () => Land(_bad, ESound.UX_BadLuck))
            .At(PickPowerupsSystem.SpinSeconds, () => FlyOff(drawn))
            .At(PickPowerupsSystem.SpinSeconds + 0.1f, _machine.ScaleTo(0.6f, 0.25f, Ease.In))
            .At(PickPowerupsSystem.SpinSeconds + 0.1f, _machine.FadeTo(0, 0.25f))
            .Then(() => _machine.Active = false));
    }

    /// <summary>The signs that pass on a drum, in random order. The one at which the drum stops comes only once, at the end.</summary>
    /// <param name="rounds">How often the others pass.</param>
    private IEnumerable<CoopBuffUIConfig> Order(IReadOnlyList<CoopBuffUIConfig> all, PowerupKind drawn, int rounds)
    {
        // With six signs of different kinds and four rounds, the strip has 5 × 4 + 1 = 21 entries.
        // The others are shuffled once, in an array of their own, and each pass repeats that same
        // order.
        CoopBuffUIConfig[] others = [.. all.Where(sign => sign.Kind != drawn)];
        random.Shuffle(others);
        return [.. Enumerable.Repeat(others, rounds).SelectMany(static each => each), .. all.Where(sign => sign.Kind == drawn)];
    }

    /// <summary>
    /// Enlarges the drum at once and lets it spring back, as a jolt on the stop.
    /// </summary>
    private void Land(PowerupDrum drum, ESound sound)
    {
        sounds.PlaySound(sound);
        drum.Object.Transform.Scale = 1.25f;
        drum.Object.Play(drum.Object.ScaleTo(1, 0.3f, Ease.Back));
    }

    private void FlyOff(CoopModificationRouletteData drawn)
    {
        var (good, bad) = (Surprises.GetModificationConfig(drawn.Buff), Surprises.GetModificationConfig(drawn.Debuff));
        Fly(good, isGood: true, MachinePlace + GoodWindow, SignsPlace + CoopModificationSigns.GoodPlace);
        Fly(bad, isGood: false, MachinePlace + BadWindow, SignsPlace + CoopModificationSigns.BadPlace);
        // Waits as long as a flight takes, so the sign at the edge replaces its question mark just
        // as the copy vanishes. A powerup without a config has no flight and keeps the question
        // mark.
        Object.Play(new Sequence().Wait(FlightSeconds).Then(() => signs.Show(good, bad)));
    }

    private void Fly(CoopBuffUIConfig? sign, bool isGood, Vector2 from, Vector2 to)
    {
        if (sign is null) return;
        var flying = new SceneObject("Sign", Rect.At(from.X, from.Y, 0, 0)) { new Sign(new(sign.Icon, isGood, 52)) };
        Object.Add(flying);
        // The vertical difference is swapped because MoveBy counts upwards: from 808 to 439 gives
        // +369. The scale of 0.77 brings the size of 52 down to about 40, the radius used by
        // CoopModificationSigns, so the handover shows no jump.
        flying.Play(new Sequence()
            .Then(flying.MoveBy(new(to.X - from.X, from.Y - to.Y), FlightSeconds, Ease.In), flying.ScaleTo(0.77f, FlightSeconds))
            .Then(flying.Destroy));
    }

    private sealed class Sign(SurpriseLook look) : Behaviour, IDraw
    {
        public void Draw(Painter painter) => painter.Draw(look);
    }

    private sealed record WindowLook(Tones Tones) : Look
    {
        public override void Paint(Painter painter)
        {
            var box = new Box(0, 0, Width, Height, 34);
            painter.Canvas.Fill(box, Tones.Face, 5, Palette.Ink);
            // The inner box is 7 smaller on each side, and its radius drops from 34 to 27 to keep
            // the rim equally wide around the corners.
            painter.Canvas.Fill(box.Inflate(-7) with { Radius = 27 }, new(Palette.Ink, Tones.Lip.Mix(Palette.Ink, 0.45f)));
        }
    }

    private sealed record FrameLook : Look
    {
        public override void Paint(Painter painter)
        {
            var box = new Box(0, 0, Width, Height, 34);
            painter.Canvas.Line(box, 20, new(Palette.Ink, Palette.Ink));
            // Drawn over the wider ink line, which leaves 4.5 units of ink visible on both sides
            // of the gold.
            painter.Canvas.Line(box, 11, Palette.Gold);
        }
    }
}
