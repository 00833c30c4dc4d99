namespace VYRShareLib;

/// <summary>A body that cannot be decoded, or an object that cannot be encoded. The whole body is lost.</summary>
public sealed class WireFormatException(string message) : FormatException(message);
