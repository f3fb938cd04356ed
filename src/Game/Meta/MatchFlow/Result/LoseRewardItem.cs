using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Services.Ads;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>
/// A widget below the rewards of a defeat that offers to give back the lost rating for a short break. Shows a note once it was given back.
/// </summary>
public sealed class LoseRewardItem(LostRating rating, RewardedBreaks breaks, LocalizationManager texts) : Behaviour
{
    public const float Height = 150;

    private readonly Label _saved = new("", Lettering.Plain(38, Palette.Gain)) { Align = TextAlign.Left, Wraps = true };
    private readonly Picture _sign = new("");
    private EndedBattle _battle = null!;
    private SceneObject _offer = null!, _mark = null!;

    /// <summary>Raised when the rating was given back.</summary>
    public event Action? Saved;

    /// <summary>Prepares the widget. Returns false if there is nothing to show in it.</summary>
    public bool Initialize(EndedBattle battle)
    {
        _battle = battle;
        return battle.IsRatingSaved || rating.CanSave(battle) || (battle is { LostRating: > 0, OffersChest: true });
    }

    protected override void OnAwake()
    {
        var look = new ButtonLook(texts.GetLocalization("SAVE_RATING", "Ui").ToUpper(texts)) { Picture = breaks.Sign, TextSize = 52, Tones = Palette.Purple };
        Object.Add(_offer = Parts.Button(Rect.At(114, 16, 700, 108), look, () => Forget(Save())));
        Object.Add(_mark = new("Saved", Rect.At(0, 0, 928, Height))
        {
            new SceneObject("Sign", Rect.At(24, 25, 100, 100)) { _sign },
            new SceneObject("Text", Rect.At(144, 10, 760, Height - 20)) { _saved },
        });
        Show();
    }

    private async Task Save()
    {
        await rating.Save(_battle);
        if (IsAlive && _battle.IsRatingSaved) Saved?.Invoke();
    }

    public void Show()
    {
        _offer.Active = rating.CanSave(_battle);
        _mark.Active = !_offer.Active;
        _sign.Name = _battle.IsRatingSaved ? "ui/check" : "items/rating-points";
        _saved.Text = !_battle.IsRatingSaved ? texts.GetLocalization("RATING_IN_CHEST", "Ui")
            : _battle.IsSavedByPremium
            ? texts.GetLocalization("PREMIUM_PANEL_LOOSE_ACTIVE_SAFE_DONE").With(rating.FreeDefeatsLeft)
            : texts.GetLocalization("RATING_SAVED", "Ui");
    }
}
