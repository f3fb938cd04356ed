using Corvane.Battle.View.Hud;
using Corvane.Engine.Drawing;
using Corvane.Engine.Particles;
using Corvane.Engine.Text;
using Corvane.Ui.Kit.Figures;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Board;

/// <summary>What everything on the boards is drawn with, shared by all of it. A battle that nobody watches has none.</summary>
public sealed class BattleLooks(Assets assets, LocalizationManager texts, BattleSetup setup) : IDisposable
{
    /// <summary>How long the world's unit is on the canvas.</summary>
    public const float WorldUnit = 160;

    public Atlas Atlas { get; } = new();

    /// <summary>For the object that holds the boards.</summary>
    public Quake Quake { get; } = new();

    public ParticleField Particles => field ??= new(Atlas) { Unit = WorldUnit };

    public FloatingNumbers Numbers => field ??= new(Atlas, assets.Fonts) { Unit = WorldUnit };

    public LightningGlow Lightning => field ??= new(Atlas);

    /// <summary>For the health over the units.</summary>
    public SpriteText Letters => field ??= new SpriteText(Atlas, assets.Fonts, UnitFigure.NumberStyle).With("0123456789.KMBT");

    public HealthLabels HealthLabels { get; } = new();

    /// <summary>A number as it flies over the boards.</summary>
    public string Write(long value) => texts.Amount(value);

    /// <summary>What is written over a shot that did nothing.</summary>
    public string Miss => field ??= texts.GetLocalization("MISS", "Battle").ToUpper(texts);

    /// <summary>How high something at a height of the canvas can be seen: the bar over it would hide the rest.</summary>
    public float CeilingOver(float y) => y > WaveHud.Bottom && !setup.IsCoop ? WaveHud.Bottom : OpponentHud.Height;

    public void Dispose() => Atlas.Dispose();
}
