using Corvane.Config;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Particles;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit.Figures;
using SkiaSharp;
using Presets = Corvane.Ui.Kit.Figures.Effects;

namespace Corvane.Battle.View.Board;

/// <summary>Draws a visual effect at its scene object, as particles or as a picture.</summary>
public sealed class VfxView(BattleLooks looks, VfxConfig config) : Behaviour, IWorldDraw, ILateUpdate, IVfxBehaviour
{
    private static readonly Dictionary<string, ParticleEffect> ByName = new()
    {
        ["hit"] = Presets.Hit, ["flash"] = Presets.Flash, ["blast"] = Presets.Blast, ["burn"] = Presets.Burn, ["frost"] = Presets.Frost,
        ["poison"] = Presets.Poison,
        ["shock"] = Presets.Shock, ["buff"] = Presets.Buff, ["curse"] = Presets.Curse, ["puff"] = Presets.Puff, ["splat"] = Presets.Splat,
        ["portal"] = Presets.Portal, ["coins"] = Presets.Coins,
    };

    /// <summary>A factor on the size of all particles, as effects on the boards are smaller than the presets.</summary>
    private const float Size = 0.6f;

    /// <summary>The seconds that a picture needs to shrink at its end.</summary>
    public const float ShrinkSeconds = 0.4f;

    private const float GrowSeconds = 0.3f;

    /// <summary>Whether something can be drawn for this look.</summary>
    public static bool Knows(string look) => ByName.ContainsKey(look) || look.Contains('/') || look == BattleTemplates.Lightning;

    private readonly ParticleEffect? _effect = ByName.GetValueOrDefault(config.Look);
    private readonly SKColor? _tint = config.Tint is { } tint ? SKColor.Parse(tint) : null;
    private Burst _burst;
    private bool _began;
    private double _start, _end;

    private bool Loops => config.InfLifeTime || _effect is not null && config.LifeTime > _effect.Seconds * 1.5f;

    public void LateUpdate(float deltaTime)
    {
        if (_effect is null || config.IsOnGround) return;
        var place = Transform.Position;
        if (!_began)
        {
            _burst = looks.Particles.Play(_effect, place.X, place.Y, config.Scale * Size, _tint, Loops);
            if (config.Quake > 0) looks.Quake.Begin(config.Quake);
            if (config.Id == VfxIds.Miss) looks.Numbers.Add(NumberKind.Miss, looks.Miss, place.X, place.Y);
        }
        else looks.Particles.Move(_burst, place.X, place.Y);
        _began = true;
    }

    public void DrawGround(WorldPainter painter)
    {
        if (!config.IsOnGround) return;
        var place = painter.ToCanvas(Transform.Position);
        painter.Sprites.Add(Picture, place.X, place.Y, Presence, tint: _tint);
    }

    public void Draw(WorldPainter painter)
    {
        if (config.IsOnGround || _effect is not null) return;
        var place = painter.ToCanvas(Transform.Position);
        if (config.Circling > 0) DrawCircling(painter, place);
        else if (config.Look.Contains('/')) painter.Sprites.Add(Picture, place.X, place.Y - 30, Presence, tint: _tint);
    }

    public void Clear()
    {
        _end = Math.Min(_end, Stage.Clock.Time);
        if (_began && Loops) looks.Particles.Stop(_burst);
    }

    public void Reset() => (_began, _start, _end) = (false, Stage.Clock.Time, double.PositiveInfinity);

    private Sprite Picture => field ??= looks.Atlas.Get(new PictureArt(config.Look, 56 * config.Scale));

    /// <summary>The size of a picture: it grows from 0 to 1 with a bounce, and shrinks at the end if there is time for it.</summary>
    private float Presence => Stage.Clock.Time is var now && now > _end
        ? Math.Max(1 - (float)(now - _end) / ShrinkSeconds, 0)
        : Ease.Back(Math.Min((float)(now - _start) / GrowSeconds, 1));

    /// <summary>
    /// Draws pictures that circle around the effect. The circle is seen from above at an angle: it is flat, and pictures at the back are smaller.
    /// </summary>
    private void DrawCircling(WorldPainter painter, SKPoint place)
    {
        const float breadth = 62, height = 24, turnSeconds = 2.5f;
        var time = Stage.Clock.Time;
        for (var i = 0; i < config.Circling; i++)
        {
            var (sine, cosine) = MathF.SinCos(time.Lap(turnSeconds, i / (double)config.Circling) * MathF.Tau);
            var wobble = 5 * time.Swing(9, i * 2);
            painter.Sprites.Add(Picture, place.X + breadth * cosine, place.Y - 30 + height * sine + wobble, 1 + 0.2f * sine, tint: _tint);
        }
    }

    protected override void OnEnabled() => Reset();

    protected override void OnDisabled() => Clear();
}

/// <summary>Draws lightning, particles and flying numbers above all that stands on the boards.</summary>
public sealed class BattleEffects(BattleLooks looks) : Behaviour, IWorldDraw, IUpdate
{
    public void Update(float deltaTime)
    {
        looks.Particles.Advance(deltaTime);
        looks.Lightning.Advance(deltaTime);
        looks.Numbers.Advance(deltaTime);
    }

    public void Draw(WorldPainter painter) => looks.Lightning.Draw(painter, Stage.Clock.Time);

    public void DrawSigns(WorldPainter painter)
    {
        looks.Particles.Draw(painter.Painter, painter.Matrix);
        looks.Numbers.Draw(painter.Painter, painter.Matrix);
    }
}
