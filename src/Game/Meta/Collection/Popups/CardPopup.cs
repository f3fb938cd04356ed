using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Rewards.Sources;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>A popup about one card, in which the player can upgrade it and choose it for his deck.</summary>
/// <param name="stageHeight">The height of the upper part that shows the card, in canvas units.</param>
public abstract class CardPopup(float stageHeight) : FramedPopup(PopupWidth, 1476), IComesBack
{
    protected const float PopupWidth = 980;

    /// <summary>The height of the row of buttons at the bottom, including its margins.</summary>
    protected const float ActionsHeight = 204;

    private readonly Button _critGain = new(new());
    private readonly Button _choose = new(new()), _way = new(new());
    private readonly Label _source = new("", Lettering.Plain(40)) { Wraps = true };
    private readonly SceneObject _actions = new("Actions", Rect.Bottom(ActionsHeight));
    private ItemPlace? _place;
    private bool _upgraded;

    public ICardConfig Card { get; private set; } = null!;

    /// <summary>Where the part below the stage begins, in canvas units.</summary>
    protected float StageEnd { get; } = stageHeight + 34;

    public required CardUpgrades Upgrades { protected get; init; }

    public required ItemSources Sources { protected get; init; }

    public required DeckStateData Deck { protected get; init; }

    public required GlobalCrit GlobalCrit { protected get; init; }

    public required CardUpgradeButton UpgradeButton { protected get; init; }

    public required CardStage CardStage { private get; init; }

    public required MoneyCounters Money { private get; init; }

    /// <summary>Whether the card is only shown, without buttons to upgrade or choose it.</summary>
    protected bool IsPreview { get; private set; }

    protected ICardState State => Upgrades.GetState(Card);

    /// <summary>Leaves room for the player's money above the popup.</summary>
    protected sealed override float FreeAbove => 118;

    private EInventoryType Kind => Card is HeroConfig ? EInventoryType.HeroCard : EInventoryType.CharacterCard;

    /// <summary>Whether the buttons to upgrade and choose the card are shown.</summary>
    protected virtual bool HasActions => !IsPreview;

    /// <summary>Whether the progress to the next level is shown: the player has the card, or can receive it.</summary>
    protected virtual bool HasProgress => State.Found || !State.Blocked;

    /// <summary>Whether the talents of a tower are shown instead of its values.</summary>
    protected virtual bool ShowsTalents => false;

    /// <summary>Whether the current deck already contains the card.</summary>
    protected abstract bool IsChosen { get; }

    protected void Initialize(ICardConfig card, string picture, bool openAsPreview)
    {
        (Card, IsPreview, Money.Object.Active) = (card, openAsPreview, !openAsPreview);
        (Title, Mood) = (Texts.GetLocalization(card.NameKey), Palette.Of(card.RarityType));
        CardStage.Show(picture, card.RarityType);
        if (!openAsPreview) Upgrades.MarkSeen(card);
        UpdateViews();
    }

