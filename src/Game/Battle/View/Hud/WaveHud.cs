using Corvane.Battle.Components;
using Corvane.Config.Waves;
using Corvane.Ecs;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// Shows the number of the wave, its bosses, and how long it takes until they come. In co-op, it also shows which wave is the last.
/// </summary>
public sealed class WaveHud(ScopeWorld battle, LocalizationManager texts) : Behaviour, IUpdate
{
    /// <summary>The lower edge of the bar between both boards, in canvas units.</summary>
    public const float Bottom = 830;

    private readonly Label _wave = new("", Lettering.Loud(30, Palette.YellowText)),
        _state = new("", Lettering.Loud(34)),
        _names = new("", Lettering.Loud(28, Palette.SoftText)) { Align = TextAlign.Left };
    private readonly Picture _first = new(""), _second = new("");
    private SceneObject _panel = null!;
    private (int Wave, int Left, int Pause, bool IsFight) _shown = (-1, 0, 0, false);

    /// <summary>The picture of the wave's first boss.</summary>
    public SceneObject Boss => _first.Object;

    /// <summary>Raised when the player taps a boss to read about it.</summary>
    public event Action<UnitConfig>? Tapped;

    public void Update(float deltaTime)
    {
        if (battle.World.First<CommonWavesData>() is not { } state) return;
        var (wave, bosses) = (state.Get<CommonWavesData>(), GetBosses(state));
        // Hidden while the roulette still turns.
        _panel.Active = bosses.Length > 0 && !state.Has<RandomizeBoss>();
        if (bosses.Length > 0) ShowBosses(bosses[0].Icon, bosses[^1].Icon, bosses.Length > 1);

        var (left, pause) = state.Has<COOPWavesData>() && state.Get<COOPWavesData>() is var stage
            ? (stage.LastWaveInRoundIndex - wave.WaveNumber, (int)MathF.Ceiling(stage.IntervalBeforeWave))
            : ((int)MathF.Ceiling(wave.TimeBeforeBossPhase), 0);
        var now = (wave.WaveNumber, Math.Max(left, 0), Math.Max(pause, 0), state.Has<FightBossPhase>());
        if (now == _shown) return;
        _shown = now;
        if (state.Has<COOPWavesData>()) ShowStage(state.Get<COOPWavesData>());
        else ShowTime();
    }

    protected override void OnAwake()
    {
        Object.Add(_panel = Parts.Panel(
            Rect.Fill(),
            new SceneObject("First boss", Rect.At(-2, -22, 112, 112)) { _first },
            new SceneObject("Second boss", Rect.At(310, -22, 112, 112)) { _second },
            new SceneObject("Number", Rect.At(110, 4, 290, 40)) { _wave },
            new SceneObject("State", Rect.At(110, 38, 290, 42)) { _state },
            new SceneObject("Names", Rect.At(8, 92, 256, 44)) { _names }));
        _panel.Add(Opener(0));
        _second.Object.Add(Opener(1));
        _panel.Active = false;
    }

    /// <summary>An area that opens the page of a boss.</summary>
    /// <param name="number">The index of the boss in the wave.</param>
    private PointerArea Opener(int number) => new(() =>
    {
        if (battle.World.First<CommonWavesData>() is { } state && GetBosses(state).ElementAtOrDefault(number) is { } boss) Tapped?.Invoke(boss);
    });

    /// <summary>The bosses of this wave, or of this round in co-op.</summary>
    private static UnitConfig[] GetBosses(Entity state) =>
        state.Has<COOPWavesData>() ? state.Get<COOPWavesData>().Bosses
        : state.Has<ComingBoss>() ? state.Get<ComingBoss>().PickedBosses
        : [];

    private void ShowBosses(string first, string second, bool areTwo)
    {
        (_first.Name, _second.Name, _second.Object.Active) = (first, second, areTwo);
        var width = areTwo ? 200 : 290;
        _wave.Rect.Put(new(110, 4), new(width, 40));
        _state.Rect.Put(new(110, 38), new(width, 42));
    }

    private void ShowTime()
    {
        _wave.Text = Text("WAVE_N").With(_shown.Wave).ToUpper(texts);
        _state.Text = _shown.IsFight ? Text("BOSS_FIGHT") : Text("BOSS_COMING").With($"{_shown.Left / 60}:{_shown.Left % 60:00}");
    }

    private void ShowStage(in COOPWavesData stage)
    {
        _wave.Text = texts.GetLocalization("BATTLE_SCREEN_COOP_WAVES_TEXT").With(_shown.Wave, stage.LastWaveIndex).ToUpper(texts);
        _state.Text = _shown.Pause > 0 ? Text("NEXT_WAVE").With(_shown.Pause)
            : _shown.IsFight ? Text("BOSS_FIGHT")
            : texts.GetLocalization("WAVES_TILL_BOSS", "Ui").With(_shown.Left);
        _names.Text = string.Join(" + ", stage.Bosses.Select(boss => texts.GetLocalization(boss.NameKey)));
    }

    private string Text(string key) => texts.GetLocalization(key, "Battle");
}
