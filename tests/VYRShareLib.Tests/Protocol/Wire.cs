/*
 * Backs the protocol tests with one shared serializer and reflection over the members marked with
 * WireAttribute. A test typically takes a type from Classes, lets Random fill an instance, passes
 * it through Encode and Decode, and hands both objects to AssertSame. Random and RandomValue call
 * each other down the object graph, with the depth as their brake. Null, default and empty values
 * are left out while filling, so such members keep the initial value that a decoded object also
 * starts with.
 */
using System.Collections;
using System.Reflection;
using VYRShareLib;

namespace VYRShareLibTests.Protocol;

/// <summary>Encodes and decodes in one call, and creates random objects and compares them by their wire members.</summary>
static class Wire
{
    static readonly VYRShareLibSerializer Codec = new();

    /// <summary>Every message and record with wire attributes.</summary>
    public static readonly Type[] Classes = [.. typeof(VYRShareLibSerializer).Assembly.GetTypes()
        .Where(t => t.IsDefined(typeof(MessageAttribute)) || t.IsDefined(typeof(WireRecordAttribute)))
        .OrderBy(t => t.Name)];

    /// <summary>
    /// Uses a new stream for each call and copies what was written, so the result holds this
    /// value's bytes alone.
    /// </summary>
    public static byte[] Encode(object value)
    {
        var stream = new ByteStream();
        Codec.Serialize(stream, value);
        return stream.Written.ToArray();
    }

    public static object Decode(Type type, byte[] body) => Codec.Deserialize(body, type);

    public static string Hex(byte[] bytes) => BitConverter.ToString(bytes).Replace('-', ' ');

    /// <summary>
    /// Reverses Hex: "08 05" gives the bytes 8 and 5, and an empty text gives an empty array.
    /// </summary>
    public static byte[] Bytes(string hex) => Convert.FromHexString(hex.Replace(" ", ""));

    /// <summary>
    /// The same type, seed and options give the same object, which lets tests name a failing case
    /// by its seed. The type needs a parameterless constructor.
    /// </summary>
    public static object Random(Type type, Random random, int depth = 0, bool withMaps = true)
    {
        var value = Activator.CreateInstance(type)!;
        foreach (var member in Members(type))
        {
            var made = RandomValue(member.Type, random, depth, withMaps);
            // Skips default values: they are not sent, so they could not replace an initial value.
            if (made == null || (member.Type.IsValueType && made.Equals(Activator.CreateInstance(member.Type))))
                continue;
            member.Set(value, made);
        }
        return value;
    }

    /// <summary>Asserts that an object arrived as it was sent. A received list may begin with the items of <paramref name="made"/>, its initial value.</summary>
    public static void AssertSame(object? sent, object? received, string path, object? made = null)
    {
        // A null that was sent must arrive as null. Dates are equal when their ticks are, whatever
        // their kind.
        if (sent == null || IsPlain(sent.GetType()))
        {
            Assert.True(Equals(sent, received), $"{path}: sent {sent ?? "null"}, received {received ?? "null"}");
            return;
        }
        Assert.NotNull(received);
        // Compares exact runtime types, so a derived record that arrives as its base class fails.
        Assert.True(received.GetType() == sent.GetType(), $"{path}: sent {sent.GetType()}, received {received.GetType()}");
        if (sent is IDictionary map)
        {
            foreach (DictionaryEntry entry in map)
            {
                var other = ((IDictionary)received)[entry.Key];
                // Skips dictionary values that were sent as null and arrive as an empty record or list.
                if (entry.Value != null || other is null or string)
                    AssertSame(entry.Value, other, $"{path}[{entry.Key}]");
            }
        }
        else if (sent is IEnumerable items)
        {
            object?[] a = [.. items], b = [.. (IEnumerable)received];
            // With 2 initial items and 3 sent, 5 arrive, and the first 2 are cut off before the
            // comparison.
            if (b.Length > a.Length && made is ICollection { Count: var kept })
                b = b[kept..];
            Assert.True(a.Length == b.Length, $"{path}: sent {a.Length}, received {b.Length}");
            for (var i = 0; i < a.Length; i++)
                AssertSame(a[i], b[i], $"{path}[{i}]");
        }
        else
        {
            // A new instance shows the initial value of each member, which the list comparison
            // needs to recognize items that were never sent.
            var fresh = Activator.CreateInstance(sent.GetType())!;
            foreach (var member in Members(sent.GetType()))
                AssertSame(member.Get(sent), member.Get(received), $"{path}.{member.Name}", member.Get(fresh));
        }
    }

    /// <summary>
    /// Types compared with Equals. Text belongs here because a string is also an IEnumerable and
    /// would otherwise be walked character by character.
    /// </summary>
    static bool IsPlain(Type type) =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(DateTime) || type == typeof(TimeSpan);

