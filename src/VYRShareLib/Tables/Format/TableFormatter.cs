using System.Text.Json;

namespace VYRShareLib;

/// <summary>Reads and writes the values of one type in table files. Each type has one formatter, installed by <see cref="TableFormatterRegistry"/>.</summary>
public abstract class TableFormatter<T>
{
    static TableFormatter<T>? installed;

    public static TableFormatter<T> Instance =>
        installed ?? throw new InvalidOperationException($"No table formatter is installed for {typeof(T)}: call TableFormatterRegistry.Register first.");

    public static void Install(TableFormatter<T> formatter) => installed = formatter;

    /// <summary>Returns the size of each value in bytes, or null if sizes differ.</summary>
    public virtual int? GetLength() => null;

    /// <summary>The smallest size of a value in bytes. A file that claims more values than fit into it is rejected before memory is allocated.</summary>
    internal virtual int MinLength => GetLength() ?? 4;

    /// <summary>Writes the value at the offset, enlarges the buffer if needed, and returns the number of bytes written.</summary>
    public abstract int Serialize(ref byte[] bytes, int offset, T? value);

    /// <summary>Reads the value at the start of <paramref name="bytes"/>, which extend to the end of the record that holds the value.</summary>
    public abstract T? Deserialize(ArraySegment<byte> bytes, DirtyFlag parent, out int size);

    /// <summary>Reads the value from a JSON source.</summary>
    public abstract T? ReadJson(JsonElement json);

    /// <summary>Reads a dictionary key, which JSON writes as the name of a member.</summary>
    internal virtual T ReadKey(string text) => throw new TableSourceException($"{typeof(T).Name} is no key");
}
