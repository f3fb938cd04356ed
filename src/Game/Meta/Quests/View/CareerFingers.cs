using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Fingers;
using Corvane.Ui;
using Corvane.Ui.Guides;

namespace Corvane.Meta.Quests.View;

/// <summary>
/// Guides the player during the second and third career quest: if the Electrician can be upgraded, the finger leads to his card, and then to the next
/// battle.
/// </summary>
public sealed class CareerFingers : IFingerGuide
{
    private const int SecondQuest = 1002, ThirdQuest = 1003;

    private readonly CareerQuestController _career;
    private readonly CardUpgrades _upgrades;
    private readonly Screens _screens;
    private readonly TowerConfig _card;

    /// <summary>The names of the objects that the finger has already pointed at. They are forgotten after the next battle.</summary>
    private readonly HashSet<string> _seen = [];
    private bool _hasRisen;

    public CareerFingers(CareerQuestController career, CardUpgrades upgrades, Screens screens, TowersConfig towers)
    {
        (_career, _upgrades, _screens, _card) = (career, upgrades, screens, towers.GetConfigByTowerId(TowerIds.Electrician));
        // The upgrade of any card counts, not only of the one that the finger points at.
        screens.OnOpenedScreen.Listen(opened => _hasRisen |= opened == typeof(CharacterLevelUpResultScreen));
    }

    public int Order => 10;

    public FingerHint? Choose()
    {
        if (_career.ActiveSubQuest is not { IsCompleted: false, Config.Id: SecondQuest or ThirdQuest }) return null;
        if (_screens.Screen<LoadingBattleScreen>() is not null) return null;
        if (_hasRisen) return Point(_screens.Find<MainBattleScreen>("Battle")) ?? PointAtTab(nameof(MainBattleScreen));
        if (_upgrades.GetObstacle(_card) != EUpgradeObstacle.None) return null;
        if (_screens.Screen<CharacterScreen>() is { } popup) return popup.Card == _card ? Point(popup.Object.Find("Upgrade")) : null;
        return _screens.Screen<CardsScreen>() is { } cards ? Point(cards.Object.Find("Towers")?.Find(_card.Key)) : PointAtTab(nameof(CardsScreen));
    }

    private FingerHint? PointAtTab(string name) =>
        Point(_screens.Find<MainScreen>(name)) is { } hint ? hint with { Tip = new(0.83f, 0.5f), Side = EFingerSide.Right } : null;

    private FingerHint? Point(SceneObject? target) =>
        target is null || _seen.Contains(target.Name) ? null : new(target, () => _seen.Add(target.Name)) { Delay = 1 };
}
