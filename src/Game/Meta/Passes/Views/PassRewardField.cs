using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>A reward of a track: what it is, how it stands, and the button to take it.</summary>
public sealed class PassRewardField(ItemPictures pictures, ItemCards cards, LocalizationManager texts) : Behaviour
{
    public const float Width = 420, Height = 156;

    private readonly Visual _panel = new(new PassRewardLook(EPassReward.Ahead, false, false));
    private readonly Picture _picture = new(""), _sign = new("ui/lock");
    private readonly Label _amount = new("", Lettering.Loud(42)), _name = new("", Lettering.Loud(31)) { Wraps = true };
    private readonly Button _claim = new(new()) { Breathes = true };
    private readonly PointerArea _area = new();
    private EPassReward _state;

    public event Action? OnClaim;

    /// <summary>A tap while it can't be taken.</summary>
    public event Action? OnAsk;

    public void Show(InventoryItem reward, EPassReward state, bool isPremium, bool isGreat)
    {
        _state = state;
        _panel.Look = new PassRewardLook(state, isPremium, isGreat);
        _picture.Name = pictures.Of(reward);
        var amount = reward.InventoryType == EInventoryType.PremiumStatus ? texts.GetLocalization("DAYS", "Ui").With(reward.Count) : ItemCards.CountOf(reward);
        (_amount.Text, _name.Text) = (amount, amount.Length > 0 ? "" : cards.NameOf(reward));
        _claim.Object.Active = state == EPassReward.Next;
        _sign.Object.Active = state != EPassReward.Next;
        _sign.Name = state switch { EPassReward.Taken => "ui/check", EPassReward.Reached => "ui/unlock", _ => "ui/lock" };
    }

    protected override void OnAwake()
    {
        _claim.Look = new(texts.GetLocalization("CLAIM_KEY").ToUpperInvariant()) { Lip = 9, Radius = 26, TextSize = 42 };
        _claim.Clicked += () => OnClaim?.Invoke();
        _area.Clicked += Tap;
        Object.Add(_area);
        Object.Add(
        [
            new("Panel", Rect.Fill()) { _panel },
            new("Reward", Rect.At(34, 12, 128, 128)) { _picture },
            new("Amount", Rect.At(182, 14, 220, 56)) { _amount },
            new("Name", Rect.At(182, 6, 220, 72)) { _name },
            new("State", Rect.At(259, 75, 66, 66)) { _sign },
            new("Claim", Rect.At(192, 74, 200, 64)) { _claim },
        ]);
    }

    /// <summary>Whatever is touched of a reward that waits, the player wants to have it.</summary>
    private void Tap()
    {
        if (_state == EPassReward.Next) OnClaim?.Invoke();
        else OnAsk?.Invoke();
    }
}
