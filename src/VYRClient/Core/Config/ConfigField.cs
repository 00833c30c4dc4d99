namespace VYRClient;

/// <summary>A setting: its key, and methods that get and set its value as text. A text that cannot be parsed changes nothing.</summary>
public sealed record ConfigField<T>(string Name, Func<T, string> GetText, Action<T, string> SetText);
