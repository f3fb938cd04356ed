using System.Globalization;
using Corvane.Battle.Components;
using Corvane.Battle.Lessons;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Battle.View.Hud;

/// <summary>The card of a tower type, which upgrades all its towers. It is lit whenever that is possible.</summary>
public sealed class TowerUpgradeButton(
    ScopeWorld battle, IBattleGuide guide, TowerConfig tower, GameConfig config, Refusal refusal, Action? held) : Behaviour, IUpdate
{
    private Pressable<UpgradeLook> _button = null!;
    private bool _isLocked, _hasTower, _isAffordable;

    public TalentMark? Talents { get; init; }

    /// <summary>The word on the card when the tower type has the highest upgrade level.</summary>
    public required string TopLevel { get; init; }

    /// <summary>The text for the upgrade level, with a place for its number.</summary>
    public required string LevelText { get; init; }

    /// <summary>Shows an arrow over a card when a boss has taken an upgrade from its towers.</summary>
    /// <param name="card">The card of the tower type, on either side.</param>
    public static void ShowLoss(SceneObject card)
    {
        SceneObject arrow = new("Loss", Rect.At(card.Rect!.Width / 2 - 40, 10, 80, 80)) { new Visual(new ArrowLook()) };
        card.Add(arrow);
        arrow.Play(new Sequence().Then(arrow.MoveBy(new(0, -70), 0.7f, Ease.OutQuad)).Then(arrow.FadeTo(0, 0.3f)).Then(arrow.Destroy));
    }

    public void Update(float deltaTime)
    {
        if (battle.World.First<Player>() is not { } team) return;
        var level = team.GetTowerUpgrade(tower.Id);
        var price = level < GameConstants.MaxTowerUpgradeLevel ? team.GetUpgradePrice(config.TowersConfig, tower.Id) : (int?)null;
        _isLocked = team.GetTowerType(tower.Id)!.Has<TowerUpgradeUnavailable>();
        // Before the player has bought any tower, there is nothing to upgrade.
        (_hasTower, _isAffordable) = (team.Get<Team>().BoughtTowers > 0, team.Get<Mana>().Value >= price);
        var isShut = !guide.CanUpgrade(tower.Id) || !_hasTower;
        _button.Interactable = !isShut && _isAffordable && !_isLocked;
        if (level < _button.Look.Level) ShowLoss(Object);
        var text = price?.ToString(CultureInfo.InvariantCulture);
        var count = team.GetTowerType(tower.Id)!.Get<TowerTypeCounter>().Counter;
        var look = _button.Look;
        if (look.Level != level || look.Price != text || look.Count != count || look.IsLocked != _isLocked || look.IsShut != isShut)
            _button.Look = look with { Level = level, Price = text, Count = count, IsLocked = _isLocked, IsShut = isShut };
    }

    protected override void OnAwake()
    {
        _button = new(
            new(tower.TowerUpgradeSprite, tower.RarityType, 1, "") { Talents = Talents, TopLevel = TopLevel, LevelText = LevelText },
            () => BattleScreen.Request(battle.World, new TowerUpgradeLevelRequest { TowerId = tower.Id }))
        {
            Interactable = false,
            Sound = ESound.UX_UpgradeBtn,
        };
        Object.Add(new SceneObject($"Upgrade {tower.Id}", Rect.Fill()) { _button });
        Object.Add(new SceneObject($"About {tower.Id}", Rect.Fill()) { new DisabledButtonArea(_button, Refuse, held) });
    }

    private void Refuse()
    {
        if (_button.Look.Price is not null)
            refusal.Show(_isLocked ? "NO_UPGRADES" : !_hasTower ? "NO_TOWER" : _isAffordable ? "NOT_NOW" : "NO_MANA");
    }

    private sealed record ArrowLook : Look
    {
        public override void Paint(Painter painter) => painter.Draw(new ChipLook("arrow-down", Palette.Red.Full), Width / 2, Height / 2, Width / 42);
    }
}
