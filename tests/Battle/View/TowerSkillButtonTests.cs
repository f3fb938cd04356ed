/*
 * Plays a battle with five towers that have skills and follows one skill from locked through ready
 * to recharging. The deck and the number of completed battles are set before the battle begins.
 */
using System.Globalization;
using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Tests.Playing;
using Corvane.Ui.Kit;
using Xunit;

namespace Corvane.Tests.Battle.View;

public sealed class TowerSkillButtonTests
{
    [Fact]
    public void A_skill_waits_for_its_tower_works_by_a_tap_and_recharges()
    {
        int[] deck = [TowerIds.Ninja, TowerIds.Punk, TowerIds.Alien, TowerIds.Priest, TowerIds.Singer];
        using var player = Player.InMenu();
        player.Get<DeckStateData>().CurrentDeck.TowerIds = deck;
        player.Get<BattleResultsData>().CommonCompletedBattles.Value = 3;
        player.GoToBattle();
        player.Wait(0.1f);
        player.Tap($"About {TowerIds.Punk}");
        player.Wait(0.1f);
        Assert.True(player.Sees("A Punk Rocker must stand in a corner"));

        Pressable<TowerSkillLook> SkillOf(int tower) => player.Find($"Skill {tower}").Get<Pressable<TowerSkillLook>>()!;
        // The condition also does the buying: at each check it buys a tower if it can, until some
        // skill is ready. Which one that will be depends on the towers that come.
        player.WaitUntil(
            () =>
            {
                if (player.CanTap("Buy")) player.Tap("Buy");
                return deck.Any(tower => SkillOf(tower).Interactable);
            },
            most: 60);
        player.Wait(0.1f);
        var ready = deck.First(tower => SkillOf(tower).Interactable);
        player.Tap($"Skill {ready}");
        player.Wait(0.5f);
        player.Picture("tower-skills");
        Assert.False(SkillOf(ready).Interactable);
        // Half a second after the tap the button must show a whole number; any other text makes
        // the parsing fail.
        Assert.InRange(int.Parse(SkillOf(ready).Look.Text, CultureInfo.InvariantCulture), 20, 28);
    }
}
