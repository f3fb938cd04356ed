using Corvane.Battle.Components;
using Corvane.Battle.Lessons;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.View.Board;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// The player's controls at the bottom of the screen: his hearts and mana, the button that buys a tower, and the cards that upgrade towers.
/// </summary>
public sealed class PlayerHud(
    BattleSetup setup, ScopeWorld battle, IBattleGuide guide, GameConfig config, LocalizationManager texts, Pointer pointer) : Behaviour, IUpdate
{
    private static readonly GlyphLook
        Rise = new("arrow-up", Palette.Green.Face) { Outline = 6 }, Fall = new("arrow-down", Palette.Red.Face) { Outline = 6 };

    /// <summary>Tower ids in the order of the buttons.</summary>
    private readonly int[] _deck = [.. setup.User.ShownDeck.Select(static card => card.Tower)];
    private readonly Hearts _hearts = new(60, 85);
    private readonly Label _mana = new("", Lettering.Loud(56));
    private readonly Visual _rate = new(Rise);
    private readonly Label _theft = new("", Lettering.Loud(56, Palette.Red.Light));
    private readonly SceneObject[] _towers = new SceneObject[GameConstants.CardsInDeckCount];
    private readonly Refusal _refusal = new(texts, "Battle"), _refusalAtPointer = new(texts, "Battle");
    private Button _buy = null!;
    private Filter _free = null!;
    private int _shownMana = -1, _shownPrice = -1, _stolen, _told;
    private Tween? _pop, _telling;

    /// <summary>Raised when the player holds a card to read about its tower.</summary>
    public event Action<TowerConfig>? Held;

    /// <summary>The button that buys a tower.</summary>
    public SceneObject Buy => _buy.Object;

    /// <summary>The cards of the deck, from the left.</summary>
    public IReadOnlyList<SceneObject> Towers => _towers;

    /// <summary>An empty object in the place of the player's hearts, for others to point at.</summary>
    public SceneObject HeartsPlace { get; } = new("Hearts place", Rect.At(26, 48, 278, 76));

    /// <summary>An empty object in the place of the player's mana, for others to point at.</summary>
    public SceneObject ManaPlace { get; } = new("Mana place", Rect.At(18, 130, 286, 96));

    /// <summary>An empty object in the place of the player's deck, for others to point at.</summary>
    public SceneObject DeckPlace { get; } = new("Deck place", Rect.At(24, 254, 1032, 204));

    private World World => battle.World;

    /// <summary>Whether co-op surprises raise what enemies pay (1), lower it (-1), or neither (0).</summary>
    private int Rate => (World.First<BurstOfManaPowerup>() is null ? 0 : 1) - (World.First<TaxPowerup>() is null ? 0 : 1);

    public void Update(float deltaTime)
    {
        if (World.First<Player>() is not { } team) return;
        var mana = (int)team.Get<Mana>().Value;
        if (mana != _shownMana) ShowMana(mana);
        if (team.Get<Mana>().Stolen is var stolen && stolen != _stolen) TellTheft(stolen);
        _hearts.Count = team.Get<PlayerHealthValue>().Value;
        if (World.First<FrozenMergeEvent>() is not null) RefuseMove();

        ShowPrice(team, mana);
    }

    public SceneObject GetButton(int towerId) => _towers[Array.IndexOf(_deck, towerId)];

    protected override void OnAwake()
    {
        _free = World.Filter.With<TowerPlace>().With<InTeam>().Without<BusyPlace>().Build();
        _buy = new(new ButtonLook(texts.GetLocalization("BUY", "Battle").ToUpper(texts)) { Currency = "items/mana", Price = "10", TextSize = 72, Lip = 14 },
            () => BattleScreen.Request(World, new BuyTowerRequest())) { Sound = ESound.UX_SummonBtn };
        var shaking = new Quake();
        _hearts.Lost += () => shaking.Begin(12);
        Object.Add(new SceneObject("Lives", Rect.At(0, 0, 310, 130))
        {
            shaking,
            Parts.Show(Rect.At(26, 48, 278, 76), new PanelLook(Palette.DarkPanel) { Outline = 5, HasShadow = false }),
            new SceneObject("Hearts", Rect.At(50, 52, 240, 68)) { _hearts },
        });
        Object.Add(Parts.Show(Rect.At(26, 146, 278, 72), new PanelLook(new(Palette.Rgb(0x7A3AC6), Palette.Rgb(0x4A2290))) { Outline = 5, HasShadow = false }));
        Object.Add(Parts.Picture(Rect.At(18, 130, 96, 96), "items/mana"));
        Object.Add(new SceneObject("Mana", Rect.At(104, 148, 190, 68)) { _mana });
        Object.Add(new SceneObject("Mana rate", Rect.At(274, 116, 48, 48)) { _rate });
        Object.Add(new SceneObject("Stolen mana", Rect.At(26, 84, 278, 72)) { _theft });
        KeepTrue(ShowRate, () => Rate);
        Object.Add(new SceneObject("Buy", Rect.At(340, 48, 420, 156))
        {
            _buy,
            new SceneObject("No tower", Rect.Fill()) { new DisabledButtonArea(_buy, RefuseTower) },
        });
        for (var i = 0; i < _deck.Length; i++)
        {
            _towers[i] = new("Tower", Rect.At(24 + i * 208, 254, 200, 204)) { CreateButton(config.TowersConfig.GetConfigByTowerId(_deck[i])) };
            Object.Add(_towers[i]);
        }
        foreach (var place in (SceneObject[])[HeartsPlace, ManaPlace, DeckPlace]) Object.Add(place);
        // Between the buttons and the cards, where it hides no tower, no price and no name of a button, and the hints don't hide it.
        Object.Add(new SceneObject("Refusal", Rect.At(140, 194, 800, 80)) { _refusal });
        Object.Add(new SceneObject("Refusal at the pointer", Rect.At(0, 0, 360, 80)) { _refusalAtPointer });
    }

    /// <summary>Creates the card of a tower type. It upgrades the towers, or uses their skill if they have one.</summary>
    private Behaviour CreateButton(TowerConfig tower)
    {
        var talents = TalentMark.Of(config.TalentsConfig.GetMaxTier(setup.User.Talents, tower.Id));
        // The lesson doesn't explain cards. A slow tap has to work there, too.
        Action? held = setup.IsLesson ? null : () => Held?.Invoke(tower);
        return tower.HaveSkill
            ? new TowerSkillButton(battle, tower, texts, _refusal, held) { Talents = talents }
            : new TowerUpgradeButton(battle, guide, tower, config, _refusal, held)
            {
                Talents = talents, TopLevel = texts.GetLocalization("UPGRADE_MAX", "Battle").ToUpper(texts), LevelText = texts.GetLocalization(
                    "LEVEL_SHORT", "Ui"),
            };
    }

    /// <summary>Tells the player that he can't move his tower yet, because it is frozen or a lesson forbids it.</summary>
    public void OnTouched(Entity tower)
    {
        if (!guide.CanPickUp(tower.GetCell()) || tower.Has<FrozenTowerState>()) RefuseMove();
    }

    /// <summary>Tells the player why nothing happens.</summary>
    public void Refuse(string key) => _refusal.Show(key);

    /// <summary>Tells the player that it is too early, above the tower that he has just touched.</summary>
    private void RefuseMove()
    {
        var place = Rect.FromRoot(pointer.Position);
        _refusalAtPointer.Object.Rect!.Put(new(Math.Clamp(place.X - 180, 10, 710), place.Y - 150), new(360, 80));
        _refusalAtPointer.Show("NOT_NOW");
    }

    private void RefuseTower() => _refusal.Show(!_buy.Look.IsAffordable ? "NO_MANA" : guide.CanBuy ? "NO_PLACE" : "NOT_YET");

    private void ShowMana(int mana)
    {
        if (mana > _shownMana && _shownMana >= 0)
        {
            _pop?.Stop();
            _mana.Object.Transform.Scale = 1.18f;
            _pop = _mana.Object.Play(_mana.Object.ScaleTo(1, 0.2f, Ease.OutQuad));
        }
        _mana.Text = texts.Amount(_shownMana = mana);
    }

    /// <summary>Shows above the player's mana how much of it was stolen. Thefts that follow each other quickly are added up.</summary>
    private void TellTheft(int stolen)
    {
        if (_telling is not { IsPlaying: true }) _told = _stolen;
        _telling?.Stop();
        _theft.Text = $"−{texts.Amount((_stolen = stolen) - _told)}";
        _theft.Object.Alpha = 1;
        _theft.Object.Pop();
        _telling = _theft.Object.Play(new Sequence().Wait(1.2f).Then(_theft.Object.FadeTo(0, 0.3f)));
    }

    /// <summary>Shows an arrow at the player's mana while enemies pay more or less than usual.</summary>
    private void ShowRate()
    {
        (_rate.Object.Active, _rate.Look) = (Rate != 0, Rate > 0 ? Rise : Fall);
        if (Rate != 0) _rate.Object.Pop();
    }

    private void ShowPrice(Entity team, int mana)
    {
        var price = team.CostNextTower();
        var isAffordable = mana >= price;
        _buy.Interactable = guide.CanBuy && isAffordable && HasFreePlace(team);
        if (_shownPrice == price && _buy.Look.IsAffordable == isAffordable) return;
        _buy.Look = _buy.Look with { Price = texts.Amount(_shownPrice = price), IsAffordable = isAffordable };
    }

    private bool HasFreePlace(Entity team)
    {
        foreach (var place in _free)
            if (place.InSameTeam(team)) return true;
        return false;
    }
}
