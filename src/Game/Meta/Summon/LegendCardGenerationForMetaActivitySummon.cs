using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Summon;

/// <summary>
/// Chooses the two legendary towers that are featured in the summons each week. A tower comes again only after all others that the player can
/// receive.
/// </summary>
public sealed class LegendCardGenerationForMetaActivitySummon(
    SummonConfig config,
    MetaGameSummonData data,
    TowersConfig towers,
    CharactersStateData characters,
    DateTimeService clock,
    LocalStorage storage,
    Random random) : IUpToDate
{
    private const int Pair = 2, DaysInWeek = 7;

    /// <summary>When the next two towers are chosen: on Monday.</summary>
    public DateTime End => data.LastLegendCardForSummonGenerated.AddDays(DaysInWeek);

    /// <summary>The legendary towers whose cards the player can receive.</summary>
    public IEnumerable<int> Candidates => towers.GetReceivable(characters, ERarityType.Legendary).Select(static state => state.Id);

    /// <summary>Returns the featured tower of the tab.</summary>
    public TowerConfig Of(ESummonTabCode tab)
    {
        var shown = data.LegendCardsForSummon.Value is { Length: >= Pair } drawn ? drawn[^Pair..] : [.. config.FallbackPair];
        return towers.GetConfigByTowerId(shown[tab == ESummonTabCode.FirstLegend ? 0 : 1]);
    }

    public void BringUpToDate()
    {
        var monday = clock.Today.LastOf(DayOfWeek.Monday);
        if (data.LegendCardsForSummon.Value.Length >= Pair && !clock.IsBack(data.LastLegendCardForSummonGenerated, monday, TimeSpan.FromDays(1))) return;
        var drawn = data.LegendCardsForSummon.Value.ToList();
        var last = drawn.TakeLast(Pair).ToList();
        for (var i = 0; i < Pair; i++)
        {
            var fresh = Candidates.Except(drawn).ToList();
            if (fresh.Count == 0)
            {
                // All towers have been featured, so a new round begins. The last two are avoided if there are others.
                var now = drawn.Skip(drawn.Count - i).ToList();
                fresh = Candidates.Except(now).Except(last).ToList();
                if (fresh.Count == 0) fresh = Candidates.Except(now).ToList();
                if (fresh.Count == 0) fresh = config.FallbackPair.Except(now).ToList();
                drawn = now;
            }
            drawn.Add(random.RandomElement(fresh));
        }
        (data.LegendCardsForSummon.Value, data.LastLegendCardForSummonGenerated) = ([.. drawn], monday);
        storage.Save(data);
    }
}
