namespace Dowlit;

/// <summary>An object for which an inspector will open.</summary>
public record MInstanceReadyItem(object instance, string? alias = null);
