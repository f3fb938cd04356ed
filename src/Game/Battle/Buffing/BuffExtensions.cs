using System.Runtime.CompilerServices;
using Corvane.Battle.Components;
using Corvane.Ecs;
using ITimer = Corvane.Battle.Components.ITimer;

namespace Corvane.Battle.Buffing;

public static class BuffExtensions
{
    /// <summary>The entity's buffs, ready to take more. For a dead entity it is a list that belongs to nobody.</summary>
    public static FastList<IBuff> GetOrCreateValidBuffsList(this Entity? entity)
    {
        if (!entity.IsValid()) return new();
        if (!entity.Has<Buffs>()) entity.Set<Buffs>();
        return entity.Get<Buffs>().Buffers ??= new();
    }

    public static bool TryAddBuff(this Entity? entity, IBuff? buff)
    {
        if (buff is null || !entity.IsValid()) return false;
        entity.GetOrCreateValidBuffsList().Add(buff.OwnCopy());
        entity.MarkBuffsChanged();
        return true;
    }

    public static void AddBuff(this Entity? entity, IBuff? buff) => entity.TryAddBuff(buff);

    /// <summary>The buffs as they are now, to look at. A dead entity, or one that never had any, has none.</summary>
    public static ReadOnlySpan<IBuff> GetBuffs(this Entity? entity) =>
        entity.IsValid() && entity.Has<Buffs>() && entity.Get<Buffs>().Buffers is { } buffs ? buffs.AsSpan() : [];

    /// <summary>The first buff of exactly this kind.</summary>
    public static T? GetBuff<T>(this Entity? entity) where T : struct, IBuff
    {
        foreach (var buff in entity.GetBuffs())
            if (buff is T found) return found;
        return null;
    }

    public static bool HasBuff<T>(this Entity? entity) where T : struct, IBuff => entity.GetBuff<T>() is not null;

    /// <summary>Puts the buff where one of its kind stands already, or at the end. Without a buff that one goes.</summary>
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

    /// <summary>Removes all buffs of the kind, or only the last of them.</summary>
    /// <returns>Whether there was one.</returns>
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

    /// <summary>Whoever changes an entity's buffs, or a value in them, calls this: others work out anew what follows from them.</summary>
    public static void MarkBuffsChanged(this Entity entity) => entity.Set<ChangedBuffsFlag>();

    internal static int FindIndex<T>(this Span<IBuff> buffs) where T : struct, IBuff
    {
        for (var i = 0; i < buffs.Length; i++)
            if (buffs[i] is T) return i;
        return -1;
    }

    /// <summary>What changes in place must not be shared: a constant buff of a tree would run out for all who ever get it.</summary>
    internal static IBuff OwnCopy(this IBuff buff) => buff is ITimer or IArmor or IValueBuff ? (IBuff)Clone(buff) : buff;

    [UnsafeAccessor(UnsafeAccessorKind.Method, Name = nameof(MemberwiseClone))]
    private static extern object Clone(object boxed);
}
