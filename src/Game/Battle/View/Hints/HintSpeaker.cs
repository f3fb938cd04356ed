using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hints;

/// <summary>
/// Makes the player's hero offer his help in the second battle, and ask in the third whether it is still wanted. He appears over the
/// rival's board, so that the player can go on playing.
/// </summary>
public sealed class HintSpeaker(
    BattleSetup setup, GameConfig config, BattleResultsData battles, TutorialData tutorial, LocalStorage storage, LocalizationManager texts) : Behaviour
{
    private const float AfterIntroduction = 3, Seconds = 10;

    private SceneObject _bubble = null!;

    protected override void OnStart()
    {
        if (!tutorial.ShowGameHelp.Value || battles.CommonCompletedBattles.Value is not (1 or 2)) return;
        var asks = battles.CommonCompletedBattles.Value == 2;
        Object.Add(_bubble = Compose(asks));
        _bubble.Transform.Scale = 0;
        Object.Play(new Sequence()
            .Wait(AfterIntroduction).Then(_bubble.ScaleTo(1, 0.3f, Ease.Back))
            .Wait(Seconds).Then(_bubble.ScaleTo(0, 0.2f, Ease.In))
            .Then(_bubble.Destroy));
    }

    private SceneObject Compose(bool asks)
    {
        var text = texts.GetLocalization(asks ? "SPEAKER_HELP_1" : "SPEAKER_HELP_2", "Battle");
        SceneObject bubble = new("Speaker", asks ? Rect.At(60, 320, 960, 270) : Rect.At(60, 356, 960, 170))
        {
            new Visual(new PanelLook(Palette.LightPanel) { Radius = 56 }),
            // At the right, where the rival's greeting doesn't cover it.
            Parts.Picture(Rect.At(744, -40, 210, 210), config.HeroesConfig.GetConfigByHeroId(setup.User.HeroId).PreviewSprite),
            Parts.Sentence(Rect.At(44, 24, 690, 120), text, Lettering.Plain(42), TextAlign.Left),
        };
        if (!asks) return bubble;
        bubble.Add(Parts.Button(Rect.At(40, 156, 300, 88), new(Text("No")) { Tones = Palette.Grey, Lip = 8 }, () => Answer(false)));
        bubble.Add(Parts.Button(Rect.At(370, 156, 350, 88), new(Text("Yes")) { Lip = 8 }, () => Answer(true)));
        return bubble;
    }

    private void Answer(bool wantsHelp)
    {
        tutorial.ShowGameHelp.Value = wantsHelp;
        storage.Save(tutorial);
        _bubble.Active = false;
    }

    private string Text(string key) => texts.GetLocalization(key).ToUpper(texts);
}
