namespace Dowlit;

/// <summary>An object to open in the inspector of an editor that hosts the toolkit.</summary>
public record MInstanceReadyItem(object instance, string? alias = null);
