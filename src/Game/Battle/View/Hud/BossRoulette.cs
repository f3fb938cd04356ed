/*
 * Runs the roulette from the countdown in RandomizeBoss. Update waits until the time left is short
 * enough and the bosses are chosen, then Begin resets the panel and starts the sound. From then
 * on, the time passed since Begin is compared with the ticks of that sound: each tick shows other
 * faces through ShowFaces, and the last one calls Reveal. The panel disappears when RandomizeBoss
 * is gone or the battle has ended, and its Active flag is also what tells Update whether a
 * roulette is running.
 */
using Corvane.Battle.Components;
using Corvane.Config.Waves;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// A roulette that shows which boss a wave brings: faces of bosses follow each other, ever slower and in time with the sound, until only
/// the one that comes remains.
/// </summary>
public sealed class BossRoulette(
    ScopeWorld battle, BattleSetup setup, LocalizationManager texts, SoundController sounds, SoundsConfig config) : Behaviour, IUpdate
{
    /// <summary>
    /// How many seconds before the start of the wave the roulette appears. It begins when both players have been introduced, and leaves the
    /// chosen boss in sight for a moment.
    /// </summary>
    public const float MostSeconds = 3.6f;

    /// <summary>How many seconds the panel stays invisible at first, while it is painted.</summary>
    private const float UnseenSeconds = 0.06f;

    /// <summary>
    /// The moments at which the face changes, in seconds from the start of the sound. They have to
    /// ascend, because Update stops at the first one that isn't due.
    /// </summary>
    private readonly IReadOnlyList<float> _ticks = config.GetTicks(ESound.UX_BossRoulette);
    private readonly Visual _title = new(new RibbonLook("", Palette.Purple));
    private readonly Label _name = new("", Lettering.Loud(52)), _secondName = new("", Lettering.Loud(52));
    private readonly Picture _first = new(""), _second = new("");
    /// <summary>How many hearts each boss takes when it reaches the house.</summary>
    private readonly Visual _firstHearts = new(new CurrencyLook("ui/heart", "")), _secondHearts = new(new CurrencyLook("ui/heart", ""));
    /// <summary>
    /// Holds both faces with their hearts, so that Reveal can scale them together.
    /// </summary>
    private readonly SceneObject _bosses = new("Bosses", Rect.At(0, 50, 680, 190));
    /// <summary>The faces of all bosses that can come. With alpha 0, they are painted before the roulette shows them.</summary>
    private readonly SceneObject _faces = new("Faces", Rect.At(0, 0, 190, 190)) { Alpha = 0 };
    private SceneObject _panel = null!;
    /// <summary>
    /// The countdown's value when the roulette began. The time passed is this minus the present
    /// value.
    /// </summary>
    private float _begin;
    /// <summary>
    /// The index of the last tick that was shown, or -1 before the first.
    /// </summary>
    private int _face;

    public void Update(float deltaTime)
    {
        if (battle.World.First<RandomizeBoss>() is not { } state || battle.World.First<EndBattleState>() is not null)
        {
            // Besides hiding the panel, this lets the next wave begin a new roulette.
            _panel.Active = false;
            return;
        }
        var roulette = state.Get<RandomizeBoss>();
        if (roulette.LastTimeAnimation > MostSeconds || roulette.SelectedBosses is not { Length: > 0 } chosen) return;
        if (!_panel.Active) Begin(state.Get<CommonWavesData>().WaveNumber, roulette, chosen.Length);

        // Several ticks may pass in one slow frame, and only the latest counts. With ticks at 0,
        // 0.1 and 0.25, a begin at 3.6 and 3.3 seconds left, 0.3 have passed and the face goes
        // straight to 2.
        var face = _face;
        while (face + 1 < _ticks.Count && _ticks[face + 1] <= _begin - roulette.LastTimeAnimation) face++;
        // Also keeps Reveal from running again, since the face stays at the last tick.
        if (face == _face) return;
        _face = face;
        if (face == _ticks.Count - 1) Reveal(chosen);
        else ShowFaces(roulette.WaveConfig.AvailableBosses, face);
    }

    protected override void OnAwake()
    {
        _panel = new("Panel", Rect.Fill())
        {
            new Visual(new PanelLook(Palette.DarkPanel) { Radius = 60 }),
            new SceneObject("Rays", Rect.Fill(20, 20, 20, 20)) { new Rays(Palette.Purple.Light.Fade(0.4f)) { Radius = 360, DegreesPerSecond = 20 } },
            _bosses,
            new SceneObject("Name", Rect.At(20, 232, 640, 64)) { _name },
            new SceneObject("Second name", Rect.At(364, 232, 296, 64)) { _secondName },
            new SceneObject("Title", Rect.At(190, -34, 300, 76)) { _title },
        };
        _bosses.Add(new SceneObject("First", Rect.At(0, 0, 190, 190)) { _first, HeartsBeside(_firstHearts) });
        _bosses.Add(new SceneObject("Second", Rect.At(0, 0, 190, 190)) { _second, HeartsBeside(_secondHearts) });
        _bosses.Add(_faces);
        // Has to start inactive, because Update calls Begin only then.
        _panel.Active = false;
        Object.Add(_panel);
    }

    /// <summary>
    /// Begins at 164 of the face's 190, so the hearts overlap its right edge and stick out beside
    /// it.
    /// </summary>
    private static SceneObject HeartsBeside(Visual hearts) => new("Hearts", Rect.At(164, 92, 124, 54)) { hearts };

    /// <summary>
    /// Undoes what the last Reveal left behind, as the same panel serves every wave.
    /// </summary>
    private void Begin(int wave, in RandomizeBoss roulette, int count)
    {
        (_begin, _face) = (roulette.LastTimeAnimation, -1);
        _faces.Clear();
        foreach (var boss in roulette.WaveConfig.AvailableBosses) _faces.Add(Parts.Picture(Rect.Fill(), boss.Icon));
        _title.Look = new RibbonLook(texts.GetLocalization("WAVE_N", "Battle").With(wave).ToUpper(texts), Palette.Purple);
        _name.Text = count > 1 ? texts.GetLocalization("BOSS_TWO", "Battle") : "";
        // Back to the full width, which Reveal narrows to 296 when there are two names.
        _name.Rect.Put(new(20, 232), new(640, 64));
        _secondName.Text = "";
        _second.Object.Active = count > 1;
        _firstHearts.Object.Active = _secondHearts.Object.Active = false;
        // A single boss stands in the middle: (680 - 190) / 2 = 245. Two stand at 50 and 372,
        // which leaves room for the hearts beside each.
        _first.Object.Rect!.Put(new(count > 1 ? 50 : 245, 0), new(190));
        _second.Object.Rect!.Put(new(372, 0), new(190));
        _panel.Active = true;
        (_panel.Alpha, _panel.Transform.Scale) = (0, 0.6f);
        Object.Play(new Sequence().Wait(UnseenSeconds).Then(_panel.FadeTo(1, 0.05f), _panel.ScaleTo(1, 0.3f, Ease.Back)));
        // Has to start in the same frame in which _begin is taken, or faces and sound would drift
        // apart.
        sounds.PlaySound(ESound.UX_BossRoulette);
    }

    /// <summary>
    /// Shows two neighbours in the list and starts over at its end: with three bosses, face 2 shows
    /// the third and the first. The list must not be empty, because its length is the divisor.
    /// </summary>
    private void ShowFaces(IReadOnlyList<UnitConfig> bosses, int face) =>
        (_first.Name, _second.Name) = (bosses[face % bosses.Count].Icon, bosses[(face + 1) % bosses.Count].Icon);

    /// <summary>
    /// With one boss, first and last are the same, and the second face stays hidden together with
    /// its hearts. Of more than two, only the first and the last would be shown.
    /// </summary>
    private void Reveal(UnitConfig[] chosen)
    {
        (_first.Name, _second.Name) = (chosen[0].Icon, chosen[^1].Icon);
        _firstHearts.Object.Active = _secondHearts.Object.Active = true;
        (_firstHearts.Look, _secondHearts.Look) = (Describe(chosen[0]), Describe(chosen[^1]));
        _name.Text = texts.GetLocalization(chosen[0].NameKey);
        if (chosen.Length > 1)
        {
            // The first name makes room for the second, which starts at x = 364.
            _name.Rect.Put(new(20, 232), new(296, 64));
            _secondName.Text = texts.GetLocalization(chosen[^1].NameKey);
        }
        // Jumps to a larger size and shrinks back, which stresses the final faces.
        _bosses.Transform.Scale = 1.35f;
        Object.Play(_bosses.ScaleTo(1, 0.3f, Ease.OutQuad));
    }

    /// <summary>
    /// The loss comes from the battle's setup and not from the boss alone. A boss that takes 2
    /// hearts gets the text "−2".
    /// </summary>
    private CurrencyLook Describe(UnitConfig boss) => new("ui/heart", $"−{setup.GetHeartsTakenBy(boss)}");
}
