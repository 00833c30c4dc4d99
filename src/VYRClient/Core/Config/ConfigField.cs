namespace VYRClient;

/// <summary>A setting whose value is read and written as text. Invalid text changes nothing.</summary>
public sealed record ConfigField<T>(string Name, Func<T, string> GetText, Action<T, string> SetText);
