namespace Corvane.Data.Saves;

/// <summary>
/// A record of the save, which holds one part of the player's progress. Its public properties are saved in their order, under their own
/// names or those of <c>[JsonPropertyName]</c>. Those with <c>[JsonIgnore]</c> aren't saved. A new record holds the values of a new player.
/// </summary>
public interface ISaveData
{
    /// <summary>Called after the record was loaded, to correct its values and to set those that aren't saved.</summary>
    void OnLoaded()
    {
    }
}
