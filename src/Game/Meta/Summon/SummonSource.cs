using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Meta.Rewards.Sources;
using Corvane.Meta.Summon.Views;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Summon;

/// <summary>Tells players who need a card that they can get it as one of the week's featured towers.</summary>
public sealed class SummonSource(LegendCardGenerationForMetaActivitySummon legends, SummonNews news, LocalizationManager texts) : IItemSource
{
    public int Order => 20;

    public IEnumerable<ItemPlace> FindPlaces() =>
        from tab in news.IsOpen ? [ESummonTabCode.FirstLegend, ESummonTabCode.SecondLegend] : Array.Empty<ESummonTabCode>()
        select new ItemPlace(
            texts.GetLocalization("SUMMON", "Ui"),
            "activities/6-summon-character",
            Palette.Yellow,
            [new(EInventoryType.CharacterCard, 1, legends.Of(tab).Id)],
            screens => screens.ShowOnce<MetaGameSummonScreen>(screen => screen.Initialize(tab)));
}
