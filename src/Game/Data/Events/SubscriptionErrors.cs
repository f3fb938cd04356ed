using System.Runtime.ExceptionServices;
using Corvane.Engine.Frame;
using R3;

namespace Corvane.Data.Events;

/// <summary>
/// Reports errors that happen in subscriptions to observable values. The library has a single handler for the whole program, in which
/// several games may run, so this one passes each error on to the game whose frame is being updated.
/// </summary>
public static class SubscriptionErrors
{
    /// <summary>Sets the handler. Subscriptions that were made before don't use it.</summary>
    public static void Watch() => ObservableSystem.RegisterUnhandledExceptionHandler(Handle);

    private static void Handle(Exception exception)
    {
        if (GameLoop.CurrentErrors is { Rethrows: false } errors) errors.Report("Subscription", exception);
        else ExceptionDispatchInfo.Throw(exception);
    }
}
