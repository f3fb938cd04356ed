using Corvane.Battle.Components;
using Corvane.Battle.View.Hud;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Corvane.Ui.Guides;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hints;

/// <summary>Explains the hero's skill when it is ready for the first time ever. The battle is paused until the player has used it.</summary>
public sealed class HeroLesson(ScopeWorld battle, GuideUI guide, TutorialData tutorial, LocalStorage storage, LocalizationManager texts) : Behaviour, IUpdate
{
    /// <summary>How far an enemy must have come for the player to have seen it, as a share of the road.</summary>
    private const float OnTheRoad = 0.1f;

    private HeroHud _hero = null!;
    private WikiHints _wiki = null!;
    private bool _isWaiting;

    /// <param name="hero">What the lesson points at.</param>
    /// <param name="wiki">Other hints. If the player is reading one, the lesson waits.</param>
    public void For(HeroHud hero, WikiHints wiki) => (_hero, _wiki) = (hero, wiki);

    public void Update(float deltaTime)
    {
        if (!_isWaiting && !tutorial.ShowHeroSkillHelp.Value) return;
        if (battle.World.First<Player>() is not { } team || !team.Has<HeroSkillLink>() || battle.World.First<GameState>() is not { } state) return;
        var skill = team.Get<HeroSkillLink>().HeroSkillEntity;
        // The text says that the skill helps the towers, so one must be able to attack, and there must be an enemy.
        var isReady = skill.Get<HeroSkillUi>().Interactable && !state.Has<EndBattleState>()
            && team.Get<Team>().Towers.Any(static tower => tower.IsValid() && !tower.Has<FrozenTowerState>())
            && team.Get<MaxUnitPassedDistance>().Percent > OnTheRoad;
        if (isReady == _isWaiting || isReady && _wiki.IsSpeaking) return;
        _isWaiting = isReady;
        if (isReady) Begin(state);
        else
        {
            guide.Hide();
            state.Set<PauseDisableRequest>();
        }
    }

    protected override void OnAwake() => Object.Add(new SceneObject("Guide", Rect.Fill()) { guide });

    private void Begin(Entity state)
    {
        tutorial.ShowHeroSkillHelp.Value = false;
        storage.Save(tutorial);
        state.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true, SparesHero = true });
        guide.Show(new()
        {
            Text = texts.GetLocalization("GAME_HELPER_HERO_SKILL"),
            Speech = new(1140, Tip: 844),
            Holes = [new(_hero.Button, 14, 100)],
            Finger = new(0.37f, 0.95f),
            FingerSide = EFingerSide.BelowLeft,
        });
    }
}
