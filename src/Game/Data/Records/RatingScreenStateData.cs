using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using Corvane.Engine;

namespace Corvane.Data.Records;

/// <summary>Whether a reward can't be claimed yet, can be claimed, or was claimed.</summary>
public enum EGiftState
{
    Close = 0,
    Open = 1,
    Got = 2,
}

/// <summary>A record of the save: which rewards of the rating track the player has claimed, or can claim. Their index is that of the step.</summary>
[Saved("rating_screen_state")]
public sealed class RatingScreenStateData : ISaveData
{
    /// <summary>Raised after the state of a reward has changed.</summary>
    [JsonIgnore]
    public Signal Changed { get; } = new();

    [JsonIgnore]
    public int Count => Gifts.Count;

    [JsonInclude]
    [JsonPropertyName("_stateGifts")]
    public List<EGiftState> Gifts { get; private set; } = [];

    public EGiftState GetStateAtIndex(int index) => index < Gifts.Count ? Gifts[index] : EGiftState.Close;

    /// <summary>Returns the index of the first reward that the player can claim, or −1 if there is none.</summary>
    public int GetFirstOpenIndex() => Gifts.IndexOf(EGiftState.Open);

    public void Add(EGiftState state)
    {
        Gifts.Add(state);
        Changed.Raise();
    }

    public void SetStateAtIndex(int index, EGiftState state)
    {
        Gifts[index] = state;
        Changed.Raise();
    }

    public void Clear()
    {
        Gifts.Clear();
        Changed.Raise();
    }
}
