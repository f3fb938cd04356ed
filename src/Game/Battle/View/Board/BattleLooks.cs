using Corvane.Battle.View.Hud;
using Corvane.Engine.Drawing;
using Corvane.Engine.Particles;
using Corvane.Engine.Text;
using Corvane.Ui.Kit.Figures;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Board;

/// <summary>What all views of the boards draw with and share, such as sprites and particles. A battle that nobody watches has none.</summary>
public sealed class BattleLooks(Assets assets, LocalizationManager texts, BattleSetup setup) : IDisposable
{
    /// <summary>The length of one board unit on the canvas, in canvas units.</summary>
    public const float WorldUnit = 160;

    public Atlas Atlas { get; } = new();

    /// <summary>Shakes the boards. It is a component of the object that holds them.</summary>
    public Quake Quake { get; } = new();

    public ParticleField Particles => field ??= new(Atlas) { Unit = WorldUnit };

    public FloatingNumbers Numbers => field ??= new(Atlas, assets.Fonts) { Unit = WorldUnit };

    public LightningGlow Lightning => field ??= new(Atlas);

    /// <summary>The characters in which the health over units is written.</summary>
    public SpriteText Letters => field ??= new SpriteText(Atlas, assets.Fonts, UnitFigure.NumberStyle).With("0123456789.KMBT");

    public HealthLabels HealthLabels { get; } = new();

    /// <summary>A number as text, in the form in which it flies over the boards.</summary>
    public string Write(long value) => texts.Amount(value);

    /// <summary>The word over a shot that has missed.</summary>
    public string Miss => field ??= texts.GetLocalization("MISS", "Battle").ToUpper(texts);

    /// <summary>
    /// The lower edge of the bar above a height of the canvas, in canvas units. What is drawn higher than that is hidden by the bar.
    /// </summary>
    public float CeilingOver(float y) => y > WaveHud.Bottom && !setup.IsCoop ? WaveHud.Bottom : OpponentHud.Height;

    public void Dispose() => Atlas.Dispose();
}
