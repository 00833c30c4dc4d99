namespace Dowlit;

/// <summary>An object for which an editor that hosts the toolkit should open an inspector.</summary>
public record MInstanceReadyItem(object instance, string? alias = null);
