using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards;
using Corvane.Meta.Tutorial;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>The card of a tower, with its values at every level, tier and power that it can reach.</summary>
public sealed class CharacterScreen(CardStats stats, TowerNotes notes, GameConfig config, CurrencyService currencies, NoAdsService noAds, TutorialController tutorial) : CardPopup
{
    private const float StatsStart = 734, SwitchesHeight = 106, SwitchPitch = 316;

    private readonly Label _description = new("", Lettering.Plain(36)) { Wraps = true };
    private readonly Label _factionName = new("", Lettering.Loud(28)) { Wraps = true };
    private readonly Picture _faction = new("");
    private readonly Visual _class = new(new PillLook("", Palette.Blue.Face));
    private readonly StatRows _stats = new();
    private readonly SceneObject _skill = new("Skill", new()), _switches = new("Switches", new());
    private readonly Button _notes = new(new());
    private StatSwitch _level = null!, _tier = null!, _power = null!;

    private TowerConfig Tower => (TowerConfig)Card;

    /// <summary>A tower that was not found yet is shown as it will come.</summary>
    private int Level => State.Blocked ? config.TowersConfig.GetOpenLevel(Tower.RarityType) : State.Level;

    protected override bool IsChosen => Deck.HasCardInCurrentDeck(Card.Id);

    /// <param name="openAsPreview">Only shows the card.</param>
    public void Initialize(TowerConfig tower, bool openAsPreview = false)
    {
        var faction = config.FactionsConfig.GetFactionData(tower.FactionType);
        (_faction.Name, _factionName.Text) = (faction.Icon!, Texts.GetLocalization(faction.NameKey).ToUpperInvariant());
        _description.Text = Texts.GetLocalization(tower.DescriptionKey);
        var role = Enum.GetValues<ETowerClassType>().First(type => type != ETowerClassType.None && tower.IsHasAnyClassesType(type));
        _class.Look = new PillLook(Texts.GetLocalization($"CLASS_{role}", LocalizationManager.Attributes).ToUpperInvariant(), Palette.Of(role));
        var switches = StatsStart + 12 + StatRows.HeightOf(tower.GetAttributesForInfo().Count + 1);
        if (tower.HaveSkill)
        {
            _skill.Rect!.Put(new(28, switches - 12), new(PopupWidth - 56, TowerNotes.Pitch));
            _skill.Add(notes.CreateSkill(tower, 0));
            switches += TowerNotes.Pitch;
        }
        // Whoever has a skill can't be strengthened in battle.
        _power.Object.Active = !tower.HaveSkill;
        _switches.Rect!.Put(new(tower.HaveSkill ? 28 + SwitchPitch / 2 : 28, switches), new(PopupWidth - 56, SwitchesHeight));
        Height = switches + SwitchesHeight + (openAsPreview ? 30 : ActionsHeight);
        Initialize(tower, tower.TowerUpgradeSprite, openAsPreview);
    }

    protected override IEnumerable<SceneObject> ComposeDetails()
    {
        _level = AddSwitch(0, "LEVEL", GameConstants.MaxCharacterLevel);
        _tier = AddSwitch(1, "TIER", GameConstants.MaxTierTower);
        _power = AddSwitch(2, "POWER", GameConstants.MaxTowerUpgradeLevel);
        _notes.Clicked += AskForNotes;
        return
        [
            new("Faction", Rect.At(58, 84, 116, 116)) { _faction },
            new("Faction name", Rect.At(26, 200, 180, 72)) { _factionName },
            new("Class", Rect.At(726, 264, 210, 48)) { _class },
            new("Survival notes", Rect.At(726, 414, 210, 80)) { _notes },
            new("Description", Rect.At(40, StageEnd, PopupWidth - 80, 112)) { _description },
            new("Stats", Rect.At(28, StatsStart, PopupWidth - 56, 424)) { _stats },
            _skill,
            _switches,
        ];
    }

    protected override void UpdateViews()
    {
        base.UpdateViews();
        _level.Reset(Level);
        _tier.Reset(GameConstants.MinTierTower);
        _power.Reset(1);
        ShowStats();

        var (price, owned) = (Upgrades.GetPriceInNotes(Tower), currencies.GetCurrencyCount(ECustomCurrency.SurvivalNote));
        // Whoever has none has never heard of them.
        _notes.Object.Active = price is not null && owned > 0 && !IsPreview;
        if (price is not null) _notes.Look = new($"{owned}/{price.Count}") { Picture = "items/survival-note", Tones = Palette.Purple, Lip = 10, TextSize = 36, IsAffordable = owned >= price.Count };
    }

    protected override async Task ShowLevelUp(ICardState previous)
    {
        var canRiseAgain = !tutorial.IsActive && Upgrades.IsExtraLevelOffered(Tower);
        var result = await OpenSubScreen<CharacterLevelUpResultScreen>(screen => screen.Initialize(Tower, previous, State, canRiseAgain, noAds.IsActive));
        if (result is not (ClosingResult.Ads or ClosingResult.NoAds) || !IsAlive) return;
        previous = Upgrades.Copy(Tower);
        Upgrades.AddLevel(Tower);
        await OpenSubScreen<CharacterLevelUpResultScreen>(screen => screen.Initialize(Tower, previous, State, canRiseAgain: false, noAds.IsActive));
    }

    private void AskForNotes()
    {
        if (Upgrades.GetPriceInNotes(Tower) is not { } price) return;
        Stage.Errors.Forget("Survival notes", currencies.GetCurrencyCount(ECustomCurrency.SurvivalNote) < price.Count
            ? OpenSubScreen<InfoCurrencyScreen>(info => info.Initialize(price))
            : OpenSubScreen<DialogScreen>(dialog => dialog.Initialize(
                Texts.GetLocalization("SURVIVAL_NOTE_KEY"),
                CardText("SPEND_NOTES").With(price.Count, Level + 1),
                () => Stage.Errors.Forget("Survival notes", Rise(() => Upgrades.TryUpgradeWithNotes(Tower))))));
    }

    /// <summary>What the next level brings, or whatever else the player wants to compare with.</summary>
    private void ShowStats()
    {
        var from = (Level, GameConstants.MinTierTower, 1);
        var to = (_level.Value, _tier.Value, _power.Value);
        if (to == from && !IsPreview && Level < GameConstants.MaxCharacterLevel) to.Item1++;
        _stats.Show(stats.OfTower(Tower, from, to));
    }

    private StatSwitch AddSwitch(int column, string text, int last)
    {
        var added = new StatSwitch(Texts.GetLocalization(text, "Collection"), last);
        added.OnChanged += ShowStats;
        _switches.Add(new SceneObject(text, Rect.At(column * SwitchPitch, 0, SwitchPitch - 24, 74)) { added });
        return added;
    }
}
