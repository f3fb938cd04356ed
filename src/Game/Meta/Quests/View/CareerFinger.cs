/*
 * Polls the menu for the next place to point at and hangs a finger on it as a child object. Update
 * asks FindTarget, replaces the finger when the target changes, and skips names that are already
 * in _shown. The route has two halves, split by _hasRisen: before an upgrade it leads to the card,
 * afterwards to the battle button.
 */
using Corvane.Config.Cards;
using Corvane.Data.Events;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Menu;
using Corvane.Ui;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Quests.View;

/// <summary>
/// Leads the player to his first better card while he is asked for a battle: to the collection, to the card, to its button, and back
/// into battle. Each place is pointed at once.
/// </summary>
public sealed class CareerFinger(CareerQuestController career, CardUpgrades upgrades, TowersConfig towers, GameEventsController events, Screens screens) : Behaviour, IUpdate
{
    private const int Quest = 1002, Tower = 21;
    private const float SecondsBetweenLooks = 0.25f;

    private readonly HashSet<string> _shown = [];
    private SceneObject? _target, _finger;
    private float _wait;
    private bool _hasRisen;

    private TowerConfig Card => towers.GetConfigByTowerId(Tower);

    void IUpdate.Update(float deltaTime)
    {
        if ((_wait -= deltaTime) > 0) return;
        _wait = SecondsBetweenLooks;
        var target = FindTarget();
        // An unchanged target needs work only if its finger was destroyed; a null finger means
        // that there was nothing to point at.
        if (target == _target && _finger is null or { IsAlive: true }) return;
        _finger?.Destroy();
        (_target, _finger) = (target, null);
        if (target is null || _shown.Contains(target.Name)) return;
        // The name is recorded when the pointing begins, so a finger removed earlier can return to
        // the same target.
        target.Add(_finger = new("Finger", Rect.Fill()) { new Pointing(() => _shown.Add(target.Name)) });
    }

    protected override void OnAwake() => Keep(events.OnUpgradeCharacter.Listen(_ => _hasRisen = true));

    private SceneObject? FindTarget()
    {
        if (career.ActiveSubQuest is not { Config.Id: Quest, IsCompleted: false } || screens.TopScreens.Any()) return null;
        var (top, menu) = (screens.MainScreens.LastOrDefault(), screens.Screen<MainScreen>());
        // On the battle tab this is the battle button, on other tabs the button that leads there.
        // Any other main screen on top yields no target.
        if (_hasRisen) return top != menu ? null : menu?.Tab == EMenuTab.Battle ? screens.Screen<MainBattleScreen>()?.Object.Find("Battle") : menu?.Object.Find(nameof(MainBattleScreen));
        if (upgrades.GetObstacle(Card) != EUpgradeObstacle.None) return null;
        if (top is CharacterScreen card) return card.Shows(Card) ? card.Object.Find("Upgrade") : null;
        if (top != menu) return null;
        return menu?.Tab == EMenuTab.Cards ? screens.Screen<CardsScreen>()?.Object.Find("Found")?.Find(Card.Key) : menu?.Object.Find(nameof(CardsScreen));
    }

    private sealed class Pointing(Action shown) : FingerGuide(waitSeconds: 1.5f)
    {
        private bool _wasShown;

        protected override bool CanPoint => !_wasShown;

        protected override void OnPointing()
        {
            _wasShown = true;
            shown();
        }
    }
}
