/*
 * Builds a tower's popup and switches it between a page of values and a page of talents that lie
 * in the same place. Initialize measures both pages, fixes the height and then hands over to the
 * base class, while ComposeDetails and ComposeBeside supply the objects and connect the clicks.
 * Turn changes the page through _showsTalents, which also decides about the action buttons, and
 * UpdateViews brings the shown state up to date. Level-ups and newly opened talents are celebrated
 * in sub screens that are awaited, so the popup may be gone when they return.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection.Talents;
using Corvane.Meta.Economy;
using Corvane.Meta.Factions;
using Corvane.Meta.Tutorial;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Collection.Popups;

/// <summary>The popup of a tower, with one tab for its values and one for its talents.</summary>
public sealed class CharacterScreen(
    CharacterScreenAttributesTabContent attributes,
    CharacterScreenTalentsTabContent talents,
    TalentSections sections,
    GameConfig config,
    FactionSign faction,
    PlayerRank player,
    CurrencyService currencies,
    Counter tokens,
    TutorialController tutorial) : CardPopup(stageHeight: 427)
{
    private const float TabsHeight = 170;

    /// <summary>The rank from which on every player sees the button for survival notes. Before, only players who have some see it.</summary>
    private const int NotesRank = 8;

    private readonly Visual _class = new(new PillLook("", Palette.Blue.Face));
    private readonly Button _notes = new(new());
    private readonly Button _attributesTab = new(new()), _talentsTab = new(new());
    private readonly Marker _talentsMarker = new(new(Palette.Green));
    private readonly SceneObject _tabs = new("Tabs", new()), _pages = new("Pages", new()), _talents = new("Talents page", Rect.Fill()),
        _tokens = new("Talent tokens", Rect.At(790, 44, 160, 58));
    private SceneObject _attributes = null!;
    /// <summary>
    /// _hasTalents stays false in a preview, even if the tower has talents, because Initialize
    /// doesn't look for them then.
    /// </summary>
    private bool _hasTalents, _showsTalents;
    /// <summary>
    /// Null means that the level follows the player's state. A fixed level also turns off the
    /// progress.
    /// </summary>
    private int? _level;

    private TowerConfig Tower => (TowerConfig)Card;

    /// <summary>The level whose values are shown. For a tower that is still locked, the level at which it will be found.</summary>
    private int Level => _level ?? (State.Blocked ? config.TowersConfig.GetOpenLevel(Tower.RarityType) : State.Level);

    /// <summary>
    /// The player's card count belongs to his own level, so it isn't shown beside a fixed one.
    /// </summary>
    protected override bool HasProgress => _level is null && base.HasProgress;

    protected override bool IsChosen => Deck.HasCardInCurrentDeck(Card.Id);

    /// <summary>
    /// The actions are hidden on the talents page, which is why that page's height is calculated
    /// without them.
    /// </summary>
    protected override bool HasActions => base.HasActions && !_showsTalents;

    protected override bool ShowsTalents => _showsTalents;

    /// <param name="openAsPreview">Whether the tower is only shown, without buttons and talents.</param>
    /// <param name="level">The level to show. If null, the player's own.</param>
    /// <param name="toTalents">Whether the popup opens at the talents instead of the values.</param>
    public void Initialize(TowerConfig tower, bool openAsPreview = false, int? level = null, bool toTalents = false)
    {
        _level = level;
        Analytics.LogTapTab("collection", nameof(CharacterScreen), "open_pawn_popup", $"collection_id:{tower.Id}");
        faction.Show(config.Get<FactionsConfig>().GetFactionData(tower.FactionType));
        var role = tower.GetFirstClass();
        _class.Look = new PillLook(Texts.GetLocalization($"CLASS_{role}", LocalizationManager.Attributes).ToUpper(Texts), Palette.Of(role)) { Room = (106, 0) };

        // The values need room for the action buttons below them. A preview has none and gets a
        // margin of 30 instead.
        var height = CharacterScreenAttributesTabContent.HeightOf(tower) + (openAsPreview ? 30 : ActionsHeight);
        var start = StageEnd + 10;
        if (!openAsPreview)
        {
            // The tabs begin 40 below the stage and are 92 high, so 38 of the 170 units remain
            // free above the pages.
            start = StageEnd + TabsHeight;
            var count = sections.Of(tower.Id).Count;
            _hasTalents = count > 0;
            if (_hasTalents)
            {
                // Both pages share one place, so the higher one sets the height and the popup
                // keeps its size when the tab changes.
                height = Math.Max(height, CharacterScreenTalentsTabContent.HeightOf(count));
                talents.Initialize(tower);
                _talents.Add(talents);
            }
        }
        _tabs.Active = !openAsPreview;
        _attributes = attributes.Compose(tower, openAsPreview);
        _attributes.Rect!.Put(default, new(924, height));
        _pages.Rect!.Put(new(28, start), new(924, height));
        _pages.Add(_attributes);
        // The height depends on the start and the higher page, so it is set after both are known
        // and before the base class is initialised.
        Height = start + height;
        Initialize(tower, tower.TowerUpgradeSprite, openAsPreview);
        // Turn updates the views, which read the tower through Card, so it has to follow the base
        // class's Initialize.
        if (toTalents) Turn(toTalents: true);
    }

    protected override IEnumerable<SceneObject> ComposeDetails()
    {
        _notes.Clicked += AskForNotes;
        _attributesTab.Clicked += () => Turn(toTalents: false);
        _talentsTab.Clicked += () => Turn(toTalents: true);
        talents.OnOpened += section => Forget(Celebrate(section));
        // The popup starts with the values. Talents and tokens stay inactive until Turn shows
        // them.
        _talents.Active = _tokens.Active = false;
        _pages.Add(_talents);
        _tabs.Rect!.Put(new(28, StageEnd + 40), new(924, 92));
        _tabs.Add(new SceneObject("Attributes tab", Rect.At(0, 0, 454, 92)) { _attributesTab });
        _tabs.Add(new SceneObject("Talents tab", Rect.At(470, 0, 454, 92))
        {
            _talentsTab,
            new SceneObject("No talents", Rect.Fill()) { new DisabledButtonArea(_talentsTab, ExplainTalents) },
            new SceneObject("Marker", Rect.At(440, 8, 1, 1)) { _talentsMarker },
        });
        return
        [
            new("Faction", FactionSign.Place)
            {
                new PointerArea(ExplainFaction),
                new SceneObject("Sign", Rect.Fill()) { faction },
                Parts.Picture(Rect.At(136, 62, 44, 44), "ui/info"),
            },
            new("Class", Rect.At(726, 264, 210, 48)) { _class },
            new("Survival notes", Rect.At(726, 340, 210, 80)) { _notes },
            _tabs,
            _pages,
        ];
    }

    /// <summary>Adds the player's talent tokens, which pay for talents.</summary>
    protected override IEnumerable<SceneObject> ComposeBeside()
    {
        // The count is passed as a function, so the counter can ask for the present number again
        // after tokens were spent.
        _tokens.Add(tokens.Show(new(ECustomCurrency.TalentToken, 0), () => currencies.GetCurrencyCount(ECustomCurrency.TalentToken)));
        return [.. base.ComposeBeside(), _tokens];
    }

    protected override void UpdateViews()
    {
        base.UpdateViews();
        // This does nothing while the level is unchanged, so frequent updates don't discard a
        // comparison that the player has chosen.
        attributes.UpdateView(Level);
        // The talents are only initialised for a tower that has some, and not in a preview.
        if (talents.IsWorking) talents.UpdateView();
        ShowTabs();

        var (price, owned) = (Upgrades.GetPriceInNotes(Tower), currencies.GetCurrencyCount(ECustomCurrency.SurvivalNote));
        // With a price and outside a preview, rank 5 with 0 notes hides the button, while rank 5
        // with 1 note or rank 8 with 0 notes shows it.
        _notes.Object.Active = price is not null && (owned > 0 || player.MaxRank >= NotesRank) && !IsPreview;
        if (price is not null)
            _notes.Look = new($"{Texts.Amount(owned)}/{price.Count}")
            {
                Picture = "items/survival-note", Tones = Palette.Purple, Lip = 10, TextSize = 36, IsAffordable = owned >= price.Count,
            };
    }

    protected override async Task ShowLevelUp(ICardState previous)
    {
        // No extra level is offered during the tutorial.
        var canRiseAgain = !tutorial.IsActive && Upgrades.IsExtraLevelOffered(Tower);
        var result = await OpenSubScreen<CharacterLevelUpResultScreen>(screen => screen.Initialize(Tower, previous, State, canRiseAgain));
        // The offer is checked again because the state may have changed while the popup was open.
        if (result != ClosingResult.Ads || !Upgrades.IsExtraLevelOffered(Tower)) return;
        // The state is copied before the level is added, so the second popup can compare the old
        // values with the new ones in State.
        previous = Upgrades.Copy(Tower);
        Upgrades.AddLevel(Tower);
        // The level counts even if this popup has closed meanwhile; only the celebration is
        // dropped. Passing false ends the chain after one extra level.
        if (IsAlive) await OpenSubScreen<CharacterLevelUpResultScreen>(screen => screen.Initialize(Tower, previous, State, canRiseAgain: false));
    }

    /// <summary>Switches between the two tabs.</summary>
    private void Turn(bool toTalents)
    {
        // The flag has to change before UpdateViews, since the tabs' colours, the marker and
        // HasActions depend on it.
        _showsTalents = toTalents;
        (_attributes.Active, _talents.Active, _tokens.Active) = (!toTalents, toTalents, toTalents);
        UpdateViews();
    }

    private void ShowTabs()
    {
        _attributesTab.Look = TabLook(CardText("ATTRIBUTES_TAB"), !_showsTalents);
        _talentsTab.Look = TabLook(Texts.GetLocalization("TALENTS_KEY"), _showsTalents);
        _talentsTab.Interactable = _hasTalents;
        // The marker is green if the player can pay for the next talents, and orange if only the card's level is high enough.
        var next = sections.FindNext(Tower.Id);
        // The marker points to the other tab, so it disappears once the talents are shown.
        _talentsMarker.Object.Active = next is not null && !_showsTalents;
        _talentsMarker.Look = new(sections.CanOpen(Tower.Id) ? Palette.Green : Palette.Orange, "", 18);
    }

    private ButtonLook TabLook(string text, bool isChosen) =>
        new(text.ToUpper(Texts)) { Tones = isChosen ? Palette.Yellow : Palette.Blue, Lip = 12, Radius = 30, TextSize = 46 };

    private void ExplainFaction() => OpenAbove<InfoFactionPawnsScreen>(screen => screen.Initialize(Tower.FactionType));

    /// <summary>
    /// Answers clicks on the talents tab when ShowTabs has disabled it for a tower without talents.
    /// </summary>
    private void ExplainTalents() =>
        OpenAbove<NoticeScreen>(notice => notice.Initialize(Texts.GetLocalization("TALENTS_KEY"), CardText("NO_TALENTS")));

    /// <summary>Shows the popup that celebrates a newly opened section of talents.</summary>
    private async Task Celebrate(TalentSection section)
    {
        await OpenSubScreen<TalentsOpenScreen>(screen => screen.Initialize(Tower, State, section));
        // Opening a section may change tokens and markers, so the views are updated, unless the
        // popup closed during the celebration.
        if (IsAlive) UpdateViews();
    }

    /// <summary>Asks whether the next level is to be paid with notes. If the player has too few, shows where to get more.</summary>
    private void AskForNotes()
    {
        if (Upgrades.GetPriceInNotes(Tower) is not { } price) return;
        // At a price of 20, 19 notes lead to the offer and 20 to the question. Notes are spent
        // only through the dialog's callback.
        Forget(currencies.GetCurrencyCount(ECustomCurrency.SurvivalNote) < price.Count
            ? Sources.Offer(price)
            : OpenSubScreen<DialogScreen>(dialog => dialog.Initialize(
                Texts.GetLocalization("SURVIVAL_NOTE_KEY"),
                CardText("SPEND_NOTES").With(price.Count, Level + 1),
                () => Forget(Rise(() => Upgrades.TryUpgradeWithNotes(Tower))))));
    }
}
