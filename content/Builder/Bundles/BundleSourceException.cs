namespace Builder.Bundles;

/// <summary>Thrown for a mistake in the content that prevents packing.</summary>
public sealed class BundleSourceException(string message) : Exception(message);
