using System.Runtime.CompilerServices;
using Corvane.Battle.Components;
using Corvane.Ecs;
using ITimer = Corvane.Battle.Components.ITimer;

namespace Corvane.Battle.Buffing;

public static class BuffExtensions
{
    /// <summary>The list of the entity's buffs, created if it is missing. For a dead or missing entity, a new list that nobody else has.</summary>
    public static FastList<IBuff> GetOrCreateValidBuffsList(this Entity? entity)
    {
        if (!entity.IsValid()) return new();
        if (!entity.Has<Buffs>()) entity.Set<Buffs>();
        return entity.Get<Buffs>().Buffers ??= new();
    }

    /// <summary>Adds a buff to the entity. Does nothing if one of the two is missing.</summary>
    /// <returns>Whether the buff was added.</returns>
    public static bool TryAddBuff(this Entity? entity, IBuff? buff)
    {
        if (buff is null || !entity.IsValid()) return false;
        entity.GetOrCreateValidBuffsList().Add(buff.OwnCopy());
        entity.MarkBuffsChanged();
        return true;
    }

    public static void AddBuff(this Entity? entity, IBuff? buff) => entity.TryAddBuff(buff);

    /// <summary>The entity's current buffs, read-only. Empty if the entity is dead or null, or has never had any.</summary>
    public static ReadOnlySpan<IBuff> GetBuffs(this Entity? entity) =>
        entity.IsValid() && entity.Has<Buffs>() && entity.Get<Buffs>().Buffers is { } buffs ? buffs.AsSpan() : [];

    /// <summary>The first buff of exactly this type; null if there is none.</summary>
    public static T? GetBuff<T>(this Entity? entity) where T : struct, IBuff
    {
        foreach (var buff in entity.GetBuffs())
            if (buff is T found) return found;
        return null;
    }

    public static bool HasBuff<T>(this Entity? entity) where T : struct, IBuff => entity.GetBuff<T>() is not null;

    /// <summary>Replaces the first buff of this type, or adds the new one at the end if there is none. Null removes the old one.</summary>
    public static void ReplaceBuff<T>(this Entity entity, T? buff) where T : struct, IBuff
    {
        var buffs = entity.GetOrCreateValidBuffsList();
        var index = buffs.AsSpan().FindIndex<T>();
        if (index < 0 && buff is null) return;

        if (buff is null) buffs.RemoveAt(index);
        else if (index < 0) buffs.Add(buff);
        else buffs[index] = buff;
        entity.MarkBuffsChanged();
    }

    /// <summary>Removes all buffs that match, or only the last one.</summary>
    /// <returns>Whether a buff was removed.</returns>
    public static bool RemoveBuffs(this Entity? entity, Predicate<IBuff> isMeant, bool onlyLast = false)
    {
        if (!entity.IsValid() || !entity.Has<Buffs>() || entity.Get<Buffs>().Buffers is not { } buffs) return false;

        var removed = false;
        for (var i = buffs.Length - 1; i >= 0 && !(removed && onlyLast); i--)
        {
            if (!isMeant(buffs[i])) continue;
            buffs.RemoveAt(i);
            removed = true;
        }
        if (removed) entity.MarkBuffsChanged();
        return removed;
    }

    /// <summary>
    /// Tells all systems that the entity's buffs have changed, so that they update what depends on them. Has to be called after every
    /// change, even of a value inside a buff.
    /// </summary>
    public static void MarkBuffsChanged(this Entity entity) => entity.Set<ChangedBuffsFlag>();

    internal static int FindIndex<T>(this Span<IBuff> buffs) where T : struct, IBuff
    {
        for (var i = 0; i < buffs.Length; i++)
            if (buffs[i] is T) return i;
        return -1;
    }

    /// <summary>
    /// A copy of the buff if its values can change later, such as the time left; otherwise the buff itself. If entities shared such a buff,
    /// it would run out for all of them at once.
    /// </summary>
    internal static IBuff OwnCopy(this IBuff buff) => buff is ITimer or IArmor or IValueBuff ? (IBuff)Clone(buff) : buff;

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = nameof(MemberwiseClone))]
    private static extern object Clone(object boxed);
}
