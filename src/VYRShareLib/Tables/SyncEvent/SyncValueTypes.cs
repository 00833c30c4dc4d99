/*
 * Maps the type names in event data to factories for variables, and reads the variables' JSON
 * values. The static constructor fills both tables: variables has every supported type by full
 * name, shapes has a reader for those written as objects. SyncVariable.CreateInstance calls Create
 * for an empty variable, whose Deserialize then calls Read with the same T. Read sends objects and
 * arrays to the shape's reader and other values to Scalar. A type mismatch throws, which
 * Deserialize catches and logs, so the variable keeps its default value.
 */
using System.Numerics;
using System.Text.Json;
using VYRDataLib;

namespace VYRShareLib;

/// <summary>The types that variables of event data can have.</summary>
static class SyncValueTypes
{
    static readonly Dictionary<string, Func<SyncVariable>> variables = [];
    /// <summary>
    /// Each delegate is a Func from JsonElement to the type in its key. Read relies on that when it
    /// casts the delegate back.
    /// </summary>
    static readonly Dictionary<Type, Delegate> shapes = [];

    static SyncValueTypes()
    {
        Add<int>();
        Add<long>();
        Add<float>();
        Add<double>();
        Add<bool>();
        Add<string>();
        Add(json => new Vector2(Number(json, "x"), Number(json, "y")));
        // Picks the overload of Vector with one parameter, which registers Vector3.
        Add(Vector);
        Add(json => new SyncPoint { center = Vector(json, "center"), angle = Number(json, "angle") });
        Add(json => new SyncCircle { center = Vector(json, "center"), angle = Number(json, "angle"), length = Number(json, "length") });
        Add(json => new SyncRect { rect = Area(json), center = Vector(json, "center"), angle = Number(json, "angle") });
        Add(json => new SyncPath { center = Vector(json, "center"), angle = Number(json, "angle"), points = List(json, Vector), loop = Flag(json, "loop"), smooth = Flag(json, "smooth") });
        Add(CameraPoint);
        Add(json => new SyncCameraPath
        {
            center = Vector(json, "center"), points = List(json, CameraPoint), loop = Flag(json, "loop"), smooth = Flag(json, "smooth"),
            baseSpeed = Number(json, "baseSpeed"), lifeTime = Number(json, "lifeTime"),
        });
    }

    /// <summary>
    /// The key is a name such as System.Int32, which CreateInstance cuts out of the entry's type
    /// text. The lambda builds a new variable on each call, so entries never share one.
    /// </summary>
    static void Add<T>() => variables.Add(typeof(T).FullName!, () => new SyncVariable<T>());

    static void Add<T>(Func<JsonElement, T> read)
    {
        Add<T>();
        shapes.Add(typeof(T), read);
    }

    public static SyncVariable? Create(string type) => variables.TryGetValue(type, out var create) ? create() : null;

    /// <summary>Reads a value. Throws if a scalar has another type, such as a whole number for a float.</summary>
    public static T Read<T>(JsonElement json) =>
        json.ValueKind is JsonValueKind.Object or JsonValueKind.Array ? ((Func<JsonElement, T>)shapes[typeof(T)])(json) : (T)Scalar(json);

    /// <summary>Reads a value that is neither an object nor a list.</summary>
    static object Scalar(JsonElement json) => json.ValueKind switch
    {
        JsonValueKind.String => json.GetString()!,
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        JsonValueKind.Number when IsFloat(json) => float.IsFinite(json.GetSingle()) ? json.GetSingle() : (object)json.GetDouble(),
        JsonValueKind.Number => json.TryGetInt32(out var number) ? number : (object)json.GetInt64(),
        _ => throw new FormatException("The value is null."),
    };

    /// <summary>
    /// Goes by the text: 3.0 and 1e3 are floats, 3 is not. The choice matters because Read unboxes
    /// the result, which needs exactly the type T. A whole number beyond int, such as 3000000000,
    /// is boxed as a long.
    /// </summary>
    static bool IsFloat(JsonElement json) => json.GetRawText().AsSpan().IndexOfAny('.', 'e', 'E') >= 0;

    /// <summary>
    /// A missing member counts as 0, but one that is no number throws. Unlike Scalar, this accepts
    /// a whole number such as 3 for a float.
    /// </summary>
    static float Number(JsonElement json, string name) => json.TryGetProperty(name, out var number) ? number.GetSingle() : 0;
    static bool Flag(JsonElement json, string name) => json.TryGetProperty(name, out var flag) && flag.GetBoolean();
    static Vector3 Vector(JsonElement json) => new(Number(json, "x"), Number(json, "y"), Number(json, "z"));
    static Vector3 Vector(JsonElement json, string name) => json.TryGetProperty(name, out var vector) ? Vector(vector) : Vector3.Zero;

    static SyncArea Area(JsonElement json) =>
        json.TryGetProperty("rect", out var area) ? new SyncArea(Number(area, "x"), Number(area, "y"), Number(area, "width"), Number(area, "height")) : default;

    /// <summary>
    /// The list is filled at once, while the JsonDocument that Deserialize disposes is still open.
    /// </summary>
    static List<T> List<T>(JsonElement json, Func<JsonElement, T> read) =>
        json.TryGetProperty("points", out var points) ? [.. points.EnumerateArray().Select(read)] : [];

    static SyncCameraPoint CameraPoint(JsonElement json) => new()
    {
        point = Vector(json, "point"), target = Vector(json, "target"), fov = Number(json, "fov"), speed = Number(json, "speed"), accTime = Number(json, "accTime"),
    };
}
