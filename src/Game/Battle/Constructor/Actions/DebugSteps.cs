using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Put into a tree to see what it does, and taken out again.

/// <summary>Writes a text to the log.</summary>
public sealed class DebugANodeConfig : ActionNodeConfig
{
    private TreeLog _log = null!;

    public IStringProvider? StringProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    protected override void Act(Entity entity) => _log.Trace(StringProvider?.GetString(entity) ?? "");
}

/// <summary>Writes which entity is performed, and whom a provider finds from there.</summary>
public sealed class DebugEntityIdANodeConfig : ActionNodeConfig
{
    private TreeLog _log = null!;

    public IEntityProvider? EntityProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    protected override void Act(Entity entity) =>
        _log.Trace($"call id: {entity.Id}   provider result id: {EntityProvider.GetEntityOr(entity).IfValid()?.Id}");
}

/// <summary>Collects texts of several steps.</summary>
public sealed class StringLogger
{
    private readonly Queue<string> _messages = [];
    private string _log = "";

    /// <summary>The oldest are forgotten first.</summary>
    public int MaxMessages { get; init; } = 1;

    public IReadOnlyCollection<string> Messages => _messages;

    public void AttachMessage(string message) => _log += message;

    /// <summary>Ends the message that is being written, and answers with it.</summary>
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

public sealed class DebugAttachMessageANodeConfig : ActionNodeConfig
{
    public required StringLogger Logger { get; init; }
    public required IStringProvider StringProvider { get; init; }

    protected override void Act(Entity entity) => Logger.AttachMessage(StringProvider.GetString(entity));
}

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
