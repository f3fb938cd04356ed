using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Economy;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>
/// A widget with a tip, shown during the search for a rival. The first rank always gets the same one, then come the important ones in order, then
/// random ones. Before co-op battles, it lists the buffs and debuffs that can come.
/// </summary>
public sealed class AdviceUI(
    AdviceConfig config, CoopConfig coop, SceneDataTransfer transfer, UIData ui, PlayerRank ratings, LocalizationManager texts,
    LocalStorage storage, Random random) : Behaviour
{
    protected override void OnAwake()
    {
        if (transfer.IsCoop)
        {
            ShowSurprises();
            return;
        }
        var advice = Choose();
        ui.LastShowedAdviceId.Value = advice.Id;
        storage.Save(ui);
        Object.Add(Parts.Panel(Rect.Fill(), Compose("ui/info", advice.Title, advice.Content)));
    }

    /// <summary>Shows all buffs and debuffs of co-op battles, one at a time.</summary>
    private void ShowSurprises()
    {
        var carousel = new Carousel();
        Object.Add(new SceneObject("Surprises", Rect.Fill()) { carousel });
        CoopBuffUIConfig[] surprises = [.. coop.UIConfig.BuffUIConfigs, .. coop.UIConfig.DebuffUIConfigs];
        random.Shuffle(surprises);
        foreach (var surprise in surprises) carousel.AddItem(Compose(surprise.Icon, surprise.Title, surprise.Description));
    }

    private SceneObject Compose(string picture, string title, string text) => new(title, Rect.Fill())
    {
        Parts.Picture(Rect.At(24, 30, 76, 76), picture),
        new SceneObject("Title", Rect.Fill(124, 12, 26, 80))
        {
            new Label(texts.GetLocalization(title), Lettering.Plain(36, Palette.YellowText)) { Align = TextAlign.Left },
        },
        new SceneObject("Text", Rect.Fill(124, 54, 26, 8))
        {
            new Label(texts.GetLocalization(text), Lettering.Plain(30, Palette.SoftText)) { Align = TextAlign.Left, Wraps = true },
        },
    };

    /// <summary>Chooses the next tip. Random tips don't repeat the last one.</summary>
    private AdviceDictionaryPair Choose()
    {
        if (ratings.MaxRank < 2) return config.Rank1Advice;
        var inOrder = config.FixedAdviceDictionaryPairs;
        if (ui.ShowedFixedAdvice.Value < config.ShowFixedAdviceCount && inOrder.Count > 0) return inOrder[ui.ShowedFixedAdvice.Value++ % inOrder.Count];
        AdviceDictionaryPair[] others = [.. config.FloatingAdvicePairs.Where(advice => advice.Id != ui.LastShowedAdviceId.Value)];
        return random.RandomElement(others.Length > 0 ? others : config.FloatingAdvicePairs) ?? config.Rank1Advice;
    }
}
