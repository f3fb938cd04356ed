using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using Corvane.Engine;

namespace Corvane.Data.Records;

[Saved("chars_state")]
public sealed class CharactersStateData : ISaveData
{
    [JsonIgnore]
    public Signal Changed { get; } = new();

    [JsonPropertyName("States")]
    public List<CharacterState> CharacterStates { get; set; } = new(50);

    /// <summary>A tower without an entry is a blocked one; its state belongs to nobody until it is added.</summary>
    public CharacterState FindById(int id) =>
        CharacterStates.Find(state => state.Id == id) ?? new() { Id = id, Blocked = true };

    public void AddCharacter(CharacterState state)
    {
        if (!CharacterStates.Exists(known => known.Id == state.Id)) CharacterStates.Add(state);
    }
}

[Saved("heroes_state")]
public sealed class HeroesStateData : ISaveData
{
    [JsonIgnore]
    public Signal Changed { get; } = new();

    [JsonPropertyName("HeroStates")]
    public List<HeroState> States { get; set; } = new(8);

    /// <summary>A hero without an entry is a blocked one; his state belongs to nobody until it is added.</summary>
    public HeroState FindById(int id) =>
        States.Find(state => state.Id == id) ?? new() { Id = id, Level = 0, Blocked = true };

    public void AddHero(HeroState state)
    {
        if (!States.Exists(known => known.Id == state.Id)) States.Add(state);
    }
}

[Saved("emojis_state")]
public sealed class EmojisStateData : ISaveData
{
    [JsonIgnore]
    public Signal Changed { get; } = new();

    [JsonPropertyName("States")]
    public List<EmojiViewState> EmojisStates { get; set; } = new(10);

    public EmojiViewState FindById(int id) =>
        EmojisStates.Find(state => state.Id == id) ?? new() { Id = id, IsNew = true };

    /// <summary>Takes the place of an older state of the same emoji.</summary>
    public void AddEmoji(EmojiViewState state)
    {
        EmojisStates.RemoveAll(known => known.Id == state.Id);
        EmojisStates.Add(state);
        Changed.Raise();
    }
}

public sealed class EmojiViewState
{
    public int Id { get; set; }

    public bool Found { get; set; }

    public bool IsNew { get; set; }

    /// <summary>Nothing when it stays for good.</summary>
    public long? ExpiredTime { get; set; }
}
