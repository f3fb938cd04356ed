using System.Globalization;
using Corvane.App.Languages;
using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Config.Waves;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Battle.View.Hud;

/// <summary>Between the boards: which wave it is, which boss it brings, and when.</summary>
public sealed class WaveHud(ScopeWorld battle, LocalizationManager texts) : Behaviour, IUpdate
{
    private readonly Label _wave = new("", Lettering.Loud(30, Palette.YellowText)), _state = new("", Lettering.Loud(34));
    private readonly Picture _first = new(""), _second = new("");
    private SceneObject _panel = null!;
    private (int Wave, int Seconds, bool IsFight) _shown = (-1, 0, false);

    /// <summary>The player wants to know more about the coming boss.</summary>
    public event Action<UnitConfig>? Tapped;

    public void Update(float deltaTime)
    {
        if (battle.World.First<CommonWavesData>() is not { } state) return;
        ref var waves = ref state.Get<CommonWavesData>();
        // Else nobody knows yet who comes.
        _panel.Active = state.Has<ComingBoss>() && !state.Has<RandomizeBoss>();
        if (state.Has<ComingBoss>() && state.Get<ComingBoss>().PickedBosses is [var first, ..] bosses) ShowBosses(first.Icon, bosses[^1].Icon, bosses.Length > 1);

        var isFight = state.Has<FightBossPhase>();
        var now = (waves.WaveNumber, Math.Max((int)MathF.Ceiling(waves.LastMobSpawnTimeForBossPhase - waves.TimeSinceStartWave), 0), isFight);
        if (now == _shown) return;
        _shown = now;
        _wave.Text = Text("WAVE_N").Replace("{[value]}", now.WaveNumber.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal).ToUpperInvariant();
        _state.Text = isFight ? Text("BOSS_FIGHT") : Text("BOSS_COMING").Replace("{[value]}", $"{now.Item2 / 60}:{now.Item2 % 60:00}", StringComparison.Ordinal);
    }

    protected override void OnAwake()
    {
        Object.Add(_panel = Parts.Panel(
            Rect.Fill(),
            new SceneObject("First boss", Rect.At(-2, -22, 112, 112)) { _first },
            new SceneObject("Second boss", Rect.At(310, -22, 112, 112)) { _second },
            new SceneObject("Number", Rect.At(110, 4, 290, 40)) { _wave },
            new SceneObject("State", Rect.At(110, 38, 290, 42)) { _state }));
        var area = new PointerArea();
        area.Clicked += () =>
        {
            if (battle.World.First<ComingBoss>() is { } state && state.Get<ComingBoss>().PickedBosses is [var boss, ..]) Tapped?.Invoke(boss);
        };
        _panel.Add(area);
        _panel.Active = false;
    }

    private void ShowBosses(string first, string second, bool areTwo)
    {
        (_first.Name, _second.Name, _second.Object.Active) = (first, second, areTwo);
        var width = areTwo ? 200 : 290;
        _wave.Rect.Put(new(110, 4), new(width, 40));
        _state.Rect.Put(new(110, 38), new(width, 42));
    }

    private string Text(string key) => texts.GetLocalization(key, "Battle");
}
