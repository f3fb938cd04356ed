using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using Corvane.Engine;

namespace Corvane.Data.Records;

public enum EGiftState
{
    Close = 0,
    Open = 1,
    Got = 2,
}

/// <summary>The gifts along the rating track, by the index of their step.</summary>
[Saved("rating_screen_state")]
public sealed class RatingScreenStateData : ISaveData
{
    [JsonIgnore]
    public Signal Changed { get; } = new();

    [JsonIgnore]
    public int Count => Gifts.Count;

    [JsonInclude]
    [JsonPropertyName("_stateGifts")]
    public List<EGiftState> Gifts { get; private set; } = [];

    public EGiftState GetStateAtIndex(int index) => index < Gifts.Count ? Gifts[index] : EGiftState.Close;

    /// <summary>−1 when no gift is open.</summary>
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
