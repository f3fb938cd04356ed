using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.View;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Passes.Views;

/// <summary>
/// The popup that offers the golden side of the season's pass by showing its golden quests, for a player who has done the day's other quests.
/// </summary>
public sealed class OfferBpBuyScreen(BattlePassController pass, QuestController quests, Func<Quest, bool, QuestCell> createQuest) : GoldenPassPopup
{
    private const float Between = 22;
    private const int MostQuests = 4;

    private readonly SceneObject _quests = new("Quests", Rect.Top(0)) { new Column { FitsContent = true, Spacing = Between, Padding = new(20, 26, 12, 20) } };
    private float _end;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("PASS_GOLDEN"), Palette.Purple);
        Quest[] golden = [.. quests.DayQuests.Concat(quests.SeasonQuests).Where(static quest => quest.Record.IsPremium)];
        foreach (var quest in golden)
        {
            var cell = createQuest(quest, true);
            cell.Asked += Explain;
            _quests.Add(new SceneObject($"Quest {quest.Config.Id}", Rect.At(0, 0, 760, QuestCell.Height)) { cell });
        }
        yield return new("Scene", Rect.At(26, 26, 808, 300))
        {
            new Visual(new SeasonSceneLook(pass.Config.PreviewSprite) { Radius = 42 }),
            new SceneObject("Ends", Rect.At(540, 216, 246, 68)) { Clock },
        };
        foreach (var (i, reward) in BattlePassBuyScreen.ChooseRewards(pass).Index())
            yield return ShowReward(reward, Rect.At(44 + i * CardStep, 348, CardWidth, CardHeight));
        var (top, most, ready) = (598f, MostQuests, pass.Closed.Count());
        if (ready > 0)
        {
            yield return ReadyLine.Create(top, ready, Texts);
            (top, most) = (top + 112, most - 1);
        }
        if (golden.Length > 0)
        {
            // Half a quest at the edge tells that there are more.
            var height = (golden.Length > most ? most - 0.5f : golden.Length) * (QuestCell.Height + Between) + 40;
            yield return Parts.Text(Rect.At(40, top, 780, 62), Pass("GOLDEN_QUESTS").With(golden.Length).ToUpper(Texts), Lettering.Loud(48));
            yield return new("Golden quests", Rect.At(24, top + 64, 812, height)) { new ScrollView(), _quests };
            top += 64 + height;
        }
        yield return Content;
        _end = top + 20;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        AddDeals(pass, _end);
        // The popup closes when the day is over, because its quests belong to the day.
        Ends = quests.NextDay;
    }

    protected override void OnStart()
    {
        pass.OnOffered(withQuests: true);
        base.OnStart();
    }
}
