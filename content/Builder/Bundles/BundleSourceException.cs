namespace Builder.Bundles;

/// <summary>The content cannot be packed as it lies there.</summary>
public sealed class BundleSourceException(string message) : Exception(message);
