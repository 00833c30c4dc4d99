namespace Dowlit;

/// <summary>An object to open in an editor's inspector. Unused, because the game has no editor.</summary>
public record MInstanceReadyItem(object instance, string? alias = null);
