using Corvane.Engine.Frame;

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
