using System.Text.Json;

namespace VYRShareLib;

/// <summary>A named value of a blackboard.</summary>
public abstract class SyncVariable
{
    /// <summary>How event data name the classes of variables: this, then the type of the value.</summary>
    const string GraphVariable = "VYRClient.EventSystem.Variable`1[[";

    public string name { get; set; } = "";
    public abstract Type type { get; }

    /// <summary>The variable itself when its value has exactly that type.</summary>
    public SyncVariable<T>? GetVariable<T>() => this as SyncVariable<T>;

    /// <summary>Takes name and value from the text of an entry.</summary>
    public abstract void Deserialize(string json);

    /// <summary>What event data write as the type of a variable.</summary>
    public static string TypeText(Type valueType) => $"{GraphVariable}{valueType.FullName}]]";

    /// <summary>A variable for the type that event data name. Only the types of <see cref="SyncValueTypes"/> exist; any other text gives none.</summary>
    public static SyncVariable? CreateInstance(string jsonData)
    {
        if (!jsonData.StartsWith(GraphVariable, StringComparison.Ordinal) || !jsonData.EndsWith("]]", StringComparison.Ordinal))
            return null;
        // The assembly of the type may follow its name.
        var type = jsonData[GraphVariable.Length..^2].Split(',')[0].Trim();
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
