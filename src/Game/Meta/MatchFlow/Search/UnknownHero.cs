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
    private Visual _figure = null!;

    public void Update(float deltaTime) => _figure.Look = _shapes[(int)(Stage.Clock.RealTime / ShapeSeconds) % _shapes.Length];

    protected override void OnAwake()
    {
        var size = Rect.Width;
        Object.Add(new SceneObject("Shape", Rect.Fill()) { (_figure = new(_shapes[0])) });
        Object.Add(Parts.Text(Rect.At(0.14f * size, 0.22f * size, 0.64f * size, 0.64f * size), "?", Lettering.Loud(0.53f * size)));
    }
}
