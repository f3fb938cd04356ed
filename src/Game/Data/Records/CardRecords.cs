using System.Text.Json.Serialization;
using Corvane.Data.Saves;
using Corvane.Engine;

namespace Corvane.Data.Records;

/// <summary>A record of the save: the player's tower cards.</summary>
[Saved("chars_state")]
public sealed class CharactersStateData : ISaveData
{
    /// <summary>Raised after towers were found, levelled up or looked at.</summary>
    [JsonIgnore]
    public Signal Changed { get; } = new();

    [JsonPropertyName("States")]
    public List<CharacterState> CharacterStates { get; set; } = new(50);

    /// <summary>
    /// Returns the state of a tower. If the save has none, returns a new state of a blocked tower, which <see cref="AddCharacter"/> can
    /// add.
    /// </summary>
    public CharacterState FindById(int id) =>
        CharacterStates.Find(state => state.Id == id) ?? new() { Id = id, Blocked = true };

    public void AddCharacter(CharacterState state)
    {
        if (!CharacterStates.Exists(known => known.Id == state.Id)) CharacterStates.Add(state);
    }
}

/// <summary>A record of the save: the player's hero cards.</summary>
[Saved("heroes_state")]
public sealed class HeroesStateData : ISaveData
{
    /// <summary>Raised after heroes were found, levelled up or looked at.</summary>
    [JsonIgnore]
    public Signal Changed { get; } = new();

    [JsonPropertyName("HeroStates")]
    public List<HeroState> States { get; set; } = new(8);

    /// <summary>
    /// Returns the state of a hero. If the save has none, returns a new state of a blocked hero, which <see cref="AddHero"/> can add.
    /// </summary>
    public HeroState FindById(int id) =>
        States.Find(state => state.Id == id) ?? new() { Id = id, Level = 0, Blocked = true };

    public void AddHero(HeroState state)
    {
        if (!States.Exists(known => known.Id == state.Id)) States.Add(state);
    }
}

/// <summary>A record of the save: the player's emoji.</summary>
[Saved("emojis_state")]
public sealed class EmojisStateData : ISaveData
{
    /// <summary>Raised after emoji were found or looked at.</summary>
    [JsonIgnore]
    public Signal Changed { get; } = new();

    [JsonPropertyName("States")]
    public List<EmojiViewState> EmojisStates { get; set; } = new(10);

    /// <summary>Returns the state of an emoji. If the save has none, returns a new state of one that the player doesn't have.</summary>
    public EmojiViewState FindById(int id) =>
        EmojisStates.Find(state => state.Id == id) ?? new() { Id = id, IsNew = true };

    /// <summary>Adds the state of an emoji. It replaces an older state of the same emoji.</summary>
    public void AddEmoji(EmojiViewState state)
    {
        EmojisStates.RemoveAll(known => known.Id == state.Id);
        EmojisStates.Add(state);
        Changed.Raise();
    }
}

/// <summary>What the save knows of one emoji.</summary>
public sealed class EmojiViewState
{
    public int Id { get; set; }

    public bool Found { get; set; }

    public bool IsNew { get; set; }

    /// <summary>Not used any more. It stays so that saves keep their form.</summary>
    public long? ExpiredTime { get; set; }
}
