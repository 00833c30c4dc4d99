namespace VYRClient;

/// <summary>A setting of a scope class: its key and the text form of its value. A text that does not fit changes nothing.</summary>
public sealed record ConfigField<T>(string Name, Func<T, string> GetText, Action<T, string> SetText);
