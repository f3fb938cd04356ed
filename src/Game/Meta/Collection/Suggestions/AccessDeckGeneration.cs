using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Ranks;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Suggestions;

/// <summary>The button that opens the suggested decks. Locked below rank 2.</summary>
public sealed class AccessDeckGeneration(PlayerRatingData rating, PlayerRank ratings, LocalizationManager texts) : Behaviour
{
    private const int Rank = 2;

    private readonly Button _button = new(new());
    private ByRank _rule = null!;

    public event Action? OnSuccessClick;

    /// <summary>Raised with the reason if the button is tapped while it is locked.</summary>
    public event Action<string>? OnRefused;

    protected override void OnAwake()
    {
        _rule = new(rating, Rank, ratings, texts);
        Keep(_rule);
        Object.Add(_button);
        _button.Clicked += () =>
        {
            if (_rule.IsAccessible) OnSuccessClick?.Invoke();
            else OnRefused?.Invoke(_rule.AccessDescription);
        };
        _rule.WaitForAccess(UpdateView);
        UpdateView();
    }

    private void UpdateView() => _button.Look = new() { Picture = "ui/deck", Tones = _rule.IsAccessible ? Palette.Purple : Palette.Grey, Lip = 8, Radius = 22 };
}
