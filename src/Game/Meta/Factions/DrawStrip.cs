using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Factions;

/// <summary>A band of pictures that runs past a window and stops at the drawn one.</summary>
public sealed class DrawStrip(string drawn, IReadOnlyList<string> others, float size, SoundController sounds, Random random) : Behaviour
{
    private const int Rounds = 14;
    private const float Seconds = 2.6f, Pitch = 2;

    private readonly SceneObject _band = new("Band", Rect.Centre(0, 0));
    private Tween? _run;

    public bool IsRunning => _run is { IsPlaying: true };

    /// <summary>Raised when the band has stopped.</summary>
    public event Action? Stopped;

    /// <summary>Puts the band at its start, where the drawn picture can't be seen yet.</summary>
    public void Rewind() => _band.Rect!.Position = new(Rounds * size * Pitch, 0);

    /// <summary>Starts the run, which takes some seconds and ends at the drawn picture.</summary>
    public void Run()
    {
        Rewind();
        _run = Object.Play(new Sequence().Then(_band.MoveTo(Vector2.Zero, Seconds, Ease.Out)).Then(Stop));
    }

    /// <summary>Ends the run at once.</summary>
    public void Skip()
    {
        if (!IsRunning) return;
        _run!.Stop();
        _band.Rect!.Position = Vector2.Zero;
        Stop();
    }

    protected override void OnAwake()
    {
        Object.Add(Parts.Show(Rect.Fill(), new FlatLook(new(Palette.Ink.Fade(0.55f), Palette.Ink.Fade(0.35f)))));
        var frame = size + 70;
        Object.Add(Parts.Show(Rect.Centre(frame, frame), new FlatLook(new(SKColors.White.Fade(0.95f), Palette.Purple.Shine)) { Radius = 40 }));
        Object.Add(_band);
        // In a fixed order, so that the player never sees the same picture twice at a time.
        string[] passing = [.. others];
        random.Shuffle(passing);
        for (var i = -Rounds - 2; i <= 2; i++)
        {
            var picture = i == 0 ? drawn : passing[(i + Rounds + 2) % passing.Length];
            _band.Add(new SceneObject(
                i == 0 ? "Drawn" : "Other", new() { AnchorMin = new(0.5f), AnchorMax = new(0.5f), Position = new(i * size * Pitch, 0), Size = new(size, size) })
            {
                new Picture(picture),
            });
        }
        Object.Add(new SceneObject("Window", Rect.Centre(frame, frame)) { new Visual(new WindowLook()) });
    }

    private void Stop()
    {
        sounds.PlaySound(ESound.UX_FactionBuff);
        Stopped?.Invoke();
    }

    private sealed record WindowLook : Look
    {
        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            var box = new Box(0, 0, Width, Height, 40);
            canvas.Line(box.Inflate(2), 30, new Shade(Palette.Ink, Palette.Ink));
            canvas.Line(box, 18, new Shade(Palette.Yellow.Light, Palette.Yellow.Full));
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                var x = Width / 2 + side * (Width / 2 + 4);
                canvas.Fill(
                    [new(x + side * 52, Height / 2 - 44), new(x - side * 10, Height / 2), new(x + side * 52, Height / 2 + 44)],
                    Palette.Red.Face,
                    6,
                    Palette.Ink);
            }
        }

        protected override (float Sides, float Below) Overhang => (70, 20);
    }
}
