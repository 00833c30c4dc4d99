/*
 * Keeps, for each class that CSV can hold, a way to create it and its columns with their getters
 * and setters. The static constructor registers the vector and color types by hand, then lets
 * AddDescribed add the classes with the attribute. ClassToCSV asks Of for a description both when
 * it reads and when it writes.
 */
using System.Numerics;

namespace VYRShareLib;

/// <summary>Columns of a class that CSV files can hold, in the order of its members.</summary>
public sealed partial class CsvClass
{
    static readonly Dictionary<Type, CsvClass> classes = [];

    static CsvClass()
    {
        // These types are changed through a copy: a setter returns the changed copy, which the
        // caller must keep in place of the old object.
        Add(() => new Vector2(),
            new CsvField("x", typeof(float), o => ((Vector2)o).X, (o, v) => (Vector2)o with { X = (float)v! }),
            new CsvField("y", typeof(float), o => ((Vector2)o).Y, (o, v) => (Vector2)o with { Y = (float)v! }));
        Add(() => new Vector3(),
            new CsvField("x", typeof(float), o => ((Vector3)o).X, (o, v) => (Vector3)o with { X = (float)v! }),
            new CsvField("y", typeof(float), o => ((Vector3)o).Y, (o, v) => (Vector3)o with { Y = (float)v! }),
            new CsvField("z", typeof(float), o => ((Vector3)o).Z, (o, v) => (Vector3)o with { Z = (float)v! }));
        Add(() => new TableColor(),
            new CsvField("r", typeof(float), o => ((TableColor)o).r, (o, v) => (TableColor)o with { r = (float)v! }),
            new CsvField("g", typeof(float), o => ((TableColor)o).g, (o, v) => (TableColor)o with { g = (float)v! }),
            new CsvField("b", typeof(float), o => ((TableColor)o).b, (o, v) => (TableColor)o with { b = (float)v! }),
            new CsvField("a", typeof(float), o => ((TableColor)o).a, (o, v) => (TableColor)o with { a = (float)v! }));
        AddDescribed();
    }

    CsvClass(Func<object> create, CsvField[] fields)
    {
        Create = create;
        Fields = fields;
    }

    public Func<object> Create { get; }
    public IReadOnlyList<CsvField> Fields { get; }

    /// <summary>
    /// Throws for an unregistered type rather than returning null.
    /// </summary>
    public static CsvClass Of(Type type) =>
        classes.GetValueOrDefault(type) ?? throw new InvalidOperationException($"{type} has no [CsvRecord]");

    /// <summary>
    /// A second call for the same type replaces its description. The order of the fields becomes
    /// the order of the written columns.
    /// </summary>
    public static void Add<T>(Func<T> create, params CsvField[] fields) => classes[typeof(T)] = new CsvClass(() => create()!, fields);

    /// <summary>Adds all classes with <see cref="CsvRecordAttribute"/>, and the records that they hold.</summary>
    static partial void AddDescribed();
}