    void IComesBack.ComeBack(MainScreen menu) => menu.GoTo<CardsScreen>(cards => cards.Open(Card, ShowsTalents));

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        OnCloseButtonClicked += CloseWithNews;
        OnTapClickedWithFinishedAnimation += CloseWithNews;
        UpgradeButton.Clicked += () => Forget(Upgrade());
        _choose.Clicked += () => Close(ClosingResult.ChooseCard);
        _critGain.Clicked += ExplainCrit;
        _way.Clicked += () => Forget(_place!.Go(Screens));
        _actions.Add(new SceneObject("Source", Rect.At(60, 20, PopupWidth - 120, 140)) { _source });
        _actions.Add(new SceneObject("Way", Rect.At(620, 30, 320, 118)) { _way });
        _actions.Add(new SceneObject("Choose", Rect.At(26, 14, 300, 150)) { _choose });
        _actions.Add(new SceneObject("Upgrade", Rect.At(352, 14, 602, 150)) { UpgradeButton });
        return
        [
            CardStage.Compose(PopupWidth - 36, stageHeight),
            new("Crit gain", Rect.At(776, 169, 160, 68)) { _critGain },
            .. ComposeDetails(),
            _actions,
        ];
    }

    /// <summary>Adds the player's money above the popup, so that he sees it decrease when he pays.</summary>
    protected override IEnumerable<SceneObject> ComposeBeside() => [new("Money", MoneyCounters.Place) { Money }];

    protected override void OnStart()
    {
        base.OnStart();
        // Another popup may have brought what was missing for the upgrade.
        Keep(Screens.OnClosedScreen.Listen(_ => UpdateViews()));
    }

    /// <summary>Creates the part between the stage and the buttons.</summary>
    protected abstract IEnumerable<SceneObject> ComposeDetails();

    /// <summary>Shows the popup that celebrates the new level. Completes when it is closed.</summary>
    /// <param name="previous">The card's state before the upgrade.</param>
    protected abstract Task ShowLevelUp(ICardState previous);

    protected string CardText(string key) => Texts.GetLocalization(key, "Collection");

    protected virtual void UpdateViews()
    {
        var (state, price) = (State, Upgrades.GetPrice(Card));
        var isReady = Upgrades.HasCards(Card);
        if (HasProgress) CardStage.ShowLevel(Math.Max(1, state.Level), state.Cards, price.CardsCount, isReady && !IsPreview);
        else CardStage.HideLevel();
        _critGain.Look = new("+" + Texts.Percent(GlobalCrit.GetGainPerLevel(Card.RarityType)))
        {
            Picture = "ui/crit", Tones = Palette.Orange, Lip = 8, TextSize = 38,
        };

        var isOwned = state.Found || isReady;
        _actions.Active = HasActions;
        UpgradeButton.Rect.Put(new(state.Found ? 352 : 26, 14), new(state.Found ? 602 : PopupWidth - 52, 150));
        (_source.Object.Active, _way.Object.Active, _choose.Object.Active, UpgradeButton.Object.Active) = (!isOwned, false, state.Found, isOwned);
        if (!isOwned && HasActions) ShowSource();
        _choose.Look = new(IsChosen ? CardText("IN_DECK").ToUpper(Texts) : Texts.GetLocalization("CHOOSE").ToUpper(Texts))
        {
            Tones = Palette.Blue, Lip = 14, Radius = 42, TextSize = 50,
        };
        _choose.Interactable = !IsChosen;
        UpgradeButton.UpdateView(Card);
    }

    private void ShowSource()
    {
        var card = new InventoryItem(Kind, 1, Card.Id);
        (_source.Text, _place) = (Sources.Describe(card), Sources.FindPlaces(card) is [var best, ..] ? best : null);
        _way.Object.Active = _place is not null;
        _source.Rect.Put(new(60, 20), new(_place is null ? PopupWidth - 120 : 530, 140));
        if (_place is { } place) _way.Look = new(place.Name.ToUpper(Texts)) { Tones = place.Tones, Lip = 12, Radius = 38, TextSize = 46 };
    }

    /// <summary>Closes the popup. The result tells the caller whether the card was upgraded.</summary>
    private void CloseWithNews() => Close(_upgraded ? ClosingResult.Buy : ClosingResult.Close);

    private void ExplainCrit() => OpenAbove<NoticeScreen>(notice => notice.Initialize(
        Text("CRIT"), CardText("CRIT_GAIN").With(GlobalCrit.GetGainPerLevel(Card.RarityType), Texts.Exact(GlobalCrit.Value))));

    private async Task Upgrade()
    {
        var (card, price) = (Card, Upgrades.GetPrice(Card));
        InventoryItem? missing = Upgrades.GetObstacle(card) switch
        {
            EUpgradeObstacle.Gold => new(EInventoryType.SoftCurrency, price.SoftCurrency),
            EUpgradeObstacle.Cards => new(Kind, price.CardsCount, card.Id),
            _ => null,
        };
        if (missing is not null) await Sources.Offer(missing);
        else await Rise(() => Upgrades.TryUpgrade(card));
    }

    /// <summary>Raises the card by a level and celebrates it.</summary>
    /// <param name="tryPay">Pays and adds the level. Returns false if that isn't possible.</param>
    protected async Task Rise(Func<bool> tryPay)
    {
        var previous = Upgrades.Copy(Card);
        if (!tryPay()) return;
        _upgraded = true;
        // The popup with the new level doesn't cover the button in its first frames, so a second tap has to be prevented.
        UpgradeButton.Interactable = false;
        try
        {
            await ShowLevelUp(previous);
        }
        finally
        {
            if (IsAlive) UpdateViews();
        }
    }
}
