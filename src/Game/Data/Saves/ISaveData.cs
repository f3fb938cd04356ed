namespace Corvane.Data.Saves;

/// <summary>
/// A record of the player's data. Its public properties are its table of fields: saved in their order under their
/// names or what <c>[JsonPropertyName]</c> says, left out with <c>[JsonIgnore]</c>. A new record holds the defaults.
/// </summary>
public interface ISaveData
{
    /// <summary>Brings what is not saved up to date after loading.</summary>
    void OnLoaded()
    {
    }
}
