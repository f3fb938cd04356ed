using System.Numerics;
using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Analytics;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Emoji;

/// <summary>The panel with the player's phrases and stickers. While it is open, he can't touch the boards.</summary>
/// <param name="bubble">Shows what the player says. The panel doesn't open while it shows something.</param>
public sealed class EmojiPanel(
    EmojiBubble bubble,
    GameConfig config,
    PlayerAccountData account,
    ApplicationSettingsData settings,
    LocalStorage storage,
    LocalizationManager texts,
    AnalyticsHelper analytics,
    Pointer pointer,
    BattleSetup setup) : Behaviour
{
    private const float Width = 1020;

    private readonly List<Button> _emojis = [];
    private Button _mute = null!;
    private SceneObject _cover = null!, _panel = null!;
    private bool _wasOpened;

    /// <summary>Raised when the player has chosen what he says.</summary>
    public event Action<EmojiItem>? Chosen;

    public bool IsOpen => _cover.Active;

    public void Open()
    {
        if (bubble.IsShowing || _cover.Active) return;
        if (!_wasOpened) analytics.LogWindow("emoji_panel");
        _wasOpened = _cover.Active = true;
        _panel.Transform.Scale = 0;
        _panel.Play(_panel.ScaleTo(1, 0.2f, Ease.Back));
    }

    public void Close() => _cover.Active = false;

    protected override void OnAwake()
    {
        _mute = new(new() { Lip = 10, Radius = 30 }, SwitchMute);
        // Above the button, over the other side: the player goes on building below it.
        _panel = new("Emoji panel", Rect.At(30, setup.IsCoop ? 470 : 236, Width, 300))
        {
            new PointerArea(),
            new Visual(new PanelLook(Palette.LightPanel) { Radius = 56 }),
            new SceneObject("Mute", Rect.At(Width - 100, -50, 92, 86)) { _mute },
        };
        for (var i = 0; i < config.Get<EmojiConfig>().TextEmojiLocalizations.Count; i++)
        {
            var key = config.Get<EmojiConfig>().TextEmojiLocalizations[i];
            Add(new(0, key), new(texts.GetLocalization(key)) { TextSize = 34 }, Rect.At(26 + i * 246, 44, 230, 88));
        }
        for (var i = 0; i < account.SelectedEmoji.Count; i++)
            if (config.Get<EmojisConfig>().GetConfigById(account.SelectedEmoji[i]) is { } emoji)
                Add(new(emoji.Id), new() { Picture = emoji.PreviewSprite }, Rect.At(24 + i * 123, 160, 110, 104));
        _cover = new("Outside", Rect.Fill(top: 180, bottom: 480)) { new PointerArea(Close), _panel };
        _cover.Active = false;
        Object.Add(_cover);
        ShowMute();
        Keep(pointer.AnyPress.Listen(CloseForButtons));
    }

    private void Add(EmojiItem emoji, ButtonLook look, Rect place)
    {
        var button = new Button(look with { Tones = Palette.Blue, Lip = 8 }, () => Choose(emoji));
        _emojis.Add(button);
        _panel.Add(new SceneObject(emoji.Text ?? $"Emoji {emoji.EmojiId}", place) { button });
    }

    private void Choose(EmojiItem emoji)
    {
        Close();
        Chosen?.Invoke(emoji);
    }

    /// <summary>
    /// Closes the panel when the player presses a button beside the boards. These buttons work at once, and the panel would be in the way.
    /// </summary>
    private void CloseForButtons(Vector2 place)
    {
        if (_cover.Active && !_cover.Rect!.Contains(place)) Close();
    }

    private void SwitchMute()
    {
        settings.EmojiTalkEnable.Value = !settings.EmojiTalkEnable.Value;
        storage.Save(settings);
        ShowMute();
        if (!settings.EmojiTalkEnable.Value) Close();
    }

    private void ShowMute()
    {
        var isTalking = settings.EmojiTalkEnable.Value;
        _mute.Look = _mute.Look with { Picture = isTalking ? "ui/mute" : "ui/speech", Tones = isTalking ? Palette.Red : Palette.Green };
        foreach (var emoji in _emojis) emoji.Interactable = isTalking;
    }
}
