/*
 * Keeps one numbered button for each deck and marks the current one in yellow. A tap leads to
 * Choose, which changes the index in the shared deck data, saves it and then raises
 * OnChangedDeckIndex. Choose doesn't recolour the buttons, so UpdateView has to be called after a
 * switch.
 */
using System.Globalization;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Collection;

/// <summary>The buttons that switch between the player's five decks.</summary>
public sealed class UiDeckToggles(DeckStateData decks, LocalStorage storage) : Behaviour
{
    private readonly Button[] _toggles =
        [.. Enumerable.Range(0, DeckStateData.DecksCount).Select(static _ => new Button(new()) { RefusesEarlyClicks = true })];

    /// <summary>Raised when the player has switched to another deck.</summary>
    public event Action? OnChangedDeckIndex;

    public void UpdateView()
    {
        for (var i = 0; i < _toggles.Length; i++)
        {
            var isUsed = i == decks.CurrentDeckIndex;
            _toggles[i].Look = new((i + 1).ToString(CultureInfo.InvariantCulture))
            {
                Tones = isUsed ? Palette.Yellow : Palette.Blue, Lip = 8, Radius = 22, TextSize = 44,
            };
        }
    }

    protected override void OnAwake()
    {
        for (var i = 0; i < _toggles.Length; i++)
        {
            // The handler needs its own copy: a captured i would equal _toggles.Length by the time
            // of a tap.
            var index = i;
            _toggles[i].Clicked += () => Choose(index);
            // Five buttons end at 4 * 96 + 84 = 468, the width that UiCharacterDeckPanel gives
            // them.
            Object.Add(new SceneObject($"Deck {i + 1}", Rect.At(i * 96, 0, 84, 70)) { _toggles[i] });
        }
        UpdateView();
    }

    private void Choose(int index)
    {
        // A tap on the current deck neither saves nor raises the event.
        if (index == decks.CurrentDeckIndex) return;
        decks.CurrentDeckIndex = index;
        storage.Save(decks);
        OnChangedDeckIndex?.Invoke();
    }
}
