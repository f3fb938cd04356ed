using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using System.Numerics;

namespace Corvane.Meta.Rewards;

/// <summary>
/// A widget that presents rewards one after the other: the reward rises and turns, then its name, amount and progress to the next level appear.
/// </summary>
public sealed class RewardShow(
    ItemCards cards, ItemPictures pictures, CardUpgrades upgrades, EquipmentsConfig gear, EquipmentsStateData ownGear, LocalizationManager texts) : Behaviour
{
    private const float RiseSeconds = 0.45f, SuspenseSeconds = 0.3f, CountSeconds = 0.6f;

    /// <summary>A short delay before the reward appears, in which its picture is painted.</summary>
    private const float UnseenSeconds = 0.06f;

    /// <summary>How far below its final place a reward starts to rise, in canvas units.</summary>
    private const float Depth = 560;

    private readonly Visual _name = new(new RibbonLook("", Palette.Blue));
    private readonly Label _rarity = new("", Lettering.Loud(52)),
        _count = new("", Lettering.Loud(132, Palette.Gold)),
        _ready = new("", Lettering.Loud(44, Palette.YellowText));
    private readonly Card _card = new(new("", ERarityType.Common)), _nextCard = new(new("", ERarityType.Common));
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Bar _progress = new(Palette.Blue) { FillSeconds = 0 };
    private readonly SceneObject _next = new("Next card", Rect.Fill()) { Active = false, Alpha = 0 };
    private SceneObject _title = null!, _thing = null!, _number = null!, _way = null!;
    private Vector2 _rest;
    private Sequence? _entrance;
    private Tween? _growth;

    /// <summary>The vertical position of the bar that shows the progress to the next level.</summary>
    public float ProgressTop { private get; set; } = 930;

    /// <summary>Whether the entrance animation is still playing.</summary>
    public bool IsRising => _entrance is { IsPlaying: true };

    /// <summary>Skips the rest of the animations.</summary>
    public void Finish()
    {
        _entrance?.Finish();
        _growth?.Finish();
    }

    /// <summary>Shows the reward in place of the last one.</summary>
    /// <param name="item">An item that the player has already received, so that his cards include it.</param>
    public void Show(InventoryItem item)
    {
        Finish();
        Object.Alpha = 1;
        var card = cards.CardOf(item);
        _name.Look = new RibbonLook(cards.NameOf(item).ToUpper(texts), cards.TonesOf(item));
        _rarity.Text = cards.RarityOf(item) is { } rarity ? texts.GetLocalization(GameConstantsWord.GetRarityKey(rarity)).ToUpper(texts) : "";
        _rarity.Style = Lettering.Loud(52, cards.TonesOf(item).Shine);
        _count.Text = item.InventoryType == EInventoryType.Equipment ? texts.Level(item.Count) : cards.AmountOf(item);
        (_card.Object.Active, _picture.Object.Active) = (card is not null, card is null);
        _way.Active = false;
        _entrance = Enter(cards.RarityOf(item) >= ERarityType.Epic ? SuspenseSeconds : 0);
        if (card is not null) ShowCard(item, card);
        else
        {
            _picture.Name = pictures.Of(item);
            if (item.InventoryType == EInventoryType.Equipment) ShowGear((EEquipmentType)item.SubType, level: item.Count);
        }
        Object.Play(_entrance);
    }

    /// <summary>Prepares the card that will be shown next, so that it is already painted by then. Null if there is none.</summary>
    public void Expect(InventoryItem? item)
    {
        _next.Active = item is not null && cards.CardOf(item) is not null;
        if (_next.Active) _nextCard.Look = cards.LookOf(item!, upgrades.GetState(cards.CardOf(item!)!));
    }

    protected override void OnAwake()
    {
        _title = new("Name", Rect.At(210, 0, 660, 116)) { _name };
        _thing = new("Reward", Rect.At(297, 206, 486, 636))
        {
            new SceneObject("Card", Rect.Fill()) { _card },
            _next,
            new SceneObject("Picture", Rect.At(-7, 60, 500, 500)) { _picture },
        };
        _number = new("Count", Rect.At(530, 740, 540, 150)) { _count };
        _way = new("Progress", Rect.At(300, ProgressTop, 480, 44)) { _progress, new SceneObject("Ready", Rect.At(-110, 56, 700, 56)) { _ready } };
        Object.Add([_title, new("Rarity", Rect.At(290, 126, 500, 64)) { _rarity }, _thing, _number, _way]);
        _next.Add(_nextCard);
        _rest = _thing.Rect!.Position;
        Object.Alpha = 0;
    }

    private void ShowCard(InventoryItem item, ICardConfig card)
    {
        var (state, needed) = (upgrades.GetState(card), upgrades.GetPrice(card).CardsCount);
        _card.Look = cards.LookOf(item, state);
        if (state.Blocked || needed == 0 || !InventoryItem.IsCardsReward(item)) return;
        var ready = !upgrades.HasCards(card) ? null : state.Found ? "CAN_RISE" : "CAN_CALL";
        // The first card of a tower unlocks the tower and isn't counted, so a note explains it.
        ShowWay(Math.Max(0, state.Cards - item.Count), state.Cards, needed, ready, state.New && state.Cards < item.Count ? "FIRST_CARD" : null);
    }

    /// <summary>Shows the progress to the gear's next level, but only if the player already has enough pieces for it.</summary>
    private void ShowGear(EEquipmentType type, int level)
    {
        var parts = ownGear.Pieces[EquipmentHelper.GetPieceType(type)];
        if (gear.GetUpgrade(level) is { } next && parts >= next.Pieces) ShowWay(parts, parts, next.Pieces, "CAN_RISE");
    }

    /// <summary>Shows the progress bar, which fills up from the old to the new count.</summary>
    /// <param name="ready">The text key of what the player can do once the bar is full. Null if it doesn't get full.</param>
    /// <param name="note">The text key shown until then. Null for none.</param>
    private void ShowWay(int before, int now, int needed, string? ready, string? note = null)
    {
        var shown = (float)before;
        Show(shown);
        _way.Active = true;
        _entrance!.Then(() => _growth = Object.Play(Moves.Number(() => shown, Show, now, CountSeconds, Ease.Out)));

        void Show(float count)
        {
            shown = count;
            var whole = (int)MathF.Round(count);
            var isReady = ready is not null && whole >= needed;
            _progress.Value = Math.Clamp(count / needed, 0, 1);
            _progress.Text = texts.Progress(whole, needed);
            _progress.Tones = isReady ? Palette.Green : Palette.Blue;
            var text = (isReady ? ready : note) is { } key ? texts.GetLocalization(key, "Ui") : "";
            if (text == _ready.Text) return;
            _ready.Text = text;
            if (isReady && _growth is { IsPlaying: true }) _ready.Object.Pop();
        }
    }

    /// <summary>Returns the entrance animation.</summary>
    /// <param name="suspense">How many seconds it waits first, for epic and legendary rewards.</param>
    private Sequence Enter(float suspense)
    {
        (_thing.Rect!.Position, _thing.Transform.LocalScale, _thing.Transform.Angle) = (_rest - new Vector2(0, Depth), new(0, 0.3f, 1), 12);
        (_thing.Alpha, _title.Alpha, _number.Alpha, _rarity.Object.Alpha, _number.Transform.LocalScale) = (0, 0, 0, 0, new(2, 2, 1));
        return new Sequence().Wait(UnseenSeconds + suspense)
            .Then(() => _thing.Alpha = 1)
            .Then(_thing.MoveTo(_rest, RiseSeconds, Ease.Back), _thing.ScaleTo(1, RiseSeconds, Ease.Back), _thing.TurnTo(3, RiseSeconds))
            .Then(_title.FadeTo(1, 0.12f), _rarity.Object.FadeTo(1, 0.12f), _number.FadeTo(1, 0.1f), _number.ScaleTo(1, 0.25f, Ease.Back));
    }
}
