using System.Collections;
using System.Text.RegularExpressions;
using VYRShareLib;

namespace ClientTests;

/// <summary>Creates messages as a broken or hostile peer would: new ones that mix real ids and wild values, or real ones with a few changes.</summary>
sealed class MessageFuzzer(int seed)
{
    static readonly VYRShareLibSerializer Codec = new();
    static readonly long[] WildNumbers = [0, -1, -2, -1000, 255, 32767, 65536, 1_000_000, 1 << 30, int.MaxValue, int.MinValue, 1L << 32, 1L << 62, long.MaxValue, long.MinValue];
    static readonly double[] WildFractions = [0, -1, 1e-30, 1e9, -1e9, float.MaxValue, double.NaN, double.PositiveInfinity, double.NegativeInfinity];

    static readonly string?[] WildTexts =
    [
        null, "", " ", "{0}{9}{", "[url=x][ff0000]a[-", "a\0\n\t", "'; DROP TABLE documents; --", "../../x", "😀가中", "1,2,x", "-1", new string('가', 3000),
        "/setgold 999999999", "/level 70", "/makeitem 1001 99", "/power",
    ];

    /// <summary>Probability of a wild value in the current message, 0 to 1.</summary>
    double _wildness;

    /// <summary>The seeds that a test tries: 1 to <paramref name="usual"/>, or the range in BAD_PEER_SEEDS (README.md in this folder).</summary>
    public static TheoryData<int> Seeds(int usual)
    {
        var range = Environment.GetEnvironmentVariable("BAD_PEER_SEEDS")?.Split('-').Select(int.Parse).ToArray() ?? [1, usual];
        return [.. Enumerable.Range(range[0], range[^1] - range[0] + 1)];
    }

    public Random Random { get; } = new(seed);
    public Facts Heard { get; } = new();
    public DateTime Now { get; set; }

    public T Any<T>(IReadOnlyList<T> choices) => choices[Random.Next(choices.Count)];

    public IPacket Forge(Type type)
    {
        _wildness = Any([0, 0, 0.1, 0.3, 0.7]);
        return (IPacket)Record(type, 0);
    }

    /// <summary>Changes one value in a message or in a record inside it.</summary>
    public IPacket Twist(IPacket message)
    {
        _wildness = 0.7;
        Twist(message, 0);
        return message;
    }

    /// <summary>Returns the frame of a message with a few bytes of its body changed.</summary>
    public byte[] Damage(IPacket message)
    {
        var frame = TcpPeer.Frame(message);
        for (var i = 0; i < 3 && frame.Length > PacketHeader.HEADER_SIZE; i++)
            frame[Random.Next(PacketHeader.HEADER_SIZE, frame.Length)] = (byte)Random.Next(256);
        return frame;
    }

    bool IsWild() => Random.NextDouble() < _wildness;

    object Record(Type type, int depth)
    {
        var real = Random.Next(3) > 0 ? Heard.Record(type, Random) : null;
        var made = real is null ? Activator.CreateInstance(type)! : Copy(real);
        var fields = Messages.FieldsOf(type);
        Dictionary<string, object> row = [];
        foreach (var field in fields)
        {
            if (real is not null && Random.Next(fields.Length) > 0 && Random.NextDouble() > _wildness / 3)
                continue;
            field.SetValue(made, Value(field.FieldType, Facts.SubjectOf(field.Name), row, depth));
        }
        return made;
    }

    void Twist(object record, int depth)
    {
        if (Messages.FieldsOf(record.GetType()) is not { Length: > 0 } fields)
            return;
        var field = Any(fields.Length > 8 ? Array.FindAll(fields, field => !field.Name.Contains("reforge")) : fields);
        if (Array.Find(fields, field => Regex.IsMatch(field.Name, "[cC]ount|Cash|price")) is { } amount && Random.Next(2) == 0)
        {
            amount.SetValue(record, Narrow(Any([-1, -1000, Any(WildNumbers)]), amount.FieldType));
            return;
        }
        switch (field.GetValue(record))
        {
            case IList { Count: > 0, IsFixedSize: false } list when Random.Next(3) == 0: list.Add(list[0]); break;
            case IList { Count: > 0 } list when list[0] is not ValueType: Twist(list[0]!, depth + 1); break;
            case IDictionary { Count: > 0 } map when map.Values.Cast<object>().First() is not ValueType and var first: Twist(first, depth + 1); break;
            case not (null or ValueType or IEnumerable) and var inner when Random.Next(4) > 0: Twist(inner, depth + 1); break;
            default: field.SetValue(record, Value(field.FieldType, Facts.SubjectOf(field.Name), [], depth)); break;
        }
    }

