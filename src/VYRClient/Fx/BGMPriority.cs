namespace VYRClient;

/// <summary>Importance of music. Only music of the highest priority that has any is played.</summary>
public enum BGMPriority { None, Field, Battle, Event, MAX }
