using Corvane.Battle.View.Emoji;
using Corvane.Battle.View.Hints;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;

namespace Corvane.Battle.View.Hud;

/// <summary>Holds what comes and goes over the boards: introductions, announcements, hints and the players' talk.</summary>
public sealed class BattleOverlay(
    BattleSetup setup, BossRoulette roulette, Announcer announcer, StartAnimation start, BattleHints hints, HintSpeaker speaker,
    WikiHints wiki, HeroLesson lesson, EmojiTalk talk) : Behaviour
{
    /// <summary>The parents of everything that gives the player advice.</summary>
    private readonly SceneObject _hints = new("Hints", Rect.Fill()), _lesson = new("Hero lesson", Rect.Fill());

    public EmojiTalk Talk => talk;

    /// <summary>
    /// Hides all advice while another page covers the battle. Questions and hints also make room for the panel with the player's phrases,
    /// which would look like answers to them.
    /// </summary>
    public bool IsCovered
    {
        set => (_hints.Active, _lesson.Active) = (!value && !talk.IsChoosing, !value);
    }

    /// <summary>Tells the parts what they can point at.</summary>
    /// <param name="camera">The camera that shows the towers.</param>
    public BattleOverlay For(WorldCamera camera, PlayerHud player, HeroHud hero, OpponentHud opponent, HeroHud opponentHero, WaveHud wave)
    {
        start.For(player, opponent, hero, opponentHero);
        hints.For(camera, player, hero, wiki);
        lesson.For(hero, wiki);
        wiki.For(wave);
        return this;
    }

    /// <summary>Has to be called when the player has opened the page of one of his cards or of a boss, so that no hint leads him there any more.</summary>
    public void OnExplained(bool isBoss) => wiki.End(isBoss);

    /// <summary>Ends all questions, hints and talk for good.</summary>
    public void EndTalk()
    {
        talk.StopChoosing();
        _hints.Active = false;
    }

    protected override void OnAwake()
    {
        // On the road, where it hides no tower.
        Object.Add(new SceneObject("Announcer", Rect.At(60, 844, 960, 130)) { announcer });
        // In a lesson, only the tutorial speaks to the player.
        if (setup.IsLesson) return;
        Object.Add(new SceneObject("Roulette", Rect.At(200, 640, 680, 320)) { roulette });
        Object.Add(new SceneObject("Start", Rect.Fill()) { start });
        foreach (var hint in (Behaviour[])[hints, speaker, wiki]) _hints.Add(hint);
        _lesson.Add(lesson);
        Object.Add(_hints);
        Object.Add(new SceneObject("Talk", Rect.Fill()) { talk });
        Object.Add(_lesson);
    }
}
