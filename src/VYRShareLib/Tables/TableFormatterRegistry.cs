using System.Numerics;

namespace VYRShareLib;

/// <summary>Installs the formatters of all types that a table file can hold.</summary>
public static partial class TableFormatterRegistry
{
    static readonly Lock gate = new();
    static bool registered;

    /// <summary>Installs all formatters once. Other threads wait until this is done.</summary>
    public static void Register()
    {
        lock (gate)
        {
            if (registered)
                return;
            registered = true;
            InstallAll();
        }
    }

    static void InstallAll()
    {
        TableFormatter<bool>.Install(new BoolFormatter());
        TableFormatter<byte>.Install(new NumberFormatter<byte>());
        TableFormatter<short>.Install(new NumberFormatter<short>());
        TableFormatter<int>.Install(new NumberFormatter<int>());
        TableFormatter<long>.Install(new NumberFormatter<long>());
        TableFormatter<float>.Install(new NumberFormatter<float>());
        TableFormatter<double>.Install(new NumberFormatter<double>());
        TableFormatter<string>.Install(new StringFormatter());
        TableFormatter<DateTime>.Install(new DateTimeFormatter());
        InstallStruct(new VectorFormatter<TableColor>("r", "g", "b", "a"));
        InstallStruct(new VectorFormatter<Vector2>("x", "y"));
        InstallStruct(new VectorFormatter<Vector3>("x", "y", "z"));
        InstallGenerated();
        TableFormatter<eLoaderType>.Install(new EnumFormatter<eLoaderType>());
        TableFormatter<BaseLoader>.Install(new BaseLoaderFormatter());
    }

    static void InstallStruct<T>(TableFormatter<T> formatter) where T : struct
    {
        TableFormatter<T>.Install(formatter);
        TableFormatter<T?>.Install(new OptionalFormatter<T>());
    }

    /// <summary>Installs the formatters of all records, and of the enumerations and collections that their members use.</summary>
    static partial void InstallGenerated();
}
