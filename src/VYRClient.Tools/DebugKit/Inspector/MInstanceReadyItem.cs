namespace Dowlit;

/// <summary>An object that waits to be inspected.</summary>
public record MInstanceReadyItem(object instance, string? alias = null);