    /// <summary>
    /// Returns null where a member should stay unset. The order of the checks matters: nullable
    /// types are unwrapped first, and strings are handled before the test for IEnumerable.
    /// </summary>
    static object? RandomValue(Type type, Random random, int depth, bool withMaps)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return random.Next(2) == 0 ? null : RandomValue(inner, random, depth, withMaps);
        if (type.IsEnum)
            return type.GetEnumValues().GetValue(random.Next(type.GetEnumValues().Length));
        // The repeated character takes 3 bytes in UTF-8, so 43 or more of them exceed 127 bytes
        // and need a length of two bytes.
        if (type == typeof(string))
            return random.Next(6) switch { 0 => null, 1 => "", 2 => new string('가', random.Next(100)), _ => "name " + random.Next() };
        if (type == typeof(DateTime))
            return new DateTime(RandomTicks(random));
        if (type == typeof(TimeSpan))
            return new TimeSpan(RandomTicks(random));
        if (type == typeof(bool))
            return random.Next(2) == 0;
        if (type == typeof(float))
            return (float)(random.NextDouble() - 0.5) * 1000;
        if (type == typeof(double))
            return random.NextDouble() * 1e9;
        if (type.IsPrimitive)
        {
            // Covers small, large and negative numbers.
            var bytes = BitConverter.GetBytes(random.NextInt64(long.MinValue, long.MaxValue) >> random.Next(64));
            // The shift keeps the sign: a shift of 60 leaves -8 to 7. Each branch is boxed as its
            // own type, as reflection and Equals require.
            return type == typeof(byte) ? bytes[0]
                : type == typeof(sbyte) ? (sbyte)bytes[0]
                : type == typeof(short) ? BitConverter.ToInt16(bytes)
                : type == typeof(ushort) ? BitConverter.ToUInt16(bytes)
                : type == typeof(int) ? BitConverter.ToInt32(bytes)
                : type == typeof(uint) ? BitConverter.ToUInt32(bytes)
                : type == typeof(long) ? BitConverter.ToInt64(bytes)
                : BitConverter.ToUInt64(bytes);
        }
        // Ends the recursion for records that contain their own type.
        if (!typeof(IEnumerable).IsAssignableFrom(type))
            return depth > 4 ? null : Random(type, random, depth + 1, withMaps);

        // Below depth 2 collections get no items and become null, which keeps the objects small.
        var count = depth > 2 ? 0 : random.Next(4);
        var items = type.IsArray ? [type.GetElementType()!] : type.GetGenericArguments();
        if (typeof(IDictionary).IsAssignableFrom(type))
        {
            if (!withMaps)
                return null;
            // Setting by index lets a repeated random key replace its entry instead of throwing. A
            // null key becomes "key", since a dictionary accepts none.
            var map = (IDictionary)Activator.CreateInstance(type)!;
            for (var i = 0; i < count; i++)
                map[RandomValue(items[0], random, depth, withMaps) ?? "key"] = RandomValue(items[1], random, depth, withMaps);
            return map.Count == 0 ? null : map;
        }
        // Collects the items in a List first, whatever the member's type. A null text becomes an
        // empty one; records are not null at the depths where count is above 0.
        var list = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(items[0]))!;
        for (var i = 0; i < count; i++)
            list.Add(RandomValue(items[0], random, depth, withMaps) ?? "");
        // An empty list and an unset one look the same in the bytes, so only null is used.
        if (list.Count == 0)
            return null;
        // Other collection types are built by their constructor that takes the items.
        if (!type.IsArray)
            return Activator.CreateInstance(type, list);
        var array = Array.CreateInstance(items[0], list.Count);
        list.CopyTo(array, 0);
        return array;
    }

    /// <summary>
    /// Whole seconds and whole days are chosen on purpose, because times are encoded as an amount
    /// and a scale; purely random ticks would hardly ever reach the coarser scales.
    /// </summary>
    static long RandomTicks(Random random) => random.Next(4) switch
    {
        0 => 0,
        1 => random.Next() * TimeSpan.TicksPerSecond,
        2 => random.Next(100000) * TimeSpan.TicksPerDay,
        _ => random.NextInt64(DateTime.MaxValue.Ticks),
    };

    /// <summary>
    /// Includes inherited members, so a derived record is filled and compared together with its
    /// base class.
    /// </summary>
    static IEnumerable<Member> Members(Type type) =>
        from member in type.GetMembers(BindingFlags.Public | BindingFlags.Instance)
        where member.IsDefined(typeof(WireAttribute))
        select new Member(member);

    /// <summary>
    /// Gives fields and properties one way to be read and written.
    /// </summary>
    readonly record struct Member(System.Reflection.MemberInfo Info)
    {
        public string Name => Info.Name;
        public Type Type => (Info as FieldInfo)?.FieldType ?? ((PropertyInfo)Info).PropertyType;
        public object? Get(object owner) => Info is FieldInfo field ? field.GetValue(owner) : ((PropertyInfo)Info).GetValue(owner);

        public void Set(object owner, object? value)
        {
            if (Info is FieldInfo field)
                field.SetValue(owner, value);
            else
                ((PropertyInfo)Info).SetValue(owner, value);
        }
    }
}
