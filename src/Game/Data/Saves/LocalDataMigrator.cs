using System.Text.Json.Nodes;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>Converts saves of older versions. If a value can't be read, only this value is lost.</summary>
public sealed class LocalDataMigrator(KeyValueStore store, IEnumerable<ISaveData> records, LocalStorage storage, ILogger logger)
{
    private const string ChipsKey = "chip_currency";

    /// <summary>Converts decks from the time when they were only lists of towers, without talents. Called before the records are loaded.</summary>
    public void MigrateBeforeLoad()
    {
        var key = SavedRecords.KeyOf(new DeckStateData());
        try
        {
            if (JsonNode.Parse(store.GetString(key, "{}")) is not JsonObject state
                || state["Decks"] is not JsonArray decks
                || !decks.Any(static deck => deck is JsonArray)) return;
            state["Decks"] = new JsonArray([
                .. decks.OfType<JsonArray>()
                    .Take(DeckStateData.DecksCount)
                    .Select(static deck => new JsonObject { ["TowerIds"] = deck.DeepClone(), ["TalentIds"] = new JsonArray() }),
            ]);
            store.SetString(key, state.ToJsonString());
        }
        catch (System.Text.Json.JsonException)
        {
            // The error is reported when the record is loaded.
        }
    }

    /// <summary>
    /// Moves the values of the earliest saves into their records. The old keys are deleted, as the next start would otherwise move them
    /// again.
    /// </summary>
    public void Migrate()
    {
        var byType = records.ToDictionary(static record => record.GetType());
        var changed = new HashSet<ISaveData>();
        foreach (var (key, type, property) in LegacyKeys.All.Where(row => store.Has(row.Key)).ToArray())
        {
            try
            {
                var field = RecordField.Of(type).First(field => field.Property == property);
                field.Set(byType[type], field.ReadLegacy(store.GetString(key)));
                changed.Add(byType[type]);
            }
            catch (Exception exception)
            {
                logger.PrintError($"Unable to migrate {key}: {exception.Message}");
            }
        }
        if (store.Has(ChipsKey)) changed.Add(AddChips((PlayerCurrencyData)byType[typeof(PlayerCurrencyData)]));
        foreach (var record in changed)
        {
            record.OnLoaded();
            storage.Save(record);
        }
        foreach (var (key, _, _) in LegacyKeys.All) store.Delete(key);
        store.Delete(ChipsKey);
    }

    /// <summary>Adds the chips that had a key of their own to the other currencies, unless the player has more of them there.</summary>
    private PlayerCurrencyData AddChips(PlayerCurrencyData data)
    {
        const int chip = (int)ECustomCurrency.Chip;
        var (chips, counts) = (store.GetInt(ChipsKey), data.CustomCurrency);
        if (counts.Count == 0) counts.Add(0);
        if (counts[chip] < chips) counts[chip] += chips;
        return data;
    }
}
