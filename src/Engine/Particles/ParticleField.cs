using System.Numerics;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Particles;

/// <summary>Plays particle effects. All their particles are drawn with a few calls, and nothing is allocated while they fly.</summary>
public sealed class ParticleField(Atlas atlas)
{
    private struct State
    {
        public ParticleEffect? Effect;
        public Sprite[] Sprites;
        public float X, Y, Scale, Age, StoppedAt;
        public SKColor? Tint;
        public bool Loops;
        public uint Life;
    }

    private readonly Dictionary<ParticleEffect, Sprite[]> _sprites = [];
    private readonly SpriteBatch _batch = new(atlas);
    private readonly Stack<int> _free = [];
    private State[] _bursts = new State[32];
    private int _used;
    private uint _lives;

    /// <summary>The length of the unit in which the effects' positions are given, in canvas units.</summary>
    public float Unit { get; init; } = 1;

    /// <summary>Starts an effect at a position, whose unit is <see cref="Unit"/> long.</summary>
    /// <param name="tint">Replaces the colours of all layers that have any. Null to keep them.</param>
    /// <param name="loops">Whether the effect goes on until <see cref="Stop"/>.</param>
    /// <returns>The started effect. If another one is nearer than <see cref="ParticleEffect.LeastDistance"/>, one that isn't playing.</returns>
    public Burst Play(ParticleEffect effect, float x, float y, float scale = 1, SKColor? tint = null, bool loops = false)
    {
        if (effect.LeastDistance > 0 && IsCrowded(effect, x, y)) return default;
        if (!_free.TryPop(out var index)) index = _used++;
        if (index == _bursts.Length) Array.Resize(ref _bursts, index * 2);
        _bursts[index] = new()
        {
            Effect = effect,
            Sprites = Sprites(effect),
            X = x,
            Y = y,
            Scale = scale,
            StoppedAt = float.PositiveInfinity,
            Tint = tint,
            Loops = loops,
            Life = ++_lives,
        };
        return new() { Index = index, Life = _lives };
    }

    public void Move(Burst burst, float x, float y)
    {
        if (IsPlaying(burst)) (_bursts[burst.Index].X, _bursts[burst.Index].Y) = (x, y);
    }

    /// <summary>Ends an effect that loops. No new particles appear, and those in flight finish their way.</summary>
    public void Stop(Burst burst)
    {
        ref var state = ref _bursts[burst.Index];
        if (IsPlaying(burst)) state.StoppedAt = Math.Min(state.StoppedAt, state.Age);
    }

    public bool IsPlaying(Burst burst) => burst.Life != 0 && _bursts[burst.Index].Life == burst.Life;

    public void Advance(float seconds)
    {
        for (var i = 0; i < _used; i++)
        {
            ref var burst = ref _bursts[i];
            if (burst.Effect is not { } effect) continue;
            burst.Age += seconds;
            if (burst.Age >= (burst.Loops ? burst.StoppedAt : 0) + effect.Seconds) End(i);
        }
    }

    /// <summary>Draws all particles: first those that cover what is behind them, then those that add light.</summary>
    public void Draw(Painter painter) => Draw(painter, Matrix3x2.Identity);

    /// <inheritdoc cref="Draw(Painter)"/>
    /// <param name="toCanvas">The matrix from the effects' positions to the canvas.</param>
    public void Draw(Painter painter, Matrix3x2 toCanvas)
    {
        Draw(painter, toCanvas, shining: false);
        Draw(painter, toCanvas, shining: true);
    }

    private bool IsCrowded(ParticleEffect effect, float x, float y)
    {
        var least = effect.LeastDistance;
        foreach (ref readonly var burst in _bursts.AsSpan(0, _used))
            if (burst.Effect == effect && Math.Abs(burst.X - x) * Unit < least && Math.Abs(burst.Y - y) * Unit < least) return true;
        return false;
    }

    private void Draw(Painter painter, Matrix3x2 toCanvas, bool shining)
    {
        _batch.Begin(painter, shining);
        for (var i = 0; i < _used; i++)
        {
            ref var burst = ref _bursts[i];
            if (burst.Effect is not { } effect) continue;
            for (var layer = 0; layer < effect.Layers.Length; layer++)
                if (effect.Layers[layer].Shines == shining) Draw(burst, Vector2.Transform(new(burst.X, burst.Y), toCanvas), effect, layer);
        }
        _batch.End();
    }

