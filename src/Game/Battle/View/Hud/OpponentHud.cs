using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// The bar at the top of the screen with the other side's name, hearts, cards and mana. In co-op it leaves room for the wave, and has no
/// hearts, as both sides share one house.
/// </summary>
public sealed class OpponentHud(BattleSetup setup, ScopeWorld battle, GameConfig config, LocalizationManager texts) : Behaviour, IUpdate
{
    /// <summary>The height of the bar, in canvas units.</summary>
    public const float Height = 180;

    private readonly int[] _deck = [.. setup.Opponent.ShownDeck.Select(static card => card.Tower)];
    private readonly Hearts _hearts = new(50, 50);
    private readonly Visual[] _cards = new Visual[GameConstants.CardsInDeckCount];
    private readonly Label _mana = new("", Lettering.Loud(38));
    private int _shownMana = -1;

    /// <summary>Raised when the player taps or holds a card to read about its tower.</summary>
    public event Action<TowerConfig>? Tapped;

    /// <summary>The cards of the other side's deck, from the left.</summary>
    public IEnumerable<SceneObject> Cards => _cards.Select(static card => card.Object);

    public SceneObject GetCard(int towerId) => _cards[Array.IndexOf(_deck, towerId)].Object;

    public void Update(float deltaTime)
    {
        if (battle.World.FindOpponent() is not { } team) return;
        if (!setup.IsCoop) _hearts.Count = team.Get<PlayerHealthValue>().Value;
        if ((int)team.Get<Mana>().Value is var mana && mana != _shownMana) _mana.Text = texts.Amount(_shownMana = mana);
        for (var i = 0; i < _cards.Length; i++) ShowCard(_cards[i], team, _deck[i]);
    }

    protected override void OnAwake()
    {
        Object.Add(Parts.Show(Rect.Fill(), new OpponentGroundLook(setup.IsCoop)));
        // Behind the cards, since their signs may reach over it.
        Object.Add(new SceneObject("Purse", setup.IsCoop ? Rect.At(454, 4, 146, 58) : Rect.At(914, 20, 146, 58))
        {
            new Visual(new PanelLook(new(Palette.Rgb(0x5A2A78), Palette.Rgb(0x38184E))) { Outline = 5, HasShadow = false }),
            Parts.Picture(Rect.At(-6, -2, 62, 62), "items/mana"),
            new SceneObject("Mana", Rect.At(48, 5, 92, 48)) { _mana },
        });
        Object.Add(Parts.Text(setup.IsCoop ? Rect.At(148, 8, 270, 52) : Rect.At(166, 14, 186, 52), setup.Opponent.Name, Lettering.Loud(36), TextAlign.Left));
        if (!setup.IsCoop) Object.Add(new SceneObject("Hearts", Rect.At(166, 78, 160, 54)) { _hearts });
        for (var i = 0; i < _cards.Length; i++)
        {
            var tower = config.TowersConfig.GetConfigByTowerId(_deck[i]);
            _cards[i] = new(new SmallCardLook(tower.TowerUpgradeSprite, tower.RarityType, tower.HaveSkill ? null : 1)
            {
                Talents = TalentMark.Of(config.TalentsConfig.GetMaxTier(setup.Opponent.Talents, tower.Id)),
                LevelText = texts.GetLocalization("LEVEL_SHORT", "Ui"),
            });
            Object.Add(new SceneObject($"Card {i}", setup.IsCoop ? Rect.At(148 + i * 92, 62, 84, 100) : Rect.At(372 + i * 106, 20, 96, 118))
            {
                _cards[i],
                new ExplanationArea(() => Tapped?.Invoke(tower)),
            });
        }
        Object.Add(new SceneObject("Units", Rect.At(914, setup.IsCoop ? 112 : 98, 146, 52))
        {
            new UnitCount(battle, static world => world.FindOpponent(), setup.IsCoop ? null : texts.GetLocalization("ENEMIES", "Battle")),
        });
    }

    /// <summary>
    /// Updates the card of a tower type when its upgrade or the number of its towers has changed. Towers with a skill have no upgrades.
    /// </summary>
    private void ShowCard(Visual card, Entity team, int tower)
    {
        var look = (SmallCardLook)card.Look;
        var level = look.Level is null ? (int?)null : team.GetTowerUpgrade(tower);
        var count = team.GetTowerType(tower)!.Get<TowerTypeCounter>().Counter;
        if (look.Level == level && look.Count == count) return;
        if (level < look.Level) TowerUpgradeButton.ShowLoss(card.Object);
        var text = level == GameConstants.MaxTowerUpgradeLevel
            ? texts.GetLocalization("UPGRADE_MAX", "Battle").ToUpper(texts)
            : texts.GetLocalization("LEVEL_SHORT", "Ui");
        card.Look = look with { Level = level, Count = count, LevelText = text };
    }
}
