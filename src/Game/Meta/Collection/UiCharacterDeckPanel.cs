using System.Numerics;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Factions;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection;

/// <summary>The panel with the five towers of the current deck and the buttons to switch decks.</summary>
public sealed class UiCharacterDeckPanel(
    DeckStateData decks,
    CharactersStateData characters,
    UiDeckToggles toggles,
    FactionController factions,
    CanvasVfx vfx,
    LocalizationManager texts,
    GameConfig config) : Behaviour
{
    private const float CardWidth = 183, CardHeight = 240;

    private readonly UiBaseCharacterCard[] _cards =
        [.. Enumerable.Range(0, GameConstants.CardsInDeckCount).Select(_ => new UiBaseCharacterCard(config, texts) { HidesProgress = true })];

    /// <summary>Raised when the player taps a card. Passes the slot and the tower in it.</summary>
    public event Action<int, CharacterModel>? OnCardClicked;

    public UiDeckToggles Toggles => toggles;

    public void UpdateDeck()
    {
        toggles.UpdateView();
        for (var i = 0; i < _cards.Length; i++) ShowSlot(i);
    }

    /// <summary>Puts a tower into a slot of the current deck. The caller saves the decks.</summary>
    /// <param name="start">Where the tower's picture starts to fly, on the canvas.</param>
    public void SetCard(int slot, TowerConfig tower, Vector2 start)
    {
        decks.ChangeCardInCurrentDeckByIndex(slot, tower.Id);
        Forget(Fly(slot, tower, start));
    }

    private async Task Fly(int slot, TowerConfig tower, Vector2 start)
    {
        // Until the tower lands, the slot still shows the old one. A second tap on it would open the wrong popup.
        var card = _cards[slot].Object;
        card.TakesInput = false;
        await vfx.Emit(tower.TowerUpgradeSprite, start, card, 1, 220, ESound.UX_CardLands);
        if (!IsAlive) return;
        card.TakesInput = true;
        ShowSlot(slot);
        _cards[slot].SetPunchScale();
    }

    /// <summary>Turns the cards over one after the other, from the old towers to the new ones.</summary>
    /// <param name="previous">The towers of the deck before the change.</param>
    public void PlayAnimationReplacement(IReadOnlyList<int> previous)
    {
        const float between = 0.3f;
        for (var i = 0; i < _cards.Length; i++)
        {
            var (slot, card) = (i, _cards[i].Object);
            ShowSlot(i, previous[i]);
            card.Play(new Sequence()
                .Wait(0.2f + i * between)
                .Then(card.ScaleTo(new Vector2(0, 1.06f), 0.12f))
                .Then(() => ShowSlot(slot))
                .Then(card.ScaleTo(1, 0.25f, Ease.Back)));
        }
    }

    /// <summary>Starts or stops the trembling that shows that a slot has to be chosen.</summary>
    public void SetChoosingMode(bool choosing)
    {
        foreach (var card in _cards) card.SetShake(choosing);
    }

    protected override void OnAwake()
    {
        Object.Add(Parts.Text(Rect.At(32, 24, 370, 64), texts.GetLocalization("DECK_TITLE", "Collection").ToUpper(texts), Lettering.Loud(46), TextAlign.Left));
        Object.Add(new SceneObject("Decks", Rect.At(528, 18, 468, 70)) { toggles });
        var well = Parts.Well(Rect.At(20, 114, 992, 286));
        for (var i = 0; i < _cards.Length; i++) well.Add(new SceneObject($"Slot {i + 1}", Rect.At(18 + i * 194, 20, CardWidth, CardHeight)) { _cards[i] });
        Object.Add(well);
        KeepTrue(UpdateDeck, () => factions.Now);
        Keep(characters.Changed.Listen(UpdateDeck));
        // The cards are created one after the other, because creating all of them takes longer than a frame.
        var entrance = new ItemsBounceAnimator { DelayStartAnimation = 0 };
        Object.Add(entrance);
        entrance.StartItemsAnimation(_cards);
    }

    private void ShowSlot(int slot) => ShowSlot(slot, decks.CurrentDeck.TowerIds[slot]);

    private void ShowSlot(int slot, int towerId)
    {
        var tower = config.TowersConfig.GetConfigByTowerId(towerId);
        _cards[slot].Init(new CharacterModel(
            tower, characters.FindById(tower.Id), new(CheckNewElement: true) { FactionElement = factions.IsFavoured(tower.FactionType) }));
        _cards[slot].OnClicked += model => OnCardClicked?.Invoke(slot, (CharacterModel)model);
    }
}