    private void Draw(in State burst, Vector2 place, ParticleEffect effect, int index)
    {
        var layer = effect.Layers[index];
        var sprite = burst.Sprites[index];
        var perSize = burst.Scale / ((PictureArt)sprite.Artwork).Size;
        var single = layer.Count == 1;
        for (var i = 0; i < layer.Count; i++)
        {
            var turn = burst.Age / effect.Seconds;
            var life = 0;
            if (burst.Loops && single)
            {
                turn = 0.5f - 0.5f * MathF.Cos(turn * MathF.Tau);
            }
            else if (burst.Loops)
            {
                // In an effect that loops, the particles start one after another, so that it never pulses.
                var delay = (i + 0.5f) / layer.Count;
                life = (int)MathF.Floor(turn - delay);
                if (life < 0 || (life + delay) * effect.Seconds > burst.StoppedAt) continue;
                turn -= delay + life;
            }

            var chance = new Chance(burst.Life, index, i, life);
            var spread = (i + 0.5f + (chance.Next() - 0.5f) * 0.5f) / layer.Count - 0.5f;
            var angle = float.DegreesToRadians(layer.Direction + (single ? 0 : spread * layer.Arc));
            var way = single ? 0 : layer.Travel * (1 - (1 - turn) * (1 - turn)) * (0.75f + 0.5f * chance.Next());
            var size = float.Lerp(layer.From, layer.To, turn) * (single ? 1 : 0.8f + 0.4f * chance.Next());
            var alpha = single ? (1 - turn / 2) * Presence(burst, effect.Seconds) : 1 - turn * turn;
            _batch.Add(
                sprite,
                place.X + MathF.Sin(angle) * way * burst.Scale,
                place.Y + (layer.Fall * turn * turn - MathF.Cos(angle) * way) * burst.Scale,
                size * perSize,
                layer.PointsAhead ? angle : 0,
                Colour(burst.Tint, layer.Colours, i),
                alpha);
        }
    }

    /// <summary>The opacity of a single particle. It fades out softly at the end, and also fades in if the effect loops.</summary>
    private static float Presence(in State burst, float seconds)
    {
        var left = burst.Loops ? burst.StoppedAt + seconds - burst.Age : seconds - burst.Age;
        var soft = seconds / 6;
        return Math.Min(1, Math.Min(left, burst.Loops ? burst.Age : soft) / soft);
    }

    private static SKColor? Colour(SKColor? tint, SKColor[] colours, int index) =>
        colours.Length == 0 ? null
        : tint is not { } colour ? colours[index % colours.Length]
        : index % 2 == 0 ? colour : colour.Mix(SKColors.White, 0.4f);

    private void End(int index)
    {
        _bursts[index] = default;
        _free.Push(index);
    }

    private Sprite[] Sprites(ParticleEffect effect)
    {
        if (!_sprites.TryGetValue(effect, out var sprites))
            _sprites[effect] = sprites = Array.ConvertAll(effect.Layers, layer => atlas.Get(new PictureArt(layer.Picture, StoredSize(layer))));
        return sprites;
    }

    /// <summary>
    /// The size at which a layer's picture is kept in the atlas. As there are only a few sizes, layers with the same picture can share it.
    /// </summary>
    private static float StoredSize(ParticleLayer layer) => Math.Max(layer.From, layer.To) switch
    {
        <= 32 => 32,
        <= 72 => 72,
        _ => 144,
    };

    /// <summary>Random numbers from 0 to 1. They are the same in every frame of a particle's life.</summary>
    private struct Chance(uint burst, int layer, int particle, int life)
    {
        private uint _state = (burst * 0x9E3779B1) ^ ((uint)layer * 0x85EBCA77) ^ ((uint)particle * 0xC2B2AE3D) ^ ((uint)life * 0x27D4EB2F);

        public float Next()
        {
            _state += 0x6D2B79F5;
            var mixed = (_state ^ (_state >> 15)) * (_state | 1);
            mixed ^= mixed + (mixed ^ (mixed >> 7)) * (mixed | 61);
            return ((mixed ^ (mixed >> 14)) >> 8) / 16777216f;
        }
    }
}
