/*
 * Draws a marching crowd of sprites and a field of particles, both from one shared atlas. OnAwake
 * makes the atlas, loads the pictures and starts looping effects, so it has to run before the
 * first Update or Draw. From then on Update only moves the clock and the particles, and Draw works
 * out each sprite's place from that clock, so no sprite stores a position.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Particles;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Dev.Kit;

/// <summary>The page of the widget kit with 300 moving sprites and 500 particles: more than any battle shows.</summary>
internal sealed class CrowdPage : Behaviour, IUpdate, IDraw
{
    private const int Sprites = 300, Particles = 500;

    private static readonly string[] Pictures =
    [
        "units/0-usual",
        "units/0-usual-b",
        "units/1-fast",
        "units/2-strong",
        "units/4-mutagen",
        "towers/21-electrician",
    ];

    private Atlas _atlas = null!;
    private SpriteBatch _batch = null!;
    private ParticleField _particles = null!;
    private Sprite[] _sprites = [];
    private float _time;

    public static SceneObject Create() => new("Crowd", Rect.Fill(bottom: 178))
    {
        Notes.Heading($"{Sprites} SPRITES AND {Particles} PARTICLES", 20),
        new SceneObject("Field", Rect.Fill(top: 80)) { new CrowdPage() },
    };

    public void Update(float deltaTime)
    {
        _time += deltaTime;
        _particles.Advance(deltaTime);
    }

    public void Draw(Painter painter)
    {
        _batch.Begin(painter);
        for (var i = 0; i < Sprites; i++)
        {
            // Rows from the back to the front, each walking its own way.
            var (row, column) = (i / 15, i % 15);
            // Fifteen columns 80 apart make exactly 1200, so the wrap leaves no gap in a row. In
            // row 0, column 14 starts at 1120 - 60 = 1060, and after 2 seconds (1120 + 80) % 1200
            // - 60 puts it back at -60.
            var way = (column * 80 + _time * (40 + row % 3 * 25)) % 1200 - 60;
            var step = MathF.Sin(_time * 8 + i);
            _batch.Add(_sprites[i % _sprites.Length], row % 2 == 0 ? way : 1080 - way, 70 + row * 76 - MathF.Abs(step) * 7, 1, step * 0.08f);
        }
        _batch.End();
        _particles.Draw(painter);
    }

    protected override void OnAwake()
    {
        _atlas = new();
        (_batch, _particles) = (new(_atlas), new(_atlas));
        _sprites = [.. Pictures.Select(picture => _atlas.Get(new PictureArt(picture, 96)))];
        ParticleEffect[] effects = [Effects.Poison, Effects.Burn, Effects.Frost, Effects.Buff, Effects.Portal, Effects.Coins];
        // Goes round the effects until their layers add up to 500, which the last one may
        // overshoot. The fractions scatter them: i = 1 lands near (785, 943).
        for (int i = 0, count = 0; count < Particles; i++)
        {
            var effect = effects[i % effects.Length];
            _particles.Play(effect, 60 + i * 0.7549f % 1 * 960, 100 + i * 0.5698f % 1 * 1480, 0.8f, loops: true);
            count += effect.Layers.Sum(static layer => layer.Count);
        }
    }

    protected override void OnDestroyed() => _atlas.Dispose();
}
