using Corvane.Config;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>A widget that shows the silhouettes of all heroes in quick succession, while the hero is unknown.</summary>
internal sealed class UnknownHero(GameConfig config, SKColorFilter colour) : Behaviour, IUpdate
{
    private const double ShapeSeconds = 0.15;

    private readonly FigureLook[] _shapes = [.. config.HeroesConfig.Heroes.Select(hero => new FigureLook(hero.PreviewSprite, colour))];
    private Visual _figure = null!, _next = null!;

    public void Update(float deltaTime)
    {
        var shape = (int)(Stage.Clock.RealTime / ShapeSeconds);
        (_figure.Look, _next.Look) = (_shapes[shape % _shapes.Length], _shapes[(shape + 1) % _shapes.Length]);
    }

    protected override void OnAwake()
    {
        var size = Rect.Width;
        Object.Add(new SceneObject("Shape", Rect.Fill()) { (_figure = new(_shapes[0])) });
        var next = new SceneObject("Next shape", Rect.Fill()) { (_next = new(_shapes[0])) };
        // So the next silhouette is painted before its turn.
        next.Alpha = 0;
        Object.Add(next);
        Object.Add(Parts.Text(Rect.At(0.14f * size, 0.22f * size, 0.64f * size, 0.64f * size), "?", Lettering.Loud(0.53f * size)));
    }
}
