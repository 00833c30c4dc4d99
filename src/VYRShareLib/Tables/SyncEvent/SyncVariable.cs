using System.Text.Json;

namespace VYRShareLib;

/// <summary>A named value of a blackboard.</summary>
public abstract class SyncVariable
{
    /// <summary>The start of a variable's type in event data. The type of the value follows.</summary>
    const string GraphVariable = "VYRClient.EventSystem.Variable`1[[";
    const string TypeEnd = "]]";

    public string name { get; set; } = "";
    public abstract Type type { get; }

    /// <summary>Returns the variable itself if its value has exactly this type, else null.</summary>
    public SyncVariable<T>? GetVariable<T>() => this as SyncVariable<T>;

    /// <summary>Reads name and value from the JSON text of an entry.</summary>
    public abstract void Deserialize(string json);

    /// <summary>Returns the type of a variable as event data write it.</summary>
    public static string TypeText(Type valueType) => $"{GraphVariable}{valueType.FullName}{TypeEnd}";

    /// <summary>Creates a variable of the type that event data name. Null unless <see cref="SyncValueTypes"/> has the type.</summary>
    public static SyncVariable? CreateInstance(string jsonData)
    {
        if (!jsonData.StartsWith(GraphVariable, StringComparison.Ordinal) || !jsonData.EndsWith(TypeEnd, StringComparison.Ordinal))
            return null;
        // The assembly of the type may follow its name.
        var type = jsonData[GraphVariable.Length..^TypeEnd.Length].Split(',')[0].Trim();
        return SyncValueTypes.Create(type);
    }
}

public class SyncVariable<T> : SyncVariable
{
    public SyncVariable() => Init(default);

    public T? value { get; set; }
    public override Type type => typeof(T);

    public void Init(T? value)
    {
        name = "";
        this.value = value;
    }

    public override void Deserialize(string json)
    {
        try
        {
            using var document = TableJson.Parse(json);
            if (!document.RootElement.TryGetProperty("_name", out var newName))
                return;
            name = newName.GetString() ?? "";
            if (document.RootElement.TryGetProperty("_value", out var newValue))
                value = SyncValueTypes.Read<T>(newValue);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or InvalidCastException or FormatException or KeyNotFoundException)
        {
            VYRLog.PathError($"SyncEventData Not Found Type : Name[{name}] Type[{typeof(T).Name}]");
        }
    }
}
