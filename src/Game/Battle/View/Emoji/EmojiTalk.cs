using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using R3;

namespace Corvane.Battle.View.Emoji;

/// <summary>
/// Everything with which the players talk during a battle: the bubbles of both sides, the player's button and panel, and the bot's chat.
/// </summary>
public sealed class EmojiTalk(
    Func<EmojiBubble> createBubble,
    Func<EmojiBubble, EmojiPanel> createPanel,
    Func<EmojiBubble, BotChat> createChat,
    ApplicationSettingsData settings,
    BattleSetup setup) : Behaviour
{
    private EmojiPanel? _panel;

    /// <summary>Whether the player is choosing what he says.</summary>
    public bool IsChoosing => _panel is { IsOpen: true };

    /// <summary>Closes the panel in which the player chooses what he says.</summary>
    public void StopChoosing() => _panel?.Close();

    protected override void OnAwake()
    {
        var (own, other) = (createBubble(), createBubble());
        var chat = createChat(other);
        _panel = createPanel(own);
        _panel.Chosen += own.Show;
        _panel.Chosen += chat.Answer;
        Object.Add(new SceneObject("Opponent says", Rect.At(44, 190, 400, 180)) { other, chat });
        var muted = Parts.Picture(Rect.At(40, -14, 60, 60), "ui/mute");
        Object.Add(new SceneObject("Talk", setup.IsCoop ? Rect.At(972, 1000, 84, 84) : Rect.At(20, 746, 84, 84))
        {
            new Button(new() { Picture = "ui/speech", Tones = Palette.Blue, Lip = 8 }, _panel.Open),
            muted,
        });
        Keep(settings.EmojiTalkEnable.Subscribe(isTalking => muted.Active = !isTalking));
        own.IsOnRight = setup.IsCoop;
        Object.Add(new SceneObject("Player says", setup.IsCoop ? Rect.At(650, 1104, 400, 180) : Rect.At(44, 850, 400, 180)) { own });
        Object.Add(new SceneObject("Panel", Rect.Fill()) { _panel });
    }
}
