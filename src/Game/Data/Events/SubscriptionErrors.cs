using System.Runtime.ExceptionServices;
using Corvane.Engine.Frame;
using R3;

namespace Corvane.Data.Events;

/// <summary>
/// Errors of whoever watches a value. There is one place for them in the whole program, but several games may run in it:
/// each error goes to the game whose turn it is.
/// </summary>
public static class SubscriptionErrors
{
    /// <summary>Reaches only subscriptions that are made afterwards.</summary>
    public static void Watch() => ObservableSystem.RegisterUnhandledExceptionHandler(Handle);

    private static void Handle(Exception exception)
    {
        if (GameLoop.CurrentErrors is { ThrowOn: false } errors) errors.Report("Subscription", exception);
        else ExceptionDispatchInfo.Throw(exception);
    }
}
