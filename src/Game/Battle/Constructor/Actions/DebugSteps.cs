using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Steps for debugging. Developers add them to a tree for a while, to see what it does.

/// <summary>Writes a text to the log.</summary>
public sealed class DebugANodeConfig : ActionNodeConfig
{
    private TreeLog _log = null!;

    public IStringProvider? StringProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    protected override void Act(Entity entity) => _log.Trace(StringProvider?.GetString(entity) ?? "");
}

/// <summary>Writes the ids of the current entity and of the one that a provider finds to the log.</summary>
public sealed class DebugEntityIdANodeConfig : ActionNodeConfig
{
    private TreeLog _log = null!;

    public IEntityProvider? EntityProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    protected override void Act(Entity entity) =>
        _log.Trace($"call id: {entity.Id}   provider result id: {EntityProvider.GetEntityOr(entity).IfValid()?.Id}");
}

/// <summary>Joins the texts of several steps into one message for the log.</summary>
public sealed class StringLogger
{
    private readonly Queue<string> _messages = [];
    private string _log = "";

    /// <summary>How many finished messages are kept. The oldest are dropped first.</summary>
    public int MaxMessages { get; init; } = 1;

    public IReadOnlyCollection<string> Messages => _messages;

    public void AttachMessage(string message) => _log += message;

    /// <summary>Finishes the current message and returns it.</summary>
    public string Push()
    {
        var message = _log;
        if (message.Length > 0) _messages.Enqueue(message);
        _log = "";
        while (_messages.Count > MaxMessages) _messages.Dequeue();
        return message;
    }

    public void Clear()
    {
        _messages.Clear();
        _log = "";
    }
}

/// <summary>Adds a text to the current message of a <see cref="StringLogger"/>.</summary>
public sealed class DebugAttachMessageANodeConfig : ActionNodeConfig
{
    public required StringLogger Logger { get; init; }
    public required IStringProvider StringProvider { get; init; }

    protected override void Act(Entity entity) => Logger.AttachMessage(StringProvider.GetString(entity));
}

/// <summary>Finishes the current message of a <see cref="StringLogger"/> and writes it to the log.</summary>
public sealed class DebugPushMessageANodeConfig : ActionNodeConfig
{
    private TreeLog _log = null!;

    public required StringLogger Logger { get; init; }

    protected override void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    protected override void Act(Entity entity)
    {
        if (Logger.Push() is { Length: > 0 } message) _log.Trace(message);
    }
}

public sealed class DebugClearStringLoggerANodeConfig : ActionNodeConfig
{
    public required StringLogger Logger { get; init; }

    protected override void Act(Entity entity) => Logger.Clear();
}
