namespace VYRShareLib;

/// <summary>A value of a task: a plain text, or a variable written as blackboard/name.</summary>
public struct SyncTaskValue : IEquatable<SyncTaskValue>
{
    public string? fullValue;
    public string? blackboard; // empty for a plain text
    public string? value;

    /// <summary>Sets the members from a text. Ignores everything after a second slash, and an empty text.</summary>
    public void SetValue(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return;
        fullValue = text;
        var parts = text.Split('/');
        var isPlainText = parts.Length == 1;
        blackboard = isPlainText ? "" : parts[0];
        value = isPlainText ? text : parts[1];
    }

    public readonly bool Equals(SyncTaskValue other) => blackboard == other.blackboard && value == other.value;
    public override readonly bool Equals(object? obj) => obj is SyncTaskValue other && Equals(other);
    public override readonly int GetHashCode() => (fullValue ?? "").GetHashCode(StringComparison.Ordinal);
    public static bool operator ==(SyncTaskValue left, SyncTaskValue right) => left.Equals(right);
    public static bool operator !=(SyncTaskValue left, SyncTaskValue right) => !left.Equals(right);
}
