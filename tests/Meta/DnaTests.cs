/*
 * Checks the lab that turns samples into levels: its upper limit, the change of season, and
 * leaving while an experiment is shown. The first two tests call the controller of a game without
 * screens, which the constructor starts and Dispose ends; the last one taps through the screen
 * with a player of its own. Samples always come in as a reward of custom currency.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Mail;
using Corvane.Meta.Dna;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class DnaTests : IDisposable
{
    private readonly string _folder = TestFolder.Create();
    private readonly StartedGame _game;

    public DnaTests() => _game = new(_folder);

    private DnaController Lab => _game.Get<DnaController>();

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Sixty_samples_fill_the_lab_and_no_more_are_taken()
    {
        // Two more than the lab can take: 60 experiments bring everything to its highest level,
        // the next returns null, and the 2 left over aren't spent.
        Give(62);
        for (var i = 0; i < 60; i++) Assert.NotNull(Lab.TryExperiment());
        Assert.Null(Lab.TryExperiment());
        Assert.Equal(2, Lab.Samples);
        Assert.All(_game.Get<DnaConfig>().DnaList, id => Assert.Equal(DnaConfig.MaxLevel, Lab.GetLevel(id)));
    }

    [Fact]
    public void A_new_season_sends_what_was_earned_and_begins_anew()
    {
        Give(10);
        for (var i = 0; i < 8; i++) Lab.TryExperiment();
        // Eight experiments reach the rewards 0 and 1 but not 2. Reward 0 is taken here and can't
        // be taken twice; reward 1 stays unclaimed, so that the new season has something to send.
        Assert.Equal(1000, Assert.Single(Lab.TakeReward(0)).Count);
        Assert.Empty(Lab.TakeReward(0));
        Assert.Empty(Lab.TakeReward(2));

        _game.Get<DateTimeService>().ChangeDateTimeDiff(TimeSpan.FromDays(28));
        _game.Get<GameCalendar>().BringUpToDate();

        var letter = Assert.IsType<MailRecordExtended>(Assert.Single(_game.Get<MailBoxData>().MailRecords, letter => letter.Id == "dna"));
        Assert.Equal(_game.Get<DnaConfig>().Rewards[1].RewardItem.ToString(), Assert.Single(letter.Rewards).ToString());
        // The 2 samples that were left of the 10 expire as well, along with the spent count and
        // all levels.
        Assert.Equal((0, 0, 0), (Lab.Samples, _game.Get<DnaData>().SpendCount, _game.Get<DnaData>().ItemsLevels.Values.Sum()));
    }

    [Fact]
    public void Whoever_leaves_during_the_show_keeps_what_has_risen()
    {
        using var player = Player.InMenu();
        player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.CustomCurrency, 1, (int)ECustomCurrency.XDna)], "test");
        player.Get<Screens>().ShowScreenOnMainLayer<DnaBoosterScreen>();
        player.Wait(1);
        player.Tap("Experiment");
        // Short enough that the show is still running when the screen is closed. The sample must
        // be gone and one level gained all the same.
        player.Wait(0.3f);
        player.Tap("×");
        player.Wait(1);
        Assert.Equal((0, 1), (player.Get<DnaController>().Samples, player.Get<DnaData>().ItemsLevels.Values.Sum()));
    }

    private void Give(int samples) =>
        _game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.CustomCurrency, samples, (int)ECustomCurrency.XDna)], "test");
}
