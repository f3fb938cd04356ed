using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Collection.Popups;

/// <summary>The upper part of a card's popup: its picture in the light of its rarity, its level and the progress to the next one.</summary>
public sealed class CardStage(LocalizationManager texts) : Behaviour
{
    private readonly Visual _stage = new(new StageLook(Palette.Blue)), _rarity = new(new PillLook("", Palette.Blue.Face));
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Marker _level = new(new(Palette.Blue));
    private readonly Bar _progress = new(Palette.Blue);
    private readonly SceneObject _ready = new("Ready", new()) { new Picture("ui/up-arrow") };

    public void Show(string picture, ERarityType rarity)
    {
        var tones = Palette.Of(rarity);
        (_stage.Look, _picture.Name) = (new StageLook(tones), picture);
        _rarity.Look = new PillLook(texts.GetLocalization(Config.GameConstantsWord.GetRarityKey(rarity)).ToUpper(texts), tones.Face) { Room = (60, 0) };
        _level.Look = _level.Look with { Tones = tones, Radius = 40 };
    }

    /// <summary>Shows the level and the progress to the next one.</summary>
    /// <param name="needed">The number of cards that the next level needs. 0 at the last level.</param>
    /// <param name="isReady">Whether the player has enough cards.</param>
    public void ShowLevel(int level, int cards, int needed, bool isReady)
    {
        _level.Look = _level.Look with { Text = $"{level}" };
        _progress.Tones = isReady ? Palette.Green : Palette.Blue;
        _progress.Value = needed == 0 ? 1 : Math.Min(1, cards / (float)needed);
        _progress.Text = needed == 0 ? texts.GetLocalization("MAX_KEY").ToUpper(texts) : texts.Progress(cards, needed);
        _ready.Active = isReady;
        SetLevelActive(true);
    }

    /// <summary>Hides level and progress, for cards that can't be received yet.</summary>
    public void HideLevel()
    {
        SetLevelActive(false);
        _ready.Active = false;
    }

    /// <summary>Creates the object of the stage. Its texts and pictures can be set before it is awake.</summary>
    public SceneObject Compose(float width, float height)
    {
        var size = Math.Min(height * 0.72f, height - 140);
        _ready.Rect!.Put(new(610, height - 76), new(84, 84));
        return new("Stage", Rect.At(18, 18, width, height))
        {
            this,
            _stage,
            new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SKColors.White.Fade(0.3f)) { Radius = 600 } },
            new SceneObject("Picture", Rect.At((width - size) / 2, (height - size) / 2 - 25, size, size)) { _picture },
            new SceneObject("Rarity", Rect.At(width - 236, 83, 210, 48)) { _rarity },
            new SceneObject("Progress", Rect.At(238, height - 56, 448, 50)) { _progress },
            new SceneObject("Level", Rect.At(232, height - 32, 1, 1)) { _level },
            _ready,
        };
    }

    private void SetLevelActive(bool active) => _progress.Object.Active = _level.Object.Active = active;
}
