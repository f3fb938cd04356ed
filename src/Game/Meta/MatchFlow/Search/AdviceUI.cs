using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Ranks;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>
/// A tip: for beginners always the same one, then the important ones in order, then any but the last. Partners read of a surprise
/// that may come.
/// </summary>
public sealed class AdviceUI(AdviceConfig config, CoopConfig coop, SceneDataTransfer transfer, UIData ui, RatingController ratings, LocalizationManager texts, LocalStorage storage, Random random) : Behaviour
{
    protected override void OnAwake()
    {
        if (transfer.IsCoop)
        {
            var surprise = random.RandomElement([.. coop.UIConfig.BuffUIConfigs, .. coop.UIConfig.DebuffUIConfigs])!;
            Show(surprise.Icon, surprise.Title, surprise.Description);
            return;
        }
        var advice = Choose();
        ui.LastShowedAdviceId.Value = advice.Id;
        storage.Save(ui);
        Show("ui/info", advice.Title, advice.Content);
    }

    private void Show(string picture, string title, string text)
    {
        Object.Add(new Visual(new PanelLook(Palette.DarkPanel) { Radius = 40 }));
        Object.Add(Parts.Picture(Rect.At(24, 30, 76, 76), picture));
        Object.Add(Parts.Text(Rect.At(124, 12, 810, 44), texts.GetLocalization(title), Lettering.Plain(36, Palette.YellowText), TextAlign.Left));
        Object.Add(Parts.Sentence(Rect.At(124, 54, 810, 74), texts.GetLocalization(text), Lettering.Plain(30, Palette.SoftText), TextAlign.Left));
    }

    private AdviceDictionaryPair Choose()
    {
        if (ratings.MaxRank < 2) return config.Rank1Advice;
        var inOrder = config.FixedAdviceDictionaryPairs;
        if (ui.ShowedFixedAdvice.Value < config.ShowFixedAdviceCount && inOrder.Count > 0) return inOrder[ui.ShowedFixedAdvice.Value++ % inOrder.Count];
        AdviceDictionaryPair[] others = [.. config.FloatingAdvicePairs.Where(advice => advice.Id != ui.LastShowedAdviceId.Value)];
        return random.RandomElement(others.Length > 0 ? others : config.FloatingAdvicePairs) ?? config.Rank1Advice;
    }
}
