using Corvane.Battle.Components;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Battle.View.Hints;

/// <summary>Tells once that there is more to know about towers, and once about bosses.</summary>
public sealed class WikiHints(ScopeWorld battle, UIData ui, LocalStorage storage, LocalizationManager texts) : Behaviour, IUpdate
{
    private const int EnoughTowers = 4;
    private const float Seconds = 4;

    private Tween? _showing;
    private SceneObject? _hint;

    public void Update(float deltaTime)
    {
        if (_showing is { IsPlaying: true } || battle.World.First<Player>() is not { } team) return;
        if (!ui.ShowedPostTutorWikiTower.Value)
        {
            if (team.Get<Team>().Towers.Length >= EnoughTowers) Show("TOWER_HINT", ui.ShowedPostTutorWikiTower);
        }
        else if (!ui.ShowedPostTutorWikiBoss.Value && battle.World.First<Boss>() is not null) Show("BOSS_HINT", ui.ShowedPostTutorWikiBoss);
    }

    /// <summary>The player has found out by himself.</summary>
    public void End(bool aboutBosses)
    {
        var wasShown = aboutBosses ? ui.ShowedPostTutorWikiBoss : ui.ShowedPostTutorWikiTower;
        if (_hint is { IsAlive: true })
        {
            _showing?.Stop();
            _hint.Destroy();
        }
        if (wasShown.Value) return;
        wasShown.Value = true;
        storage.Save(ui);
    }

    private void Show(string key, ReactiveProperty<bool> wasShown)
    {
        wasShown.Value = true;
        storage.Save(ui);
        var hint = _hint = new SceneObject("Wiki hint", Rect.At(160, 1410, 760, 76))
        {
            new Visual(new PanelLook(Palette.DarkPanel) { Radius = 38, Outline = 5 }),
            new Label(texts.GetLocalization(key, "Battle"), Lettering.Loud(36)),
        };
        Object.Add(hint);
        hint.Transform.Scale = 0;
        _showing = Object.Play(new Sequence().Then(hint.ScaleTo(1, 0.25f, Ease.Back)).Wait(Seconds).Then(hint.FadeTo(0, 0.2f)).Then(hint.Destroy));
    }
}
