using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Quests.View;

/// <summary>The button on the battle tab that opens the quests screen. It appears when the daily quests are unlocked.</summary>
public sealed class QuestsButton(QuestsNews news, QuestController quests, Screens screens, LocalizationManager texts) : BattleTabWidget
{
    public override Rect Place => Rect.At(852, 1494, 208, 180);

    public override bool IsShown => quests.IsAccess;

    protected override void OnAwake() => Object.Add(new SceneObject("Quests", Rect.Fill())
    {
        new Button(
            new(texts.GetLocalization("BUTTON_QUESTS", "Ui").ToUpper(texts)) { Picture = "ui/quests", Tones = Palette.Purple, Lip = 12, TextSize = 42 }, Open),
        new SceneObject("News", Rect.Fill(left: 16, right: 20)) { new NewsMarker(news) },
    });

    private void Open() => screens.Open<QuestsScreen>();
}
