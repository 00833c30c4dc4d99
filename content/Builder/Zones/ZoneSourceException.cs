namespace Builder.Zones;

/// <summary>Thrown for a mistake in a zone's recipe.</summary>
public sealed class ZoneSourceException(string message) : Exception(message);
