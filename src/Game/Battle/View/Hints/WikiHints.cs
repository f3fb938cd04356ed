using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.View.Hud;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Guides;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Battle.View.Hints;

/// <summary>Tells the player once that he can read more about towers, and once that he can read more about bosses.</summary>
public sealed class WikiHints(ScopeWorld battle, UIData ui, LocalStorage storage, SoundController sounds, LocalizationManager texts) : Behaviour, IUpdate
{
    private const int EnoughTowers = 4;
    private const float Seconds = 4;

    private Tween? _showing;
    private SceneObject? _hint;
    private WaveHud _wave = null!;

    /// <summary>The record of the hint that was shown last.</summary>
    private ReactiveProperty<bool>? _topic;

    public bool IsSpeaking => _showing is { IsPlaying: true };

    public void For(WaveHud wave) => _wave = wave;

    public void Update(float deltaTime)
    {
        if (IsSpeaking || battle.World.IsPaused() || battle.World.First<Player>() is not { } team) return;
        if (!ui.ShowedPostTutorWikiTower.Value)
        {
            if (team.Get<Team>().Towers.Length >= EnoughTowers) Show("TOWER_HINT", ui.ShowedPostTutorWikiTower);
        }
        // The player has met a boss already, and the next one hasn't come yet.
        else if (!ui.ShowedPostTutorWikiBoss.Value && _wave.Boss.ActiveInHierarchy
            && battle.World.First<CommonWavesData>() is { } state && state.Get<CommonWavesData>().WaveNumber > 1 && !state.Has<FightBossPhase>())
            Show("BOSS_HINT", ui.ShowedPostTutorWikiBoss, _wave.Boss);
    }

    /// <summary>Ends the hint about towers or bosses, as the player has found the page himself. It won't be shown any more.</summary>
    public void End(bool aboutBosses)
    {
        var wasShown = aboutBosses ? ui.ShowedPostTutorWikiBoss : ui.ShowedPostTutorWikiTower;
        if (_hint is { IsAlive: true } && _topic == wasShown)
        {
            _showing?.Stop();
            _hint.Destroy();
        }
        if (wasShown.Value) return;
        wasShown.Value = true;
        storage.Save(ui);
    }

    /// <summary>Shows a hint for some seconds, and remembers that it was shown.</summary>
    /// <param name="target">What the player should tap; null if the text is enough.</param>
    private void Show(string key, ReactiveProperty<bool> wasShown, SceneObject? target = null)
    {
        (_topic, wasShown.Value) = (wasShown, true);
        storage.Save(ui);
        var text = new SceneObject("Text", Rect.At(160, 1410, 760, 76))
        {
            new Visual(new PanelLook(Palette.DarkPanel) { Radius = 38, Outline = 5 }),
            new Label(texts.GetLocalization(key, "Battle"), Lettering.Loud(36)),
        };
        var finger = new UITutorFinger(sounds) { Size = 130, IsSilent = true };
        var hint = _hint = new SceneObject("Wiki hint", Rect.Fill()) { text, new SceneObject("Finger", Rect.Fill()) { finger } };
        Object.Add(hint);
        if (target?.Rect is { } place) finger.Press(Rect.PlaceOf(place, place.Size * new Vector2(0.5f, 0.8f)), EFingerSide.BelowLeft);
        text.Transform.Scale = 0;
        _showing = Object.Play(new Sequence().Then(text.ScaleTo(1, 0.25f, Ease.Back)).Wait(Seconds).Then(hint.FadeTo(0, 0.2f)).Then(hint.Destroy));
    }
}
