namespace Builder.Zones;

/// <summary>A mistake in the description of a zone.</summary>
public sealed class ZoneSourceException(string message) : Exception(message);