    static object Copy(object record)
    {
        var stream = new ByteStream();
        Codec.Serialize(stream, record);
        return Codec.Deserialize(stream.Written, record.GetType());
    }

    /// <param name="row">Values by subject for the record's remaining fields, from the same row as an earlier field, so that an item id fits the id of its stack.</param>
    object? Value(Type type, string subject, Dictionary<string, object> row, int depth)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(eCommonResult) && !IsWild())
            return eCommonResult.Success;
        if (type.IsEnum)
            return type.GetEnumValues().GetValue(Random.Next(type.GetEnumValues().Length));
        if (type == typeof(bool))
            return Random.Next(2) == 0;
        if (type == typeof(string))
        {
            if (IsWild())
                return Any(WildTexts);
            return Fact(subject, row) as string ?? Any([$"Name{Random.Next(100)}", Any(WildTexts)]);
        }
        if (type == typeof(DateTime))
            return IsWild() ? Any([DateTime.MinValue, DateTime.MaxValue, Now.AddYears(500)]) : Now.AddMinutes(Random.Next(-100, 100));
        if (type == typeof(TimeSpan))
            return IsWild() ? Any([TimeSpan.MinValue, TimeSpan.MaxValue]) : TimeSpan.FromSeconds(Random.Next(1000));
        if (type == typeof(float))
            return (float)Fraction();
        if (type == typeof(double))
            return Fraction();
        if (type.IsPrimitive)
            return Narrow(Number(subject, row), type);
        if (typeof(IEnumerable).IsAssignableFrom(type))
            return Collection(type, subject, depth);
        return !type.IsValueType && (depth > 4 || IsWild()) ? null : Record(type, depth + 1);
    }

    double Fraction() => IsWild() ? Any(WildFractions) : Random.NextDouble() * 10;

    long Number(string subject, Dictionary<string, object> row)
    {
        var number = Fact(subject, row) is (int or long or short or byte) and var fact ? Convert.ToInt64(fact) : Any([0, 1, 1, 1, 2, 3, Random.Next(100)]);
        return IsWild() ? Any([number + 1, number - 1, -number, Any(WildNumbers), Any(WildNumbers)]) : number;
    }

    object? Fact(string subject, Dictionary<string, object> row)
    {
        if (row.Remove(subject, out var fitting) && Random.Next(5) > 0)
            return fitting;
        if (Random.Next(8) == 0)
            return null;
        var (first, second, asked) = Random.Next(3) > 0 ? (Heard, Facts.OfTables, subject) : (Facts.OfTables, Heard, subject);
        if ((first.Row(ref subject, Random) ?? second.Row(ref subject, Random)) is not { } found)
            return null;
        if (row.Count == 0 && subject == asked)
        {
            foreach (var (other, value) in found.Where(pair => pair.Key != subject))
                row[other] = value;
        }
        return found[subject];
    }

    object Collection(Type type, string subject, int depth)
    {
        var count = 0;
        if (depth <= 3)
            count = IsWild() && depth == 0 ? Any([0, 40]) : Any([0, 1, 1, 1, 2, 3]);
        var parts = type.IsArray ? [type.GetElementType()!] : type.GetGenericArguments();
        if (typeof(IDictionary).IsAssignableFrom(type))
        {
            var map = (IDictionary)Activator.CreateInstance(type)!;
            for (var i = 0; i < count; i++)
                map[Element(parts[0], Any([subject, "zid", "petid"]))] = Element(parts[1], subject);
            return map;
        }
        var items = Array.CreateInstance(parts[0], count);
        for (var i = 0; i < count; i++)
            items.SetValue(i > 0 && Random.Next(3) == 0 ? items.GetValue(i - 1) : Element(parts[0], subject), i);
        return type.IsArray ? items : Activator.CreateInstance(type, items)!;

        object Element(Type of, string about) => Value(of, about, [], depth + 1) ?? (of == typeof(string) ? "" : Activator.CreateInstance(of)!);
    }

    static object Narrow(long number, Type type) => Type.GetTypeCode(type) switch
    {
        TypeCode.Byte => (byte)number,
        TypeCode.SByte => (sbyte)number,
        TypeCode.Int16 => (short)number,
        TypeCode.UInt16 => (ushort)number,
        TypeCode.Int32 => (int)number,
        TypeCode.UInt32 => (uint)number,
        TypeCode.UInt64 => (ulong)number,
        _ => (object)number,
    };
}
