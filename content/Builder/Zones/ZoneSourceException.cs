namespace Builder.Zones;

/// <summary>Thrown for a mistake in a zone's recipe or spawner table.</summary>
public sealed class ZoneSourceException(string message) : Exception(message);
