using Corvane.Battle.Components;
using Corvane.Battle.Powerups;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>Announces in large letters what changes the battle: a wave and its armour, a boss fight, a lost heart.</summary>
public sealed class Announcer(ScopeWorld battle, LocalizationManager texts) : Behaviour, IUpdate
{
    private enum Phase { Draw, Units, Bosses }

    private const float Seconds = 1.5f;

    private readonly Queue<(string Text, Shade Colour)> _waiting = [];
    private readonly Label _text = new("", Lettering.Loud(76));
    private readonly SceneObject _line = new("Call", Rect.Fill());
    private Tween? _showing;
    private Phase _phase = Phase.Units;
    private int _hearts = int.MaxValue;

    public void Update(float deltaTime)
    {
        if (battle.World.First<Player>() is not { } team || battle.World.First<GameState>() is not { } state) return;
        if (state.Has<EndBattleState>())
        {
            // The end of the battle is announced by the Finale.
            _line.Alpha = 0;
            return;
        }
        // Nothing has begun yet, or a developer has just sent the wave away.
        if (state.Has<PVPWavesData>() && !state.Get<PVPWavesData>().HasWave) return;
        var phase = IsBetweenWaves(state) ? Phase.Draw : state.Has<FightBossPhase>() ? Phase.Bosses : Phase.Units;
        if (phase != _phase)
        {
            // A new round of co-op is announced by its roulette.
            if (phase == Phase.Draw && state.Has<COOPWavesData>() && state.Get<CommonWavesData>().WaveNumber > 1 && !battle.World.IsDrawingPowerups())
                Call("WAVE_OVER", Palette.Green.Light);
            if (_phase == Phase.Draw) CallWave(state.Has<PVPWavesData>() ? state.Get<PVPWavesData>().WaveConfigs[0].Armor : 0);
            if (phase == Phase.Bosses && !state.Has<PreFightBossPhase>()) Call("BOSS_FIGHT", Palette.Purple.Light);
            _phase = phase;
        }
        if (team.Get<PlayerHealthValue>().Value is var hearts && hearts != _hearts)
        {
            if (hearts < _hearts && hearts > 0 && _hearts < int.MaxValue) Call(hearts == 1 ? "LAST_HEART" : "HEART_LOST", Palette.Red.Light);
            _hearts = hearts;
        }
        var isHidden = battle.World.IsDrawingPowerups() || BossBand.IsShown(state);
        if (_showing is not { IsPlaying: true } && !isHidden && _waiting.TryDequeue(out var call)) Show(call.Text, call.Colour);
    }

    protected override void OnAwake()
    {
        _line.Add(_text);
        _line.Alpha = 0;
        Object.Add(_line);
    }

    /// <summary>
    /// Whether no enemies come for the moment: while the roulette shows the next boss, and in co-op also between waves and during the introduction.
    /// </summary>
    private bool IsBetweenWaves(Entity state) =>
        state.Has<RandomizeBoss>()
        || state.Has<COOPWavesData>() && (state.Get<COOPWavesData>().IntervalBeforeWave > 0 || battle.World.First<ScreensaverAnimationSideBar>() is not null);

    private void CallWave(float armour)
    {
        Call("WAVE_STARTS", Palette.YellowText);
        if (armour != 0) Call("ARMOUR", Palette.Blue.Light, texts.Percent((int)MathF.Round(armour * 100)));
    }

    private void Call(string key, Shade colour, string value = "") =>
        _waiting.Enqueue((texts.GetLocalization(key, "Battle").With(value), colour));

    private void Show(string text, Shade colour)
    {
        (_text.Text, _text.Style) = (text, Lettering.Loud(76, colour));
        (_line.Alpha, _line.Transform.Scale) = (0, 0.5f);
        _showing = Object.Play(new Sequence()
            .Then(_line.FadeTo(1, 0.1f), _line.ScaleTo(1, 0.25f, Ease.Back))
            .At(Seconds - 0.25f, _line.FadeTo(0, 0.25f))
            .At(Seconds - 0.25f, _line.ScaleTo(1.2f, 0.25f)));
    }
}
