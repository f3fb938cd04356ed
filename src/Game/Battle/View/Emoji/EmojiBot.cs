using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Battle.View.Emoji;

/// <summary>The last word of some opponents, once after a battle.</summary>
public sealed class EmojiBot(
    EmojiBubble bubble,
    GameConfig config,
    ApplicationSettingsData settings,
    BattleResultsData battles,
    BotsData bots,
    LocalStorage storage,
    Random random,
    SoundController sounds) : Behaviour
{
    private static readonly FloatRange Delay = new(1, 3);

    /// <param name="hasWon">He himself.</param>
    public void Initialize(bool hasWon)
    {
        if (bots.StatisticEmojiBotLastCheckBattleNumber >= battles.CommonCompletedBattles.Value) return;
        bots.StatisticEmojiBotLastCheckBattleNumber = battles.CommonCompletedBattles.Value;
        storage.Save(bots);
        // The table names them by what the player has had from a rival.
        var behaviour = hasWon ? config.Get<EmojiConfig>().StatisticLoseBehaviour : config.Get<EmojiConfig>().StatisticWinBehaviour;
        if (settings.EmojiTalkEnable.Value && random.NextSingle() < behaviour.Possibility) Forget(Say(random.RandomElement(behaviour.EmojiItems)));
    }

    protected override void OnAwake() => Object.Add(new SceneObject("Bubble", Rect.Fill()) { bubble });

    private async Task Say(EmojiItem emoji)
    {
        if (await Stage.Waits.Seconds(Delay.Draw(random), this)) return;
        bubble.Show(emoji);
        sounds.PlaySound(ESound.UX_Notification_Open);
    }
}
