using System.Globalization;
using Corvane.App.Languages;
using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Battle.View.Hud;

/// <summary>Between the boards: which wave it is, which boss it brings, and when.</summary>
public sealed class WaveHud(ScopeWorld battle, LocalizationManager texts) : Behaviour, IUpdate
{
    private const float SecondsForAFace = 0.15f;

    private readonly Label _wave = new("", Lettering.Loud(30, Palette.YellowText)), _state = new("", Lettering.Loud(34));
    private readonly Picture _boss = new("bosses/nippy");
    private (int Wave, int Seconds, bool IsFight) _shown = (-1, 0, false);

    public void Update(float deltaTime)
    {
        if (battle.World.First<CommonWavesData>() is not { } state) return;
        ref var waves = ref state.Get<CommonWavesData>();
        ShowBoss(state);

        var isFight = state.Has<FightBossPhase>();
        var now = (waves.WaveNumber, Math.Max((int)MathF.Ceiling(waves.LastMobSpawnTimeForBossPhase - waves.TimeSinceStartWave), 0), isFight);
        if (now == _shown) return;
        _shown = now;
        _wave.Text = Text("WAVE_N").Replace("{[value]}", now.WaveNumber.ToString(CultureInfo.InvariantCulture), StringComparison.Ordinal).ToUpperInvariant();
        _state.Text = isFight ? Text("BOSS_FIGHT") : Text("BOSS_COMING").Replace("{[value]}", $"{now.Item2 / 60}:{now.Item2 % 60:00}", StringComparison.Ordinal);
    }

    protected override void OnAwake()
    {
        Object.Add(Parts.Panel(Rect.Fill()));
        Object.Add(new SceneObject("Boss", Rect.At(-2, -22, 112, 112)) { _boss });
        Object.Add(new SceneObject("Number", Rect.At(110, 4, 290, 40)) { _wave });
        Object.Add(new SceneObject("State", Rect.At(110, 38, 290, 42)) { _state });
    }

    /// <summary>Faces follow each other until the roulette stops.</summary>
    private void ShowBoss(Entity state)
    {
        if (state.Has<RandomizeBoss>() && state.Get<RandomizeBoss>() is { WaveConfig.AvailableBosses: { Count: > 0 } bosses, LastTimeAnimation: > 1 } roulette)
            _boss.Name = bosses[(int)(roulette.LastTimeAnimation / SecondsForAFace) % bosses.Count].Icon;
        else if (state.Has<RandomizeBoss>() && state.Get<RandomizeBoss>().SelectedBosses is [var selected, ..]) _boss.Name = selected.Icon;
        else if (state.Has<ComingBoss>() && state.Get<ComingBoss>().PickedBosses is [var coming, ..]) _boss.Name = coming.Icon;
    }

    private string Text(string key) => texts.GetLocalization(key, "Battle");
}
