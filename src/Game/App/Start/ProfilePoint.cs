/*
 * Run prepares the save in a fixed order: download, migration, load, second migration, then
 * whatever the account and profile lack. It then connects the crit and character listeners, counts
 * the session and saves everything. Afterwards the loop's pause, idle and closing signals lead to
 * OnPause, which saves and uploads when play stops, and checks for a newer cloud copy when it
 * resumes.
 */
using Autofac;
using Corvane.Battle;
using Corvane.Battle.End;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Frame;
using Corvane.Meta.Economy;
using Corvane.Services.Analytics;
using Corvane.Ui;

namespace Corvane.App.Start;

/// <summary>Loads the player's save when the game starts, and completes it before anything else uses it.</summary>
public sealed class ProfilePoint(
    DataSaver saver,
    LocalDataMigrator migrator,
    StoreGameServices cloud,
    NewProfile newProfile,
    KnownItems items,
    ApplicationLaunchData launch,
    PlayerAccountData account,
    PlayerRatingData rating,
    CurrencyService currencies,
    GlobalCrit globalCrit,
    OpenCharacterListener openCharacters,
    GameEventsController events,
    GameSession session,
    DateTimeService dateTime,
    AnalyticsHelper analytics,
    Analytics commonValues,
    LocalStorage storage,
    SceneLoader scenes,
    GameLoop loop,
    Random random)
{
    public void Run()
    {
        cloud.Download();
        migrator.MigrateBeforeLoad();
        saver.Load();
        migrator.Migrate();
        (launch.LastLaunchVersion, launch.FirstLaunchDate) = (GameVersion.Current, dateTime.FirstStart);
        currencies.Initialize();
        CompleteAccount();
        // The flag is stored by SaveAllData further down, so later starts with this save skip the
        // event.
        if (!launch.FirstLaunchSent)
        {
            analytics.LogTutorial("first_launch");
            launch.FirstLaunchSent = launch.FirstLaunchFlag = true;
        }
        newProfile.Complete();
        items.RemoveUnknown();

        // Subscribed before the first sync, so that a change made by it already reaches the
        // analytics values.
        globalCrit.OnChange += value => commonValues.Crit = value;
        globalCrit.SyncGlobalCrit();
        // Subscribed after the first sync, which therefore takes no limit points. Later, a rise
        // from 120 to 150 takes 30, and a fall takes 0.
        globalCrit.OnBeforeChange += (old, value) =>
        {
            rating.LimitRatingPoints.Value -= Math.Max(value - old, 0);
            storage.Save(rating);
        };
        events.OnFoundCharacter.Listen(_ => globalCrit.SyncGlobalCrit());
        openCharacters.Initialize();

        session.Increase();
        analytics.LogSessionStart();
        saver.SaveAllData();
        loop.Paused.Listen(OnPause);
        // A player who has only left the window open may go on playing on another device, too.
        loop.IdleChanged.Listen(OnPause);
        loop.Closing.Listen(() =>
        {
            EndBattle(isLeaving: true);
            OnPause(true);
        });
    }

    private void CompleteAccount()
    {
        // The upper bound is exclusive, so names run from Player0 to Player999999 and can repeat.
        if (string.IsNullOrEmpty(account.NameAccount.Value)) account.NameAccount.Value = $"Player{random.Next(1_000_000)}";
        // A valid id is kept, so the account stays the same between starts.
        if (!Guid.TryParse(account.AccountID, out var id) || id == Guid.Empty) account.AccountID = Guid.NewGuid().ToString();
    }

    /// <summary>
    /// Pays a battle that is already decided. Otherwise, a player who leaves at the word "victory", and doesn't come back, would have lost it.
    /// </summary>
    private void EndBattle(bool isLeaving) => loop.Errors.Guard("The end of the battle", () =>
    {
        if (scenes.Current == EScene.Game) EndBattlePauseSystem.Skip(scenes.Services!.Resolve<ScopeWorld>().World, isLeaving);
    });

    private void OnPause(bool paused)
    {
        if (!paused)
        {
            session.Update();
            loop.Errors.Forget(nameof(StoreGameServices), cloud.CheckForNewerCopy());
            return;
        }
        // Comes before saving and uploading, so that both include the outcome of a decided battle.
        EndBattle(isLeaving: false);
        session.UpdateLastDate();
        saver.SaveAllData();
        cloud.Upload();
    }
}
