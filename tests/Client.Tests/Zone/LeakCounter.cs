/*
 * Walks the object graph breadth-first, from the servers and the static fields of the four game
 * assemblies, and counts what it finds. Take starts a walk with a fresh instance, so results do
 * not mix. Reach decides whether a value is worth a visit and puts it in the queue, and Visit
 * counts it and reaches for what it holds. Each value travels with the field that holds it, so
 * entries of nested collections add up under one field name.
 */
using System.Collections;
using System.Reflection;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Counts the objects that client and servers keep: for each field, the entries of its collections or the listeners of its events.</summary>
sealed class LeakCounter
{
    public const string SceneObjects = "scene objects", Coroutines = "coroutines", Listeners = "listeners";

    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Assembly[] Game = [typeof(App).Assembly, typeof(ZoneManager).Assembly, typeof(GameServer).Assembly, typeof(IPacket).Assembly];
    /// <summary>
    /// Keeps reflection results between walks. It has no lock, so walks must not run in parallel.
    /// </summary>
    static readonly Dictionary<Type, FieldInfo[]> Fields = [];

    /// <summary>
    /// Compares by reference: two equal but separate objects must both count.
    /// </summary>
    readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);
    readonly Queue<(object Value, FieldInfo? Holder)> _waiting = [];
    readonly Dictionary<FieldInfo, int> _byField = [];

    LeakCounter() { }

    /// <summary>
    /// The totals start at 0 so that callers can index them even if nothing was found.
    /// </summary>
    public Dictionary<string, int> Counts { get; } = new() { [SceneObjects] = 0, [Coroutines] = 0, [Listeners] = 0 };

    public static Dictionary<string, int> Take(LocalServers servers)
    {
        var leakCounter = new LeakCounter();
        leakCounter.Reach(servers, holder: null);
        // Static fields of open generic types cannot be read, so these types are left out.
        foreach (var type in Game.SelectMany(assembly => assembly.GetTypes()).Where(type => !type.ContainsGenericParameters))
        {
            foreach (var field in type.GetFields(Own | BindingFlags.Static).Where(field => !field.IsLiteral && MayHold(field.FieldType)))
                leakCounter.Reach(field.GetValue(null), field);
        }
        while (leakCounter._waiting.TryDequeue(out var next))
            leakCounter.Visit(next.Value, next.Holder);
        foreach (var (field, count) in leakCounter._byField)
            leakCounter.Count($"{field.DeclaringType!.Name}.{field.Name}", count);
        return leakCounter.Counts;
    }

    /// <summary>
    /// Prunes values that cannot lead to an object of interest, such as int or a tuple of int and
    /// string. Primitives are excluded before FieldsOf, because an int has a field of type int and
    /// the recursion would not end.
    /// </summary>
    static bool MayHold(Type type) => type != typeof(string) && !type.IsPointer && (!type.IsValueType || (!type.IsPrimitive && FieldsOf(type).Length > 0));

    static FieldInfo[] FieldsOf(Type type)
    {
        if (Fields.TryGetValue(type, out var known))
            return known;
        // Goes up through the base types itself, since GetFields does not return their private
        // fields.
        return Fields[type] = [.. type.GetFields(Own | BindingFlags.Instance).Where(field => MayHold(field.FieldType)),
            .. type.BaseType is { } parent ? FieldsOf(parent) : []];
    }

    void Count(string what, int count) => Counts[what] = Counts.GetValueOrDefault(what) + count;

    void Reach(object? value, FieldInfo? holder)
    {
        // Skips tables and navmeshes, which never change, and the path nodes that a search keeps.
        if (value is null or string or VYRShareLib.BaseLoader or Quillmarks or AStarNode or VYRShareLib.Pathfinding.Path)
            return;
        // A boxed struct has no identity, so it is always visited.
        var isNew = value is ValueType || _seen.Add(value);
        if (isNew)
            _waiting.Enqueue((value, holder));
    }

    void Visit(object value, FieldInfo? holder)
    {
        var type = value.GetType();
        var entries = 0;
        if (value is Delegate listeners)
        {
            foreach (var listener in Delegate.EnumerateInvocationList(listeners))
            {
                Reach(listener.Target, holder: null);
                entries++;
            }
            Count(Listeners, entries);
        }
        else if ((Game.Contains(type.Assembly) && !type.IsArray) || type.IsValueType)
        {
            if (value is SceneObject or Coroutine)
                Count(value is Coroutine ? Coroutines : SceneObjects, 1);
            if (value is SceneObject named)
                Count($"objects named {named.Name}", 1);
            // A struct from outside the game, such as a KeyValuePair, passes on the holder it came
            // with, so its contents still count for the game's field.
            foreach (var field in FieldsOf(type))
                Reach(field.GetValue(value), type.IsValueType && !Game.Contains(type.Assembly) ? holder : field);
        }
        else if (type.IsArray || type.Namespace?.StartsWith("System.Collections", StringComparison.Ordinal) == true)
        {
            // A PriorityQueue cannot be enumerated itself, only through UnorderedItems.
            if ((type.GetProperty("UnorderedItems")?.GetValue(value) ?? value) is not IEnumerable items)
                return;
            // The items of a List<int> need no visit, but its Count is still taken below.
            if (type.IsArray ? MayHold(type.GetElementType()!) : type.GetGenericArguments().Any(MayHold))
            {
                foreach (var item in items)
                    Reach(item, holder);
            }
            // Leaves out the length of arrays, because part of an array may be unused.
            if (!type.IsArray)
                entries = type.GetProperty("Count")?.GetValue(value) as int? ?? 0;
        }
        if (holder is not null && entries > 0)
            _byField[holder] = _byField.GetValueOrDefault(holder) + entries;
    }
}
