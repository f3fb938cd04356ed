using Corvane.Engine.Frame;
using Corvane.Engine.Scene;

namespace Corvane.Battle.View;

/// <summary>One tower of a deck on the battle screen: its upgrade, or its skill.</summary>
public interface ITowerButtonUi : ILifetime
{
    bool Interactable { set; }
    void SetPriceText(int level, int price);

    /// <param name="remaining">The part of the skill's cooldown that is left: 1 = just used, 0 = ready.</param>
    void UpdateShadowTimer(float remaining);
    void UpdateStatusCounter(int value);
    void SetActiveSkillVfx(bool active);
    void ShowArrowDowngrade();
    void ActivateFactionModificationVfx();
}

public interface IHeroSkillButtonUi
{
    bool Interactable { get; set; }
    SceneObject ReadyGlow { get; }

    /// <summary>How far the button has filled up, 0 to 1; likewise the hero's picture on it.</summary>
    float RadialProgress { get; set; }
    float RadialPreview { get; set; }

    /// <summary>How much of it runs back in a second after the skill.</summary>
    float RollbackProgressSpeed { get; }
    void SetReadyAnimation(bool playSound);
    void SetActiveAnimation(bool active);
    void SetForbidState(bool forbidden);
}

public interface IHeroSkillAnimationView
{
    void TriggerStartSkill();
    void TriggerFinishSkill();
}

/// <summary>The mana that the Racketeer steals, on the skill panels of both sides.</summary>
public interface IRacketeerMutagenUi
{
    void SetFinishTrigger();
    void SetStateMutagenIn(bool active);
    void SetStateMutagenOut(bool active);
}
