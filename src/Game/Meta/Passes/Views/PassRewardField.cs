using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>Shows a reward of a track, its state, and the button that claims it.</summary>
public sealed class PassRewardField(ItemPictures pictures, ItemCards cards, LocalizationManager texts) : Behaviour
{
    public const float Width = 420, Height = 156;

    private readonly Visual _panel = new(new PassRewardLook(EPassReward.Ahead, false, false));
    private readonly Picture _picture = new(""), _second = new(""), _sign = new("ui/lock");
    private readonly Label _amount = new("", Lettering.Loud(42)),
        _secondAmount = new("", Lettering.Loud(36)),
        _name = new("", Lettering.Loud(30) with { LineHeight = 0.95f }) { Wraps = true };
    private readonly Button _claim = new(new()) { Breathes = true };
    private readonly SceneObject _picturePlace = new("Reward", new()), _amountPlace = new("Amount", new());
    private EPassReward _state;

    /// <summary>Raised when the player wants to claim the reward.</summary>
    public event Action? OnClaim;

    /// <summary>Raised when the player taps the reward while he can't claim it.</summary>
    public event Action? OnAsk;

    /// <summary>Shows the rewards of a place on the track. There is room for one or two.</summary>
    /// <param name="needsBreak">Whether claiming costs a short break.</param>
    public void Show(IReadOnlyList<InventoryItem> rewards, EPassReward state, bool isPremium, bool isGreat, bool needsBreak = false)
    {
        var reward = rewards[0];
        _state = state;
        var areTwo = rewards.Count > 1;
        _second.Object.Active = _secondAmount.Object.Active = areTwo;
        if (areTwo) (_second.Name, _secondAmount.Text) = (pictures.Of(rewards[1]), ItemCards.CountOf(rewards[1], texts));
        // Two rewards stand side by side with their amounts below. A single one has its amount beside it.
        _picturePlace.Rect!.Put(areTwo ? new(12, 12) : new(34, 12), areTwo ? new(100, 100) : new(128, 128));
        _amountPlace.Rect!.Put(areTwo ? new(8, 98) : new(182, 14), areTwo ? new(104, 50) : new(220, 56));
        _claim.Look = _claim.Look with { Picture = needsBreak ? "ui/time" : null };
        _panel.Look = new PassRewardLook(state, isPremium, isGreat);
        _picture.Name = pictures.Of(reward);
        var amount = cards.AmountOf(reward);
        (_amount.Text, _name.Text) = (amount, amount.Length > 0 ? "" : cards.NameOf(reward));
        _claim.Object.Active = state == EPassReward.Next;
        _sign.Object.Active = state != EPassReward.Next;
        _sign.Name = state switch { EPassReward.Taken => "ui/check", _ when needsBreak => "ui/time", EPassReward.Reached => "ui/unlock", _ => "ui/lock" };
    }

    protected override void OnAwake()
    {
        _claim.Look = new(texts.GetLocalization("CLAIM_KEY").ToUpper(texts)) { Lip = 9, Radius = 26, TextSize = 42 };
        _claim.Clicked += () => OnClaim?.Invoke();
        _picturePlace.Add(_picture);
        _amountPlace.Add(_amount);
        Object.Add(new PointerArea(Tap));
        Object.Add(
        [
            new("Panel", Rect.Fill()) { _panel },
            _picturePlace,
            new("Second reward", Rect.At(112, 12, 100, 100)) { _second },
            new("Second amount", Rect.At(112, 98, 104, 50)) { _secondAmount },
            _amountPlace,
            new("Name", Rect.At(182, 0, 220, 70)) { _name },
            new("State", Rect.At(259, 75, 66, 66)) { _sign },
            new("Claim", Rect.At(192, 74, 200, 64)) { _claim },
        ]);
    }

    /// <summary>Claims the reward if it is the next one, wherever the player taps on the field. Otherwise asks for its explanation.</summary>
    private void Tap()
    {
        if (_state == EPassReward.Next) OnClaim?.Invoke();
        else OnAsk?.Invoke();
    }
}
