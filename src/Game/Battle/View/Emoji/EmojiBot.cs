using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Battle.View.Emoji;

/// <summary>Makes some bots say a last word on the result screen, once after a battle.</summary>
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

    /// <summary>Decides at random whether the bot says something, and what.</summary>
    /// <param name="hasWon">Whether the bot has won.</param>
    public void Initialize(bool hasWon)
    {
        if (bots.StatisticEmojiBotLastCheckBattleNumber >= battles.CommonCompletedBattles.Value) return;
        bots.StatisticEmojiBotLastCheckBattleNumber = battles.CommonCompletedBattles.Value;
        storage.Save(bots);
        // The table names the behaviours by what has happened to the player: a bot that has won says what belongs to his defeat.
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
